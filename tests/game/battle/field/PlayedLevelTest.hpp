#pragma once
#include "engine/input/Input.hpp"
#include "game/battle/field/lines/WayLineControl.hpp"
#include "game/battle/field/towers/Tower.hpp"
#include "game/battle/level/LevelControl.hpp"
#include "game/battle/scene/GameControl.hpp"
#include "game/start/Components.hpp"
#include "support/BuiltGame.hpp"
#include "support/StorageTest.hpp"

// A level in the game as players have it, with the built content.
//
//     Enter(3);
//     Touch(TouchPhase::Began, TowerAt(1).V3_pos());
struct PlayedLevelTest : StorageTest, BuiltGame {
    using State = Proj_vekt::Constant::PlayStateEnum;
    using Tower = Proj_vekt::Tower;
    using Vec3 = engine::Vec3;
    using TouchPhase = engine::TouchPhase;

    explicit PlayedLevelTest(engine::Surface surface = engine::Surface::None) {
        OpenContent({&Proj_vekt::RegisterGameClasses}, surface);
        GameCollection::APPInfo::InitializeApp();
        Proj_vekt::ConfigMgr::Instance().IsInitialize = false; // other tests have tables of their own
        engine::LoadScene("Launcher");
        RunUntil([] { return Proj_vekt::GameControl::I().LoadSceneOver() && Level().CurPlayState == State::StartUI; });
    }
    ~PlayedLevelTest() override { LeaveGame(); }

    static Proj_vekt::LevelControl& Level() { return Proj_vekt::LevelControl::I(); }
    static Tower& TowerAt(int index) { return *Level().GetBationByIndex(index); }

    void Enter(int level) {
        Level().SetCurLevel(level);
        Level().SetPlaySate(State::Enter, false);
        RunUntil([] {
            Level().IsGuideLv = false; // no lessons
            return Level().CurPlayState == State::Running;
        });
    }
    static void Run(double seconds) {
        for (double time = 0; time < seconds; time += 0.02) engine::RunFrame(0.02);
    }
    static void Touch(TouchPhase phase, Vec3 place) {
        engine::TheInput().SendTouch(0, phase, Proj_vekt::GameControl::I().GameCamera->WorldToScreen(place).XY());
        engine::RunFrame(0.02);
    }
    static void Drag(Vec3 from, Vec3 to) {
        Touch(TouchPhase::Began, from);
        Touch(TouchPhase::Moved, (from + to) / 2);
        Touch(TouchPhase::Moved, to);
        Touch(TouchPhase::Ended, to);
    }
};

#pragma once
#include "engine/input/Input.hpp"
#include "framework/core/GameStartEntry.hpp"
#include "framework/storage/GlobalData.hpp"
#include "game/start/Components.hpp"
#include "modes/Components.hpp"
#include "modes/config/ConfigMgr.hpp"
#include "modes/fight/FightControl.hpp"
#include "modes/fight/FightManager.hpp"
#include "modes/fight/characters/CharacterBase.hpp"
#include "modes/level/LevelControl.hpp"
#include "modes/level/LevelManager.hpp"
#include "modes/rounds/GameStateControl.hpp"
#include "modes/rounds/GameUI.hpp"
#include "modes/shared/Screens.hpp"
#include "support/BuiltGame.hpp"
#include "support/StorageTest.hpp"

// The second game as players have it, with the built content, before the first fight.
//
//     Drag({1, 2}, {0, 2});
//     Fight();
struct SecondGameTest : StorageTest, BuiltGame {
    using Phase = Proj_morlu::GameState::GameState;
    using Cell = Proj_morlu::Cell;
    using Type = Proj_morlu::Fight::CharacterType;
    using CharacterBase = Proj_morlu::Fight::CharacterBase;

    SecondGameTest() {
        OpenContent({&Proj_vekt::RegisterGameClasses, &Proj_morlu::RegisterModeClasses});
        GameFramework::AppSetting::SetReruRizaName("Proj_morlu");
        GameFramework::GamePath::Instance().FindReruRizaPath();
        GameCollection::APPInfo::InitializeApp();
        GameFramework::UserDataPrefs::OnInit();
        GameFramework::GlobalData::ReruRizaMainGame = std::string("Proj_morlu");
        engine::LoadScene("Launcher");
        RunUntil(&IsReady);
        // Whatever the tables say, the first creature of a kind costs 100, the next one 120...
        Proj_morlu::ConfigMgr& tables = Proj_morlu::ConfigMgr::Instance();
        for (auto& [number, row] : tables.dicCharacterPurchase) row.cost = 80 + 20 * number;
        Proj_morlu::SettingConfig& settings = tables.settingConfig;
        settings.Offline_ADMul = 3;
        settings.Bag_Max = settings.Scene_LevelMax = 10;
        settings.Assassin_OpenLevel = 11;
    }
    ~SecondGameTest() override { LeaveGame(); }

    static Proj_morlu::LevelControl& Level() { return Proj_morlu::LevelControl::I(); }
    static Proj_morlu::LevelManager& Player() { return *Proj_morlu::LevelManager::Instance(); }
    static Proj_morlu::Fight::FightManager& Grid() { return *Proj_morlu::Fight::FightManager::Instance(); }
    static Proj_morlu::Fight::FightControl& Field() { return Proj_morlu::Fight::FightControl::I(); }
    static Phase CurrentPhase() { return Proj_morlu::GameState::GameStateControl::I().gameState; }

    // The player may place creatures, all of them have loaded, and so has the screen with the buttons.
    static bool IsReady() {
        if (!GameFramework::GameStartEntry::EnterGame || CurrentPhase() != Phase::Ready) return false;
        auto screen = Proj_morlu::Screens().GetUI<Proj_morlu::UI::MainMenu::GameUI>();
        if (!screen || !screen->sceneObject) return false;
        for (const auto& record : Grid().CharacterGridDatas())
            if (!Field().GetCharacterByGrid(record.gridIndex)) return false;
        return true;
    }
    static void Run(double seconds) {
        for (double time = 0; time < seconds; time += 0.02) engine::RunFrame(0.02);
    }
    // Closes screens that cover the field, such as the one for a new creature.
    static void CloseWindows() {
        auto& ui = GameFramework::GameFrameEntry::GetModule<GameFramework::UIModule>();
        for (const std::string& name : ui.UIList().Keys())
            if (name != "GameUI" && name != "CharacterInfoUI") ui.CloseForName(name);
        Run(1);
    }
    static void Give(int characterId) {
        Grid().PurchasePlayerCharacter(characterId);
        RunUntil(&IsReady);
        CloseWindows();
    }
    // "1001 at 1,2; 2001 at 0,0"
    static std::string Creatures() {
        std::string text;
        for (const auto& [id, cell] : Grid().CharacterGridDatas())
            text += (text.empty() ? "" : "; ") + std::to_string(id) + " at " + std::to_string(cell.x) + "," +
                    std::to_string(cell.y);
        return text;
    }

    static void Touch(engine::TouchPhase phase, engine::Vec3 place) {
        engine::TheInput().SendTouch(0, phase, Level().LevelCamera->WorldToScreen(place).XY());
        engine::RunFrame(0.02);
    }
    static engine::Vec3 PlaceOf(Cell cell) {
        return Level().GetGridPos(Proj_morlu::Fight::CampType::Player, cell, false);
    }
    static void Drag(Cell from, Cell to) {
        Touch(engine::TouchPhase::Began, PlaceOf(from));
        Touch(engine::TouchPhase::Moved, PlaceOf(to));
        Touch(engine::TouchPhase::Ended, PlaceOf(to));
        RunUntil(&IsReady);
    }
    static void Fight() {
        Level().Relax_Start();
        RunUntil([] { return CurrentPhase() == Phase::Victory || CurrentPhase() == Phase::Fail; });
    }
};

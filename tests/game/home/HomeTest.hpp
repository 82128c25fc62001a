#pragma once
#include "engine/audio/AudioSource.hpp"
#include "engine/scene/World.hpp"
#include "game/base/save/CommanderData.hpp"
#include "game/base/tables/rows/SettingRows.hpp"
#include "game/battle/field/PlayedLevelTest.hpp"
#include "game/home/MenuTabUI.hpp"
#include "game/home/UIControl.hpp"
#include "game/home/activities/race/RaceActivityControl.hpp"

// The home screen of the running game. The player's level is high enough for everything, and there is no festival,
// whatever the date.
struct HomeTest : PlayedLevelTest {
    HomeTest() {
        Proj_vekt::GameModule::Config().funcSettingConfig.SummerSetting = 0;
        RunUntil([] { return ShownPages() == "3"; });
        Level().SetCurLevel(40);
        Proj_vekt::GameModule::LocalData()->GetCommanderData(1)->isUnlock = true; // skips the lesson
        Home().MenuTabUI()->SetVisible(true);
    }

    static Proj_vekt::UIControl& Home() { return Proj_vekt::UIControl::I(); }
    static GameFramework::UIModule& Screens() { return Proj_vekt::GameModule::UI(); }

    // The pages in view, by their numbers in MenuItemType.
    static std::string ShownPages() {
        std::string pages;
        for (int type = 1; type <= 5; ++type) {
            engine::Ref<GameFramework::BaseUI> page = Home().Page(static_cast<Proj_vekt::MenuItemType>(type));
            if (!page || !page->sceneObject || !page->IsVisible()) continue;
            const float away = page->transform().Position().x - Screens().UIRoot->transform.Position().x;
            if (std::abs(away) < 1) pages += std::to_string(type);
        }
        return pages;
    }

    // Taps whatever is on top at the middle of the node right now. An inactive node can't be hit.
    static void Tap(const std::string& name) { Tap(engine::TheWorld().Find(name)); }
    static void Tap(engine::Ref<engine::SceneObject> node) {
        if (!node) return;
        const engine::Vec3 middle = node->transform.ToWorld(Vec3(node->transform.Rect().Rectangle().Center(), 0));
        const engine::Vec2 point = Screens().UICamera->WorldToScreen(middle).XY();
        for (TouchPhase phase : {TouchPhase::Began, TouchPhase::Ended}) {
            engine::TheInput().SendTouch(0, phase, point);
            engine::RunFrame(0.02);
        }
    }
    static bool IsHeard(const std::string& clip) {
        return std::ranges::any_of(engine::TheWorld().Find("AudioRoot")->GetAllInTree<engine::AudioSource>(),
                                   [&](const auto& source) {
                                       return source->IsPlaying() && source->clip->Name() == clip;
                                   });
    }
    static std::size_t Nodes() {
        std::size_t count = 0;
        for (engine::SceneObject* root : engine::TheWorld().Roots()) count += Nodes(*root);
        return count;
    }
    static std::size_t Nodes(const engine::SceneObject& object) {
        std::size_t count = 1;
        for (std::size_t child = 0; child < object.ChildCount(); ++child) count += Nodes(*object.Child(child));
        return count;
    }
    // Closes what opened by itself, such as the race after a victory in the previous test.
    static void ClosePopups() {
        Proj_vekt::RaceActivityControl::I().Manager()->data.num_todayVictory = 0;
        for (const std::string& name : Screens().UIList().Keys())
            if (name != "MenuTabUI" && Screens().GetUI(name)->UINode > GameFramework::EUINode::UIWindow)
                Screens().CloseForName(name);
        Run(1);
    }
    static void BackKey() {
        for (bool down : {true, false}) {
            engine::TheInput().SendKey({engine::Key::Escape, down});
            engine::RunFrame(0.02);
        }
    }
    static void GoHome() {
        Level().SetPlaySate(State::Exit, false);
        RunUntil([] { return Level().CurPlayState == State::StartUI && ShownPages() == "3"; });
    }
};

#pragma once
#include "common/Components.hpp"
#include "common/shell/APPInfo.hpp"
#include "engine/app/Frame.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/assets/Scenes.hpp"
#include "engine/data/Files.hpp"
#include "engine/render/Screen.hpp"
#include "engine/time/Background.hpp"
#include "framework/Components.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include "framework/storage/AppSetting.hpp"
#include "sdk/Components.hpp"
#include <gtest/gtest.h>
#include <thread>

// For tests of the real games, with the built content. What is usually loaded in the background is there at once.
struct BuiltGame {
    // Call this before the launcher is loaded. `classes` registers the games' classes.
    static void OpenContent(std::initializer_list<void (*)()> classes,
                            engine::Surface surface = engine::Surface::None) {
        engine::Folders().streamingAssets = "build/content/streaming";
        GameFramework::RegisterFrameworkClasses();
        GameFramework::RegisterSdkClasses();
        GameFramework::RegisterCommonClasses();
        for (auto* registerClasses : classes) registerClasses();
        engine::TheScreen().Open(surface, 540, 960);
        engine::OpenResources(engine::Folders().streamingAssets + "/resources");
        engine::SetBackgroundThreads(false);
    }
    static void LeaveGame() {
        GameFramework::MsgDispatcher::SendMessage(GameFramework::GlobalEventType::ExitGame);
        engine::SetBackgroundThreads(true);
        GameFramework::AppSetting::IsReleaseAB = GameFramework::AppSetting::IsGameColletion = false;
    }

    static void RunUntil(const std::function<bool()>& done) {
        for (int frame = 0; frame < 5000 && !done(); ++frame) {
            engine::RunFrame(0.02);
            // Gives the threads that still run time to keep up on a busy machine.
            if (frame > 200) std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        ASSERT_TRUE(done());
    }
};

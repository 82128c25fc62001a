#pragma once
#include "framework/storage/AppSetting.hpp"

// Chooses and starts the games of the application.
namespace GameCollection {

using EReleasePlatform = GameFramework::EPlatformType;

struct APPInfo {
    static constexpr EReleasePlatform releasePlatform = EReleasePlatform::RPAndroid;
    // Once, before the first scene.
    static void InitializeApp();
    // Listed by GADConfig, as all that have content here. Names come from the host and from stored settings, and become
    // names of folders.
    static bool IsKnownGame(const std::string& name);
};

}

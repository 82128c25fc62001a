#pragma once
#include "framework/storage/AppSetting.hpp"

// Chooses and starts the games of the application.
namespace GameCollection {

using EReleasePlatform = GameFramework::EPlatformType;

struct APPInfo {
    static constexpr EReleasePlatform releasePlatform = EReleasePlatform::RPAndroid;
    // Call it once, before the first scene.
    static void InitializeApp();
    // Whether GADConfig lists the game, as it does for all that have content here. Names come from the host and from
    // stored settings, and become folder names.
    static bool IsKnownGame(const std::string& name);
};

}

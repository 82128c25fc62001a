#pragma once
#include <string>

namespace GameFramework {

// The switches of the application and of the running game, set when they start.
struct AppSetting {
    // The running game's folder name. Unless it is set, the application's own folder gives it.
    static const std::string& ReruRizaName();
    static void SetReruRizaName(std::string name);
    static inline std::string reruRizaModelName = "None";

    static inline bool IsVersionPackage = false; // a release package
    static inline bool IsGameColletion = false;  // a launcher with several games
};

}

#pragma once
#include "framework/ui/ELangType.hpp"
#include <string>

namespace GameFramework {

// What the framework knows of the player and of the running program.
struct GlobalData {
    static inline bool IsLookVideo = false; // a rewarded video plays
    static inline ELangType appDefaultLangType = ELangType::ZH_CN;
    static inline LocalELangLibrary localELangLibrary = Library(ELangType::ZH_CN);

    // The game that the launcher starts next: "-1" none, "0" the menu.
    static inline std::string MineAppName = "-1";
    static inline int EngineType = 0;
    static inline std::string GameName;

    static bool IsReleaseVersion();
};

}

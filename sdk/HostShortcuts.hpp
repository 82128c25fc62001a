#pragma once
#include "sdk/HostCalls.hpp"

// For the managers' own source files, which call the host all the time.
namespace GameFramework {

using LogTAG::SDK;
inline constexpr const HostClass &Game = AndroidClass::GameActHelper, &Base = AndroidClass::BaseActivityHelper;

template<class R = void>
R Ask(std::string_view method) {
    return Game.CallLogged<R>(SDK, method, "");
}

}

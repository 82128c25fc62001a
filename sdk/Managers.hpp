#pragma once
#include "sdk/device/AppInfoManager.hpp"
#include "sdk/device/SDKToolManager.hpp"
#include "sdk/user/AppUserManager.hpp"

// The managers that answer most of the framework's requests.
namespace GameFramework {

inline AppInfoManager& Info() { return *AppInfoManager::Instance(); }
inline AppUserManager& User() { return *AppUserManager::Instance(); }
inline SDKToolManager& Tools() { return *SDKToolManager::Instance(); }

}

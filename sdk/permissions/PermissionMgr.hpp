#pragma once
#include "engine/base/OrderedMap.hpp"
#include "sdk/permissions/PermissionFlow.hpp"

namespace GameFramework {

enum class PermissionType { Push, IDFA };
BOOST_DESCRIBE_ENUM(PermissionType, Push, IDFA)

// Asks the player for permissions at a moment that suits the game. The game says which ones it wants; each opening of the
// home screen then asks for the most important one that is due.
//
//     PermissionMgr::DefineRequestPermission(PermissionType::Push);
class PermissionMgr {
public:
    static void DefineRequestPermission(PermissionType type);
    static void TriggerPermissionRequest(int openUICount, float gameTimes);
    // Asks at once, for a button in the settings.
    static void ActivelyRequestPermission(PermissionType type);
    static void ResetPermissions() { flows_.Clear(); }

    static bool IDFAPermission();
    static bool UserNotificationPermission() { return false; } // unknown

private:
    static inline OrderedMap<PermissionType, std::shared_ptr<PermissionFlow>> flows_;
};

}

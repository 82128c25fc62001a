#pragma once
#include "engine/render/Camera.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {

// The cameras and places of the scene "GamePlay".
class GameSceneMono : public Component {
public:
    Ref<Camera> GameCamera, HomeCamera, UpgradeCamera;
    Ref<Camera> CommanderCamera; // into a texture, for the commanders' screen
    Ref<SceneObject> Scene_home, Scene_game;
    Ref<SceneObject> Scene_home_CJroot; // the lands of the home screen
    Ref<SceneObject> startui_root;      // what stands on it, while the upgrades aren't shown
    Ref<SceneObject> upgradeuiRoot;     // a stand for each kind of troops
    Ref<SceneObject> NormalGroup, DefenseGroup, AttackGroup;
    Ref<SceneObject> objCommanderRoot, objUnlockCommanderRoot;
    // Where the commanders' camera stands while it is on, and while it is off.
    Ref<SceneObject> objCameraParent, objCameraCacheParent;
    Ref<SceneObject> objUIModelCacheParent; // hidden models of screens

    void SetCommanderCameraStatus(bool on);

private:
    BOOST_DESCRIBE_CLASS(GameSceneMono, (Component),
                         (GameCamera, HomeCamera, UpgradeCamera, CommanderCamera, Scene_home, Scene_game,
                          Scene_home_CJroot, startui_root, upgradeuiRoot, NormalGroup, DefenseGroup, AttackGroup,
                          objCommanderRoot, objUnlockCommanderRoot, objCameraParent, objCameraCacheParent,
                          objUIModelCacheParent),
                         (), ())
};

}

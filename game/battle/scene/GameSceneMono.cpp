#include "game/battle/scene/GameSceneMono.hpp"

namespace Proj_vekt {

void GameSceneMono::SetCommanderCameraStatus(bool on) {
    CommanderCamera->Node().SetParent(on ? objCameraParent : objCameraCacheParent, KeepPose::Local);
}

}

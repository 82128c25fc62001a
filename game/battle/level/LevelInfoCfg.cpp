#include "game/battle/level/LevelInfoCfg.hpp"

namespace Proj_vekt {

Hundredths Hundredths::From(Vec3 value) {
    return {static_cast<int>(value.x * 100), static_cast<int>(value.y * 100), static_cast<int>(value.z * 100)};
}

Vec3 Hundredths::ToVec3() const {
    return Vec3(static_cast<float>(x), static_cast<float>(y), static_cast<float>(z)) / 100;
}

void StarInfoCfg::SetTransform(Ref<SceneObject> tower, Vec3 eulerAngles) const {
    if (!tower) return;
    tower->transform.SetPosition(Position());
    tower->transform.SetEuler(eulerAngles);
}

void StarInfoCfg::SetInfoCfg(Ref<SceneObject> tower) { pos = Hundredths::From(tower->transform.Position()); }

void ObstacleInfoCfg::SetTransform(Ref<SceneObject> obstacle) const {
    if (!obstacle) return;
    obstacle->transform.SetPosition(pos.ToVec3());
    obstacle->transform.SetEuler(angle.ToVec3());
    obstacle->transform.SetLocalScale(scale.ToVec3());
}

void ObstacleInfoCfg::SetInfoCfg(Ref<SceneObject> obstacle) {
    pos = Hundredths::From(obstacle->transform.Position());
    angle = Hundredths::From(obstacle->transform.Euler());
    scale = Hundredths::From(obstacle->transform.LocalScale());
}

}

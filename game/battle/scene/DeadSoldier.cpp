#include "game/battle/scene/DeadSoldier.hpp"
#include "engine/animation/Animator.hpp"
#include "engine/animation/Tween.hpp"
#include "game/battle/field/towers/Tower.hpp"
#include <cmath>

namespace Proj_vekt {
namespace {

constexpr int DrummerCamp = 9; // his dead come out of the ground
constexpr float Speed = 0.4f, CloseEnough = 0.02f;

}

Vec3 DeadSoldier::OnLand(Vec3 place, const Tower& tower) {
    constexpr float Shore = 0.95f, NearShore = 0.4f, FarShore = 4.1f;
    const Vec3 middle = tower.V3_pos();
    if (std::abs(place.x) > Shore) place.x = 2 * middle.x - place.x;
    if (place.z < NearShore || place.z > FarShore) place.z = 2 * middle.z - place.z;
    return place;
}

void DeadSoldier::Init(Ref<SceneObject> body, Vec3 start, Tower& target, int attack, int campId) {
    body_ = body;
    target_ = &target;
    attack_ = attack;
    campId_ = campId;
    const float riseTime = campId == DrummerCamp ? 1 : 0.4f;
    Vec3 goal = target.V3_pos();
    goal.y = 0;
    start.y = 0;
    const float runTime = std::max(Distance(start, goal) - CloseEnough, 0.f) / Speed;
    wayLeft_ = riseTime + runTime;
    if (!body_) return;
    body_->transform.LookAt(body_->transform.Position() + (goal - start));
    if (Ref<Animator> animator = body_->Get<Animator>()) animator->SetInteger("Role", 0);
    Sequence way;
    if (campId == DrummerCamp)
        way.Append(MoveTo(body_, Coordinate::Y, 0, riseTime));
    else
        way.Wait(riseTime);
    way.Append(MoveTo(body_, goal, runTime).SetEase(Ease::Linear));
}

void DeadSoldier::Move(float seconds) {
    if (Arrived() || (wayLeft_ -= seconds) > 0) return;
    Clear();
    if (target_ && target_->IsActive())
        target_->ChangeScore(campId_, target_->CampID() == campId_ ? attack_ : -attack_, false);
}

void DeadSoldier::Clear() {
    if (!body_) return;
    KillTweens(body_);
    body_->SetActive(false);
}

void DeadSoldier::MoveAll(std::vector<Own<DeadSoldier>>& soldiers, float seconds) {
    // An arrival can end the level, and with it all ghosts.
    for (std::size_t i = 0; i < soldiers.size(); ++i) Own<DeadSoldier>(soldiers[i])->Move(seconds);
    std::erase_if(soldiers, [](const Own<DeadSoldier>& soldier) { return soldier->Arrived(); });
}

}

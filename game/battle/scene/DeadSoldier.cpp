#include "game/battle/scene/DeadSoldier.hpp"
#include "engine/animation/Animator.hpp"
#include "engine/time/Clock.hpp"
#include "game/battle/field/towers/Tower.hpp"

namespace Proj_vekt {
namespace {

constexpr int DrummerCamp = 9; // his dead come out of the ground
constexpr float Speed = 0.4f, CloseEnough = 0.02f;

}

void DeadSoldier::Init(Ref<SceneObject> body, Vec3 start, Tower& target, int attack, int campId) {
    body_ = body;
    target_ = &target;
    attack_ = attack;
    campId_ = campId;
    arrived_ = false;
    rising_ = 0;
    riseTime_ = campId == DrummerCamp ? 1 : 0.4f;
    Vec3 way = target.V3_pos() - start;
    way.y = 0;
    direction_ = way.Normalized();
    wayLeft_ = way.Length();
    if (!body_) return;
    depth_ = campId == DrummerCamp ? body_->transform.Position().y : 0;
    body_->transform.LookAt(body_->transform.Position() + direction_);
    if (Ref<Animator> animator = body_->Get<Animator>()) animator->SetInteger("Role", 0);
}

void DeadSoldier::Move() {
    if (arrived_) return;
    float seconds = Time().DeltaTime();
    if (rising_ < riseTime_) return Rise(seconds);
    float step = Speed * seconds;
    wayLeft_ -= step;
    if (wayLeft_ <= CloseEnough) return Arrive();
    if (body_) body_->transform.SetPosition(body_->transform.Position() + direction_ * step);
}

void DeadSoldier::Rise(float seconds) {
    rising_ += seconds;
    if (!body_ || depth_ == 0) return;
    Vec3 place = body_->transform.Position();
    place.y = Lerp(depth_, 0.0f, rising_ / riseTime_);
    body_->transform.SetPosition(place);
}

void DeadSoldier::Arrive() {
    arrived_ = true;
    if (body_) body_->SetActive(false);
    if (!target_ || !target_->IsActive()) return;
    target_->ChangeScore(campId_, target_->CampID() == campId_ ? attack_ : -attack_, false);
}

}

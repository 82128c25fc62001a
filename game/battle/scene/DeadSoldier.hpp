#pragma once
#include "engine/scene/SceneObject.hpp"
#include "game/shell/Proj_vekt.hpp"

namespace Proj_vekt {

class Tower;

// The ghost of a fallen soldier. It rises, runs to a tower, and there adds to its own camp's troops or takes from those of
// others, like a soldier that arrives.
class DeadSoldier : public Counted {
public:
    // The body stands at the start already.
    void Init(Ref<SceneObject> body, Vec3 start, Tower& target, int attack, int campId);
    // Each frame, by its owner.
    void Move();
    bool Arrived() const { return arrived_; }

private:
    void Rise(float seconds);
    void Arrive();

    Ref<SceneObject> body_;
    Ref<Tower> target_;
    Vec3 direction_;
    float depth_ = 0; // from where it rises
    float rising_ = 0, riseTime_ = 0;
    float wayLeft_ = 0;
    int attack_ = 2, campId_ = 9;
    bool arrived_ = false;
};

}

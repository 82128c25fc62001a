#pragma once
#include "engine/scene/SceneObject.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {

class Tower;

// The ghost of a fallen soldier. It rises, runs to a tower, and there adds to its own camp's troops or takes from those of
// others, like a soldier that arrives.
class DeadSoldier : public Counted {
public:
    // This place near the tower; if it lies in the water, the one opposite, as far away.
    static Vec3 OnLand(Vec3 place, const Tower& tower);

    // The body stands at the start already.
    void Init(Ref<SceneObject> body, Vec3 start, Tower& target, int attack, int campId);
    // Each step of the battle, by its owner.
    void Move(float seconds);
    bool Arrived() const { return wayLeft_ <= 0; }
    // The body goes.
    void Clear();

    // Also forgets those that have arrived.
    static void MoveAll(std::vector<Own<DeadSoldier>>& soldiers, float seconds);

private:
    Ref<SceneObject> body_;
    Ref<Tower> target_;
    float wayLeft_ = 0; // seconds
    int attack_ = 2, campId_ = 9;
};

}

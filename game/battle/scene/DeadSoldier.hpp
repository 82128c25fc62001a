#pragma once
#include "engine/scene/SceneObject.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {

class Tower;

// The ghost of a fallen soldier. It rises and runs to a tower. There it adds troops if the tower belongs to its own
// camp, otherwise it takes some, like any soldier that arrives.
class DeadSoldier : public Counted {
public:
    // Returns this place near the tower; if it is in the water, the opposite one, just as far away.
    static Vec3 OnLand(Vec3 place, const Tower& tower);

    // The body must already stand at the start.
    void Init(Ref<SceneObject> body, Vec3 start, Tower& target, int attack, int campId);
    // Called by its owner in each step of the battle.
    void Move(float seconds);
    bool Arrived() const { return wayLeft_ <= 0; }
    // Hides the body.
    void Clear();

    // Also removes those that have arrived.
    static void MoveAll(std::vector<Own<DeadSoldier>>& soldiers, float seconds);

private:
    Ref<SceneObject> body_;
    Ref<Tower> target_;
    float wayLeft_ = 0; // seconds
    int attack_ = 2, campId_ = 9;
};

}

#pragma once
#include "engine/scene/SceneObject.hpp"
#include "game/shell/Proj_vekt.hpp"

namespace Proj_vekt {

class Tower;

// The ghost of a fallen soldier. It rises, runs to a tower and there adds to its own camp's troops or takes from those of
// others, like a soldier that arrives.
class DeadSoldier : public Counted {
public:
    void Init(Ref<SceneObject> body, Vec3 start, Tower& target, int attack, int campId);
    // Each frame, by its owner.
    void Move();
    bool Arrived() const { return arrived_; }

private:
    bool arrived_ = false;
};

}

#pragma once
#include "engine/scene/SceneObject.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {

// The line that follows the finger, with a ring at its end. It is red if it would lead to nothing.
class WayLineCircle {
public:
    // The ring's model, from the pool.
    void SetRing(Ref<SceneObject> ring);
    // With a target, the line ends there and the ring fits around it.
    void DrawParaLine(Vec3 start, Vec3 end, Color colour, bool valid, Ref<SceneObject> targetObj);
    void Clear();

private:
    Ref<SceneObject> go_circle, line_;
    static constexpr float ringScale = 1.25f;
    static constexpr Color ringColor{0, 0.27450982f, 0.6313726f, 1};
};

}

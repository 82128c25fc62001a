#pragma once
#include "engine/scene/SceneObject.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {

// The line that follows the finger, with a ring where it ends. Red: nothing will come of it.
class WayLineCircle {
public:
    // The ring, from the store of models.
    void SetRing(Ref<SceneObject> ring);
    // With a target the line ends in it, and the ring fits round it.
    void DrawParaLine(Vec3 start, Vec3 end, Color colour, bool valid, Ref<SceneObject> targetObj);
    void Clear();

private:
    Ref<SceneObject> go_circle, line_;
    static constexpr float ringScale = 1.25f;
    static constexpr Color ringColor{0, 0.27450982f, 0.6313726f, 1};
};

}

#pragma once
#include "engine/render/LineRenderer.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {

// A road between two towers: a coloured strip with arrows that run along it. One with a second pair of strips is split in
// the middle, where two camps meet.
class LineRendererEntity : public Component {
public:
    // The collider is what a finger that swipes across the road hits.
    void SetLine(Vec3 from, Vec3 to, Color first, Color second, bool colliderOn, bool arrowVisible);

    // Found among the node's children when they aren't set.
    Ref<LineRenderer> renderer_arrow_1, renderer_arrow_2, renderer_bg_1, renderer_bg_2;

private:
    void SetUp();
    bool ready_ = false;

    BOOST_DESCRIBE_CLASS(LineRendererEntity, (Component),
                         (renderer_arrow_1, renderer_arrow_2, renderer_bg_1, renderer_bg_2), (), ())
};

}

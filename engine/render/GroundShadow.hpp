#pragma once
#include "engine/render/DrawList.hpp"

namespace engine {

// The soft shadow on the ground of the models on its node and below: of their outline as the light throws it, or an oval
// for things that move a lot. The node stands on the ground.
class GroundShadow : public Drawable {
public:
    // Half the width and depth of an oval; 0: the models' outline.
    Vec2 oval;
    float strength = 1;

    void Draw(DrawList& list) override;

private:
    void Cast();

    // The rim, relative to the node's place, and what it was computed for.
    std::vector<Vec2> rim_;
    std::uint64_t casters_ = 0;

    BOOST_DESCRIBE_CLASS(GroundShadow, (Drawable), (oval, strength), (), ())
};

}

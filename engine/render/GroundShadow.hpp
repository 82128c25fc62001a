#pragma once
#include "engine/render/DrawList.hpp"

namespace engine {

// The soft shadow on the ground of the models on its node and below: their outline as the light casts it, or an oval
// for things that move a lot. The node must stand on the ground.
class GroundShadow : public Drawable {
public:
    // Half the width and depth of an oval; 0: the models' outline.
    Vec2 oval;
    float strength = 1;

    void Draw(DrawList& list) override;

private:
    void Cast();
    void Fill(const std::vector<Vec2>& rim);

    // The triangles of the outline, in world space, and a hash of what they were made for: models, their places,
    // strength.
    std::vector<Vertex> vertices_;
    std::vector<std::uint32_t> indices_;
    std::uint64_t cast_ = 0;

    BOOST_DESCRIBE_CLASS(GroundShadow, (Drawable), (oval, strength), (), ())
};

}

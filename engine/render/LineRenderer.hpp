#pragma once
#include "engine/render/DrawList.hpp"
#include "engine/render/Renderer.hpp"

namespace engine {

// Draws a flat strip along points, perpendicular to the node's up direction. Its look depends on the material's shader:
// - "Line": a road in "_color" with darker borders.
// - "Arrows": arrows in "_color" that move along it, "_Vspeed" of them per second, "_TexScale".x of them on its length.
// - "Scroll": the texture "_Tex" in "_color", repeated as often and moving as fast.
class LineRenderer : public Renderer {
public:
    // In the space of the node, or in the world.
    std::vector<Vec3> points;
    bool inWorld = false;
    float width = 0.13f;

    void Draw(DrawList& list) override;

private:
    BOOST_DESCRIBE_CLASS(LineRenderer, (Renderer), (points, inWorld, width), (), ())
};

}

#pragma once
#include "engine/render/DrawList.hpp"
#include "engine/render/Renderer.hpp"

namespace engine {

// Draws a strip along points, flat on the plane across the node's up direction. What it shows depends on the material's
// shader:
// - "Line": a road in "_color", its borders in "_edge" or, without it, a darker "_color".
// - "Arrows": arrows in "_color" that run along it, "_Vspeed" of them a second, "_TexScale".x of them on its length.
// - "Scroll": the picture "_Tex", so often repeated and as fast, in "_color".
class LineRenderer : public Renderer {
public:
    // In the space of the node, or in the world.
    std::vector<Vec3> points;
    bool inWorld = false;
    float width = 0.13f;
    bool roundStart = false, roundEnd = false;

    void Draw(DrawList& list) override;

private:
    BOOST_DESCRIBE_CLASS(LineRenderer, (Renderer), (points, inWorld, width, roundStart, roundEnd), (), ())
};

}

#pragma once
#include "engine/ui/MeshModifier.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// Colours the graphic on the same node with a single gradient from its highest to its lowest point, across all lines.
class TextVerticalGradientTwoColor : public MeshModifier {
public:
    Color topColor{1, 1, 1, 1}, bottomColor{0, 0, 0, 1};
    // The height, from 0 to 1, at which the two colours are mixed equally.
    float center = 0.5f;

    void ModifyMesh(UIMesh& mesh) override;

private:
    Pixel ColorAt(float height) const;
    BOOST_DESCRIBE_CLASS(TextVerticalGradientTwoColor, (MeshModifier), (topColor, bottomColor, center), (), ())
};

}

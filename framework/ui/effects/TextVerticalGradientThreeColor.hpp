#pragma once
#include "engine/ui/MeshModifier.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// Colours each letter of the text on the same node from top to bottom, in five steps that blend into each other. An
// Outline stands after it.
class TextVerticalGradientThreeColor : public MeshModifier {
public:
    Color colorTop{1, 0, 0, 1};       // of the letter's top edge and down to 85 % of its height
    Color colorCenterTop{1, 0, 0, 1}; // at 50 %
    Color colorCenter{0, 0, 1, 1};    // at 30 %
    Color colorBottomTop{1, 0, 0, 1}; // at 10 %
    Color colorBottom{0, 1, 0, 1};
    // Only the top and the bottom edge take the text's own colour too.
    bool MultiplyTextColor = false;

    void ModifyMesh(UIMesh& mesh) override;
    // Divides by 256, so white times white is a little darker.
    static Pixel Multiply(Pixel first, Pixel second);

private:
    BOOST_DESCRIBE_CLASS(TextVerticalGradientThreeColor, (MeshModifier),
                         (colorTop, colorCenterTop, colorCenter, colorBottomTop, colorBottom, MultiplyTextColor), (),
                         ())
};

}

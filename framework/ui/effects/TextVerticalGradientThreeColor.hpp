#pragma once
#include "engine/ui/MeshModifier.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// Colours each letter of the text on the same node from top to bottom, in five steps that blend into each other. An
// Outline has to come after it.
class TextVerticalGradientThreeColor : public MeshModifier {
public:
    Color colorTop{1, 0, 0, 1};       // from the letter's top edge down to 85 % of its height
    Color colorCenterTop{1, 0, 0, 1}; // at 50 %
    Color colorCenter{0, 0, 1, 1};    // at 30 %
    Color colorBottomTop{1, 0, 0, 1}; // at 10 %
    Color colorBottom{0, 1, 0, 1};
    // Blends the text's own colour into the top and bottom edges only.
    bool MultiplyTextColor = false;

    void ModifyMesh(UIMesh& mesh) override;
    // Divides by 256, so white times white is slightly darker.
    static Pixel Multiply(Pixel first, Pixel second);

private:
    BOOST_DESCRIBE_CLASS(TextVerticalGradientThreeColor, (MeshModifier),
                         (colorTop, colorCenterTop, colorCenter, colorBottomTop, colorBottom, MultiplyTextColor), (),
                         ())
};

}

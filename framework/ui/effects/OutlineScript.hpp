#pragma once
#include "engine/ui/MeshModifier.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// Gives the text on the same node an outline that its material draws, which has to use the shader "Unlit/OutlineShader".
// The width belongs to a screen of 1080 x 1920 pixels; smaller ones get a thinner outline. It takes its colour from the
// Outline beside it, and works while it is switched off, too.
class OutlineScript : public MeshModifier {
public:
    Color OutlineColor;
    float OutlineWidth = 4;

    void OnStarted() override;
    void ModifyMesh(UIMesh& mesh) override;

private:
    bool CheckGraphic() const;
    BOOST_DESCRIBE_CLASS(OutlineScript, (MeshModifier), (OutlineColor, OutlineWidth), (), ())
};

}

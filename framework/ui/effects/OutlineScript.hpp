#pragma once
#include "engine/ui/MeshModifier.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// Gives the text on the same node an outline. Its material draws the outline and has to use the shader
// "Unlit/OutlineShader". The width is for a screen of 1080 x 1920 pixels and scales with the screen. The colour comes
// from the Outline on the same node. The effect also works while it is switched off.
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

#pragma once
#include "engine/ui/Graphic.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// A tutorial's dark cover, with a hole over the control to press. Only touches inside the control's rectangle pass
// through. Without a target there is no hole, and no touches pass.
class GuideMask : public Graphic, public TapFilter {
public:
    // The hole surrounds the control and everything under it, at their current position. Call this again when the
    // control has moved.
    void SetTarget(Ref<SceneObject> target);

    bool TakesTap(Vec2 screenPoint, Ref<Camera> camera) const override;

protected:
    void FillMesh(UIMesh& mesh) override;

private:
    Ref<SceneObject> target_;
    Rect hole_;
    BOOST_DESCRIBE_CLASS(GuideMask, (Graphic), (), (), ())
};

}

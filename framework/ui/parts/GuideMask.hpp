#pragma once
#include "engine/ui/Graphic.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// The dark cover of a tutorial with a hole over the control to be pressed. Touches pass through the control's rectangle
// only; without a target it has no hole and lets none through.
class GuideMask : public Graphic, public TapFilter {
public:
    // The hole surrounds the control and what is below it, as they stand now: call it again when the control has moved.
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

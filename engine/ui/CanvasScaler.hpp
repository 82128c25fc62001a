#pragma once
#include "engine/ui/UIComponent.hpp"

namespace engine {

// Goes on a topmost canvas and scales its units with the screen, so that a design made for one size fits all.
class CanvasScaler : public UIComponent {
public:
    // The size that the design was made for.
    Vec2 ReferenceSize() const { return referenceSize_; }
    void SetReferenceSize(Vec2 size);
    // Which side of the reference size the canvas keeps: 0 the width, 1 the height, in between a mix of both.
    float Match() const { return match_; }
    void SetMatch(float match);

    // Pixels per canvas unit on a screen of this size.
    float FactorFor(Vec2 screen) const;

private:
    Vec2 referenceSize_{1080, 1920};
    float match_ = 0;
    BOOST_DESCRIBE_CLASS(CanvasScaler, (UIComponent), (), (), (referenceSize_, match_))
};

}

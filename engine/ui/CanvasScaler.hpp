#pragma once
#include "engine/ui/UIComponent.hpp"

namespace engine {

// Beside a topmost canvas: lets its units follow the size of the screen, so that a design made for one size fits all.
class CanvasScaler : public UIComponent {
public:
    // The size that the design was made for.
    Vec2 ReferenceSize() const { return referenceSize_; }
    void SetReferenceSize(Vec2 size);
    // Which side of the reference the canvas keeps: 0 its width, 1 its height, between them a mixture.
    float Match() const { return match_; }
    void SetMatch(float match);

    // Pixels of a canvas unit on a screen of this size.
    float FactorFor(Vec2 screen) const;

private:
    Vec2 referenceSize_{1080, 1920};
    float match_ = 0;
    BOOST_DESCRIBE_CLASS(CanvasScaler, (UIComponent), (), (), (referenceSize_, match_))
};

}

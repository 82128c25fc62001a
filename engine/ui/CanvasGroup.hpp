#pragma once
#include "engine/ui/UIComponent.hpp"

namespace engine {

// Fades its node and everything below it. The alphas of nested groups multiply.
class CanvasGroup final : public UIComponent {
public:
    float Alpha() const { return alpha_; }
    void SetAlpha(float alpha) { alpha_ = alpha; }

private:
    float alpha_ = 1;
    BOOST_DESCRIBE_CLASS(CanvasGroup, (UIComponent), (), (), (alpha_))
};

}

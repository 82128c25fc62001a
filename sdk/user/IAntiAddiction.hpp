#pragma once
#include "engine/scene/SceneObject.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// The banner with advice on healthy play. The component on the built-in template "AntiAddiction" implements it.
class IAntiAddiction {
public:
    virtual ~IAntiAddiction() = default;
    // Hangs it below a screen node, at the upper or lower edge of the screen's rectangle.
    virtual void InitAntiAddiction(Ref<SceneObject> parent, const Rect& screen, bool isTop, float offsetY) = 0;
    // The banner's own colour and text stand in for empty ones.
    virtual void ShowAntiAddiction(const std::string& color, const std::string& text) = 0;
    virtual void CloseAntiAddiction() = 0;
};

}

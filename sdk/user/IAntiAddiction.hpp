#pragma once
#include "engine/scene/SceneObject.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// The banner with advice on healthy play. The component on the built-in template "AntiAddiction" implements it.
class IAntiAddiction {
public:
    virtual ~IAntiAddiction() = default;
    // Attaches the banner to a screen node, at the top or bottom of the screen's rectangle.
    virtual void InitAntiAddiction(Ref<SceneObject> parent, const Rect& screen, bool isTop, float offsetY) = 0;
    // If the colour or the text is empty, the banner uses its own.
    virtual void ShowAntiAddiction(const std::string& color, const std::string& text) = 0;
    virtual void CloseAntiAddiction() = 0;
};

}

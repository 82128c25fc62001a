#pragma once
#include "engine/ui/Toggle.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// A toggle that shows some objects while it is on.
class HideToggle : public Toggle {
public:
    std::vector<Ref<SceneObject>> graphics;
    void GraphicVisible(bool visible);

    void OnStarted() override { GraphicVisible(IsOn()); }
    void OnEnabled() override;
    void OnDisabled() override;

private:
    BOOST_DESCRIBE_CLASS(HideToggle, (Toggle), (graphics), (), ())
};

}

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
    void OnCreated() override { changed.Add(this, &HideToggle::Follow); }

private:
    void Follow(bool on) {
        if (Active()) GraphicVisible(on);
    }
    BOOST_DESCRIBE_CLASS(HideToggle, (Toggle), (graphics), (), ())
};

}

#pragma once
#include "engine/ui/Image.hpp"
#include "framework/ui/BaseItem.hpp"
#include "framework/ui/UIExtension.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt::UI::MainMenu {

// A cell that shows a picture (its node "Image") and can be tapped.
class GCTestItem : public BaseItem {
public:
    Callback<void(GCTestItem&)> onClick;
    Ref<Image> Picture() const { return Get<Image>("Image"); }

private:
    void InitializeComponent() override {
        AddClick(sceneObject, [this] { onClick(*this); });
    }
    void OnDispose() override { onClick = nullptr; }
};

}

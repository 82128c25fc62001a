#include "modes/rounds/FailUI.hpp"
#include "engine/base/Text.hpp"
#include "framework/ui/UIExtension.hpp"
#include "modes/level/LevelControl.hpp"

namespace Proj_morlu::UI::MainMenu {
namespace {

// Each has a sector of the wheel; the first is centred on 0 degrees.
constexpr int WheelMultipliers[] = {2, 4, 2, 3, 5, 4, 2, 3};
constexpr int Count = static_cast<int>(std::size(WheelMultipliers));
constexpr float Sector = 360.0f / Count;
constexpr float Speed = 360; // degrees a second

}

void FailUI::InitializeComponent() {
    const std::vector<Ref<SceneObject>> labels = GetChildrenTransform(Get("objMul"));
    for (std::size_t i = 0; i < labels.size(); ++i)
        labels[i]->GetInTree<Text>(Inactive::Include)->SetText(Format("X{0}", WheelMultipliers[i]));
    ResultUI::InitializeComponent();
}

std::int64_t FailUI::LevelReward() const { return LevelControl::I().LevelHurtToReward(); }

void FailUI::MoveSelector(float seconds) { Get("objArrow")->transform.Turn({0, 0, Speed * seconds}); }

int FailUI::Multiplier() const {
    const float turned = Get("objArrow")->transform.Euler().z;
    return GetMultiplierByAngle(turned < 0 ? turned + 360 : turned);
}

int FailUI::GetMultiplierByAngle(float degrees) {
    constexpr float half = Sector / 2;
    if (degrees <= half || degrees > 360 - half) return WheelMultipliers[0];
    const int sector = static_cast<int>((degrees - half) / Sector) + 1;
    return WheelMultipliers[sector < Count ? sector : Count - 2];
}

}

#pragma once
#include "engine/base/Event.hpp"
#include "engine/ui/Text.hpp"
#include "framework/ui/BaseItem.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {

struct CommanderData;

namespace UI::MainMenu {

// One commander in the list.
class CommanderItem : public BaseItem {
public:
    void SetCommander(int commanderId);
    int CommanderId() const { return commanderId_; }
    const Proj_vekt::CommanderData& CommanderData() const;
    Event<void()> Clicked;

    void Select();
    void Unselect();
    // Updates the commander's level and lock.
    void RefreshCommander();
    // Shows the dot if the commander can be unlocked, or their first skill upgraded. Hidden on the selected one.
    void RefreshRedDot();
    // Shows a check mark on the commander who goes into battle.
    void SetUsedItemStatus(int usedId);

private:
    void InitializeComponent() override;
    void OnClick();

    int commanderId_ = 0;
    Ref<SceneObject> selected_, redDot_;
};

}
}

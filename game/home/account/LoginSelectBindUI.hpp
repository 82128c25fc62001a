#pragma once
#include "common/shell/SysBackKeyHandleControl.hpp"
#include "engine/time/Date.hpp"
#include "framework/ui/BaseUI.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt::UI::MainMenu {

// There is one saved game on this device and another in the cloud: the player chooses which to keep, or closes the
// dialog.
class LoginSelectBindUI : public BaseUI, public ISysBackKeyHandle {
public:
    LoginSelectBindUI() : BaseUI(EUINode::UIStory) {}

    // Call this right after opening. The summary of the cloud's save is "level;diamonds;gold;time", with the time in
    // seconds as in TimeHelper.
    void SetData(const std::string& cloudSummary, Action touristAction, Action cloudAction, Action closedAction = {});

private:
    void InitializeComponent() override;
    void CloseBefore() override { closedAction_(); }
    void ShowSave(const std::string& side, const std::vector<std::string>& facts, std::optional<Date> time);
    void Choose(bool cloud);
    void OnChosen(bool cloud);

    std::string cloudSummary_;
    Action touristAction_, cloudAction_, closedAction_;
};

}

#pragma once
#include "common/shell/SysBackKeyHandleControl.hpp"
#include "engine/time/Date.hpp"
#include "framework/ui/BaseUI.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt::UI::MainMenu {

// There is a saved game on this device and another one in the cloud: the player keeps one, or closes the question.
class LoginSelectBindUI : public BaseUI, public ISysBackKeyHandle {
public:
    LoginSelectBindUI() : BaseUI(EUINode::UIStory) {}

    // Right after the opening. The cloud's save is told as "level;diamonds;gold;time", in seconds as TimeHelper counts.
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

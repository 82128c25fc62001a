#pragma once
#include "common/shell/SysBackKeyHandleControl.hpp"
#include "engine/ui/Toggle.hpp"
#include "framework/ui/BaseUI.hpp"
#include "game/home/tasks/AchiTaskSubUI.hpp"
#include "game/home/tasks/DailyTaskSubUI.hpp"
#include "game/home/tasks/LivenessPreviewItem.hpp"

namespace Proj_vekt::UI::MainMenu {

// Two tabs: the daily tasks, with gifts for the points they earn, and the achievements.
class TaskPanelUI : public BaseUI, public ISysBackKeyHandle {
public:
    TaskPanelUI() : BaseUI(EUINode::UITip) {}

private:
    void InitializeComponent() override;
    void OpenLater() override;
    void OnDispose() override;

    void OnTabChanged(bool isOn, Ref<Toggle> toggle);
    // The red dot on the tab that is not open.
    void RefreshDots();
    void SetRefreshTime(int seconds);
    void RefreshPresents();
    void OnPresent(std::size_t place);
    void CloseWithSound();

    Own<DailyTaskSubUI> daily_;
    Own<AchiTaskSubUI> achievements_;
    bool hasAchievementRows_ = false;
    int boxEffectId_ = 0;
    Own<LivenessPreviewItem> livenessPreview_;
};

}

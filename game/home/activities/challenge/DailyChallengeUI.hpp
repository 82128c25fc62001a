#pragma once
#include "common/shell/SysBackKeyHandleControl.hpp"
#include "framework/ui/BaseItem.hpp"
#include "framework/ui/BaseUI.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt::UI::ActivityMenu {

// One challenge: what it gives, and the way into it.
class DailyChaallengeItem : public BaseItem {
public:
    int Index = 0; // its number, from 1 on

private:
    void InitializeComponent() override;
    void OnStartClick();
};

// The challenges of the day.
class DailyChallengeUI : public BaseUI, public ISysBackKeyHandle {
public:
    DailyChallengeUI() : BaseUI(EUINode::UIPopup) {}

private:
    void InitializeComponent() override;
    void CloseBefore() override;
    void OnDispose() override { Dispose(items_); }
    void RefreshCountDown();

    std::vector<Own<DailyChaallengeItem>> items_;
};

}

#pragma once
#include "common/shell/SysBackKeyHandleControl.hpp"
#include "framework/ui/BaseItem.hpp"
#include "framework/ui/BaseUI.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt::UI::ActivityMenu {

// One challenge with its rewards and a start button.
class DailyChaallengeItem : public BaseItem {
public:
    int Index = 0; // counted from 1

private:
    void InitializeComponent() override;
    void OnStartClick();
};

// The list of today's challenges.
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

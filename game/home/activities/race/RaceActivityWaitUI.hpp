#pragma once
#include "framework/ui/BaseUI.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt::UI::ActivityMenu {

// A summary of the current race on the home screen. Tapping it opens the full view.
class RaceActivityWaitUI : public BaseUI {
public:
    // This becomes part of the home screen, so it must not count as a screen that covers it.
    RaceActivityWaitUI() : BaseUI(EUINode::UIMain) {}

    void Refresh() override;
    // Opens the full view, and hides this one until that closes.
    void OpenProgress();

private:
    void InitializeComponent() override;
    void OpenLater() override;
    void OnProgressClosed();
};

}

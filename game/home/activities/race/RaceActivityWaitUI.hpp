#pragma once
#include "framework/ui/BaseUI.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt::UI::ActivityMenu {

// The running race at a glance, on the home screen. A touch shows it in full.
class RaceActivityWaitUI : public BaseUI {
public:
    // It becomes a part of the home screen, so it must not count as something that lies over that.
    RaceActivityWaitUI() : BaseUI(EUINode::UIMain) {}

    void Refresh() override;
    // Hides until that is closed again.
    void OpenProgress();

private:
    void InitializeComponent() override;
    void OpenLater() override;
    void OnProgressClosed();
};

}

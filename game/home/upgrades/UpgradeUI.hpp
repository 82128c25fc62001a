#pragma once
#include "framework/ui/BaseUI.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {

struct UpgradeConfig;

namespace UI::MainMenu {

// The home page on which the player's three kinds of troops grow stronger. Only players who had upgrades when the game
// started see it.
class UpgradeUI : public BaseUI {
public:
    // The player has come to the page.
    void ShowUpgradeUI();

private:
    void InitializeComponent() override;
    void InitializeLater() override;
    void OpenLater() override;

    Routine ShowLesson();
    void Choose(int line);
    void OnLineToggle(int line, bool isOn);
    void OnUpgradeClick();

    // With effects the values that have changed sparkle.
    void RefreshLine(bool withEffects);
    void ShowTitle(int level);
    void ShowSoldier();
    void ShowValues(const UpgradeConfig& row, bool withEffects);
    void RefreshRedDots();

    int line_ = 0; // of the three
};

}
}

#pragma once
#include "framework/ui/BaseUI.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {

struct UpgradeConfig;

namespace UI::MainMenu {

// The home screen's page for upgrading the player's three kinds of troops. Only players who had upgrades when the game
// started see it.
class UpgradeUI : public BaseUI {
public:
    // Call this when the player opens the page.
    void ShowUpgradeUI();

private:
    void InitializeComponent() override;
    void InitializeLater() override;
    void OpenLater() override;

    Routine ShowLesson();
    void Choose(int line);
    void OnLineToggle(int line, bool isOn);
    void OnUpgradeClick();

    // `withEffects` adds sparks to the values that have changed.
    void RefreshLine(bool withEffects);
    void ShowTitle(int level);
    void ShowSoldier();
    void ShowValues(const UpgradeConfig& row, bool withEffects);
    void RefreshRedDots();

    int line_ = 0; // which of the three
};

}
}

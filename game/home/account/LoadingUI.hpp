#pragma once
#include "engine/time/Routine.hpp"
#include "framework/ui/BaseUI.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt::UI::MainMenu {

// Covers everything while the player waits.
//
//     GameModule::UI().Show<LoadingUI>();                        // until somebody calls LoadingUI::End
//     GameModule::UI().Show<LoadingUI>()->RefreshAfterLoad();    // until the home screen is there again
class LoadingUI : public BaseUI {
public:
    LoadingUI() : BaseUI(EUINode::UIAlert, EUIAnim::FadeIn) { EnableLoading = true; }

    // Another save has taken the place of the player's: rebuilds the home screen.
    void RefreshAfterLoad();
    // Closes the cover where it is open, but not while the home screen is being built.
    static void End();

private:
    static inline Ref<RunningRoutine> refreshing_;
};

}

#pragma once
#include "engine/time/Routine.hpp"
#include "framework/ui/BaseUI.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt::UI::MainMenu {

// Covers everything while the player waits.
//
//     GameModule::UI().Show<LoadingUI>();                        // until LoadingUI::End is called
//     GameModule::UI().Show<LoadingUI>()->RefreshAfterLoad();    // until the home screen is back
class LoadingUI : public BaseUI {
public:
    LoadingUI() : BaseUI(EUINode::UIAlert, EUIAnim::FadeIn) { EnableLoading = true; }

    // Rebuilds the home screen after another save has replaced the player's.
    void RefreshAfterLoad();
    // Closes the cover if it is open, but not while the home screen is being rebuilt.
    static void End();

private:
    static inline Ref<RunningRoutine> refreshing_;
};

}

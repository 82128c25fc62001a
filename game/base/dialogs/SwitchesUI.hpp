#pragma once
#include "framework/ui/BaseUI.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt::UI {

// A screen with switches for sound, music and vibration, which take effect at once.
class SwitchesUI : public BaseUI {
protected:
    // The pictures "img_PICTURES_on" and "img_PICTURES_off" show its state.
    struct Switch {
        const char *button, *pictures;
    };
    SwitchesUI(EUINode node, EUIAnim open, EUIAnim close, Switch sound, Switch music, Switch vibration)
        : BaseUI(node, open, close), sound_(sound), music_(music), vibration_(vibration) {}

    void ShowSwitches();
    void ListenToSwitches();

private:
    Switch sound_, music_, vibration_;
};

}

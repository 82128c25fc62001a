#include "game/base/dialogs/SwitchesUI.hpp"
#include "framework/storage/GlobalData.hpp"
#include "framework/ui/UIExtension.hpp"
#include "game/base/AudioControl.hpp"
#include "game/base/tools/Extension.hpp"

namespace Proj_vekt::UI {

void SwitchesUI::ShowSwitches() {
    auto show = [this](const Switch& which, bool on) {
        Get(std::string("img_") + which.pictures + "_on")->SetActive(on);
        Get(std::string("img_") + which.pictures + "_off")->SetActive(!on);
    };
    show(sound_, AudioControl::I().IsSoundEffect());
    show(music_, AudioControl::I().IsMusicEffect());
    show(vibration_, GlobalData::Vibration == 1);
}

void SwitchesUI::ListenToSwitches() {
    auto listen = [this](const Switch& which, void (*flip)()) {
        AddClick(Get<Button>(which.button), [this, flip] {
            Extension::PlayClick(AudioCompositeType::Single);
            flip();
            ShowSwitches();
        });
    };
    listen(sound_, [] { AudioControl::I().SetSoundEffect(!AudioControl::I().IsSoundEffect()); });
    listen(music_, [] { AudioControl::I().SetMusicEffect(!AudioControl::I().IsMusicEffect()); });
    listen(vibration_, [] { GlobalData::Vibration = GlobalData::Vibration == 1 ? 0 : 1; });
}

}

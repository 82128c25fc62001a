#pragma once
#include "engine/scene/SceneObject.hpp"
#include "framework/core/IControl.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {

// The piggy bank: won levels fill it with diamonds, and when it is full the player can buy them (PiggyBankUI).
class PiggyBankControl : public ControlBase<PiggyBankControl> {
public:
    static constexpr int ProductId = 100501;
    static constexpr int Capacity = 4000;

    void OnInit() override;

    // A level has been won.
    void RefreshData();
    // The full bank was bought. Its diamonds have been given, and it was emptied with them.
    void PaySuccess();
    // The home screen's button: shown from level 30 on, lively when the bank is full.
    void SetBtnState(Ref<SceneObject> button);

private:
    void OnGamePlayState(const Values& args);
};

}

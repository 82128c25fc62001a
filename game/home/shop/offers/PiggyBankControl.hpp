#pragma once
#include "engine/scene/SceneObject.hpp"
#include "framework/core/IControl.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {

// The piggy bank: each level won adds diamonds, and once it is full the player can buy them (PiggyBankUI).
class PiggyBankControl : public ControlBase<PiggyBankControl> {
public:
    static constexpr int ProductId = 100501;
    static constexpr int Capacity = 4000; // what the player gets is in the product's row: change both

    void OnInit() override;

    // Runs when a level has been won.
    void RefreshData();
    // Call this when the full bank was bought. By then, the player has the diamonds and the bank is empty.
    void PaySuccess();
    // Updates the home screen's button: visible from level 30, animated when the bank is full.
    void SetBtnState(Ref<SceneObject> button);

private:
    void OnGamePlayState(const Values& args);
};

}

#include "game/battle/upgrades/UpgradeTipUI.hpp"
#include "framework/ui/UIExtension.hpp"
#include "game/base/AudioDefine.hpp"
#include "game/base/goods/EffectControl.hpp"
#include "game/base/tools/Extension.hpp"
#include "game/battle/upgrades/UpgradeControl.hpp"

namespace Proj_vekt::UI::MainMenu {

void UpgradeTipUI::InitializeComponent() {
    total_ = UpgradeControl::I().SpentGold();
    Get<engine::Text>("txt_coinNum")->SetText("x" + std::to_string(total_));
    AddClick(Get<Button>("btn_exit"), this, &UpgradeTipUI::Refund);
    AddClick(Get<Button>("btn_comfirm"), this, &UpgradeTipUI::Refund);
}

void UpgradeTipUI::Refund() {
    if (std::exchange(isPaid_, true)) return;
    Extension::PlayerVoice(AudioDefine::goldFly);
    UpgradeControl::I().Refund();
    EffectControl::I().FlyMoney(total_, Get("goldRoot"), Get("gold")->transform.Position(), false,
                                {this, &UpgradeTipUI::CloseSelf});
}

}

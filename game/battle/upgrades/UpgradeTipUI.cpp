#include "game/battle/upgrades/UpgradeTipUI.hpp"
#include "framework/ui/UIExtension.hpp"
#include "game/base/AudioDefine.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/goods/EffectControl.hpp"
#include "game/base/goods/ToolControl.hpp"
#include "game/base/tables/rows/BattleRows.hpp"
#include "game/base/tools/Extension.hpp"

namespace Proj_vekt::UI::MainMenu {
namespace {

// What all levels of a line have cost, by its first row.
int PriceOf(int firstRow, int level) {
    int sum = 0;
    for (int bought = 1; bought < level; ++bought)
        if (const UpgradeConfig* row = GameModule::Config().dicUpgrade.Find(firstRow + bought))
            sum += static_cast<int>(row->price);
    return sum;
}

}

void UpgradeTipUI::InitializeComponent() {
    const Ref<LocalDataManager> save = GameModule::LocalData();
    total_ =
        PriceOf(100, save->level_normal()) + PriceOf(200, save->level_attack()) + PriceOf(300, save->level_defense());
    Get<engine::Text>("txt_coinNum")->SetText("x" + std::to_string(total_));
    AddClick(Get<Button>("btn_exit"), this, &UpgradeTipUI::Refund);
    AddClick(Get<Button>("btn_comfirm"), this, &UpgradeTipUI::Refund);
}

void UpgradeTipUI::Refund() {
    if (std::exchange(isPaid_, true)) return;
    Extension::PlayerVoice(AudioDefine::goldFly);
    const Ref<LocalDataManager> save = GameModule::LocalData();
    save->level_normal() = save->level_attack() = save->level_defense() = 1;
    // The gold is safe before anything flies.
    ToolControl::I().ToolChange(ToolType::Gold, total_, false, "");
    const int flight = EffectControl::I().FlyMoney(total_, Get("goldRoot"), Get("gold")->transform.Position(), false,
                                                   {this, &UpgradeTipUI::CloseSelf}, true);
    if (flight < 0) CloseSelf();
}

}

#include "game/battle/screens/Proj_tavriFailUI.hpp"
#include "framework/ui/TransitionAnima.hpp"
#include "framework/ui/UIExtension.hpp"
#include "game/base/AudioDefine.hpp"
#include "game/base/ads/ADHelper.hpp"
#include "game/base/ranking/RankControl.hpp"
#include "game/base/tools/Extension.hpp"
#include "game/battle/level/LevelControl.hpp"
#include "game/battle/upgrades/UpgradeControl.hpp"

namespace Proj_vekt::UI::MainMenu {

using Constant::PlayStateEnum;

void Proj_tavriFailUI::InitializeLater() {
    Extension::PlayerVoice(AudioDefine::fail01);
    const UpgradeControl& upgrades = UpgradeControl::I();
    Get("btn_showUpgradeUI")
        ->SetActive(upgrades.ActiveUpdate && upgrades.unlockLevel < LevelControl::I().RealCurLevel());
}

void Proj_tavriFailUI::OpenLater() {
    AddClick(Get<Button>("btn_again"), this, &Proj_tavriFailUI::OnAgainClick);
    AddClick(Get<Button>("btn_showUpgradeUI"), this, &Proj_tavriFailUI::OnUpgradeClick);
    RankControl::I().ReduceScore();
}

Routine Proj_tavriFailUI::CloseAnimCustomize() { co_await RealSeconds(TransitionAnima::Duration); }

void Proj_tavriFailUI::OnAgainClick() {
    LevelControl::I().SetPlaySate(PlayStateEnum::Again, false);
    Extension::PlayClick();
    CloseSelf();
}

void Proj_tavriFailUI::OnUpgradeClick() {
    Extension::PlayClick();
    UpgradeControl::I().isShowUpgradeAfterFail = true;
    LevelControl::I().SetPlaySate(PlayStateEnum::Exit, false);
    GameModule::ADHelper().InitInsertAdData2();
    CloseSelf();
}

}

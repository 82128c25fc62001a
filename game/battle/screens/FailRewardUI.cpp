#include "game/battle/screens/FailRewardUI.hpp"
#include "common/ads/UIVideoBtn.hpp"
#include "framework/core/RandomHelper.hpp"
#include "framework/ui/UIExtension.hpp"
#include "game/base/ads/VideoRows.hpp"
#include "game/base/goods/ToolControl.hpp"
#include "game/base/tables/rows/GoodsRows.hpp"
#include "game/battle/commanders/SkillControl.hpp"
#include "game/battle/level/LevelControl.hpp"

namespace Proj_vekt::UI::MainMenu {
namespace {

constexpr int Amount = 2;
constexpr int SkillsOfCommander = 3;

}

void FailRewardUI::InitializeLater() {
    SetFailReward();
    SetFialRewardBtn();
    AddClick(Get<Button>("btn_exit"), this, &FailRewardUI::CloseAndContinue);
}

void FailRewardUI::SetFailReward() {
    const int commander = SkillControl::I().curCommanderId;
    const CommanderData* data = GameModule::LocalData()->GetCommanderData(commander);
    const auto unlocked = data ? std::ranges::count_if(data->skillsData, &CommanderSkillData::Unlock) : 0;
    rewardSkillNo =
        RandomHelper::Random(1, std::max(static_cast<int>(unlocked), 1)) + SkillsOfCommander * (commander - 1);
    rewardTool = ToolExtension::SkillToGoodsId(rewardSkillNo);
    if (const GameItemConfig* tool = GameModule::Config().dicGameItem.Find(rewardTool)) {
        SetSprite(Get<Image>("img_cover"), tool->itemIcon, "PublicIcon");
        Get<Text>("txtSkill")->SetText(tool->name.Value() + "  x" + std::to_string(Amount));
    }
    LevelControl::I().haveCheck_failReward = true;
}

void FailRewardUI::SetFialRewardBtn() {
    Ref<UIVideoBtn> video = Get<UIVideoBtn>("btn_adGet");
    video->ResetVideoBtnData(ConsolationVideo + rewardSkillNo);
    video->AddVideoPlayCallBack({this, &FailRewardUI::OnVideoResult});
}

void FailRewardUI::OnVideoResult(bool watched) {
    if (watched) ToolControl::I().ToolChange(rewardTool, Amount, true, "WatchAD");
    CloseAndContinue();
}

// A tap, the back key and the end of a video may come at the same time.
void FailRewardUI::CloseAndContinue() {
    LevelControl& level = LevelControl::I();
    if (level.CurPlayState != Constant::PlayStateEnum::BeforePlay) return;
    CloseSelf();
    level.SetPlaySate(Constant::PlayStateEnum::BeforePlay, false);
}

}

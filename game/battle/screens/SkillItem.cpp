#include "game/battle/screens/SkillItem.hpp"
#include "common/ads/UIVideoBtn.hpp"
#include "framework/ui/UIExtension.hpp"
#include "game/base/ads/ADHelper.hpp"
#include "game/base/ads/VideoRows.hpp"
#include "game/base/goods/ToolControl.hpp"
#include "game/base/tables/rows/CommanderRows.hpp"
#include "game/base/tables/rows/GoodsRows.hpp"
#include "game/battle/commanders/SkillControl.hpp"
#include "game/battle/duel/PVPController.hpp"
#include "game/battle/level/LevelControl.hpp"
#include <algorithm>

namespace Proj_vekt::UI::MainMenu {

void SkillItem::Init(SkillType type, const AllSkillConfig& config) {
    skillType = type;
    diamondPrice = config.diamondPrice;
    // Playing an earlier level again takes no skill away, and a festival's level unlocks them all.
    unlocked = std::max(LevelControl::CurLevel(), LevelControl::RealCurLevel()) >= config.unLockLevel;
    if (const GameItemConfig* tool = GameModule::Config().dicGameItem.Find(config.gameItem))
        SetSprite(Get<Image>("img_cover"), tool->itemIcon, tool->atlasName);
    Get<Text>("txt_zshiNum")->SetText(std::to_string(diamondPrice));
    Get<Text>("txt_lockTips")
        ->SetText(GameModule::Lang().GetFormat("CommanderUI.UnlockSkillLevel", config.unLockLevel));
    Get("ad_mask")->SetActive(false);
    Get("img_lock")->SetActive(!unlocked);
    if (!unlocked)
        for (const char* button : {"btn_normal", "btn_ad", "btn_zshi"}) Get(button)->SetActive(false);

    const bool isTapped = config.useType == 0;
    if (isTapped) {
        AddClick(Get<Button>("btn_normal"), this, &SkillItem::OnUseClick);
        AddClick(Get<Button>("btn_zshi"), this, &SkillItem::OnDiamondBuyClick);
    }
    // Touching it starts to aim.
    Get("meshCollider")->SetActive(!isTapped && unlocked);
    Ref<UIVideoBtn> video = Get<UIVideoBtn>("btn_ad");
    video->RemoveVideoBtnListeners();
    video->ResetVideoBtnData(SkillVideo + static_cast<int>(skillType));
    video->AddVideoPlayCallBack({this, &SkillItem::OnVideoResult});
    Get<Image>("btn_ad")->SetCatchesTaps(isTapped);
    Refresh();
}

int SkillItem::Owned() const { return ToolControl::I().GetItemCountById(SkillTypeExtend::ToTool(skillType)); }

void SkillItem::Refresh() {
    const int owned = Owned();
    const bool canPay = GameModule::LocalData()->GetDiamondsNum() >= diamondPrice;
    if (unlocked) {
        Get("btn_normal")->SetActive(owned > 0);
        Get("btn_ad")->SetActive(owned < 1 && !canPay && !PVPController::I().ActiveUpdate);
        Get("btn_zshi")->SetActive(owned < 1);
        Get<Image>("btn_zshi")->SetEnabled(canPay);
        Get<Image>("img_unzshi")->SetEnabled(!canPay);
    }
    Get("go_num")->SetActive(owned > 0);
    Get<Text>("txt_num")->SetText(std::to_string(owned));
}

void SkillItem::SetProgress(float progress) {
    Get<Image>("img_progress")->SetFillAmount(progress);
    Get("ad_mask")->SetActive(progress > 0);
}

void SkillItem::SetCoverPosition(bool local, Vec3 position) {
    engine::Transform& cover = Get("img_cover")->transform;
    if (local)
        cover.SetLocalPosition({});
    else
        cover.SetPosition(position);
    cover.SetLocalScale(Vec3(local ? 1 : 2));
}

// ---- Use and purchase

void SkillItem::OnUseClick() { SkillControl::I().Execute(skillType, false); }

// Only if it can be used immediately. Otherwise a double tap would pay twice.
void SkillItem::OnDiamondBuyClick() {
    if (!SkillControl::I().CanExecute(skillType)) return;
    if (!ToolControl::I().ToolChange(ToolType::Diamond, -diamondPrice, true, "")) return;
    ToolControl::I().ToolChange(SkillTypeExtend::ToTool(skillType), 1, true, "DiamondCost");
    OnUseClick();
}

void SkillItem::OnVideoResult(bool watched) {
    if (!watched) return;
    GameModule::ADHelper().isSeeToolVideo = true;
    SkillControl::I().Execute(skillType, true);
}

void SkillItem::VideoClickOrGoldBuy() {
    if (Ref<UIVideoBtn> video = Get<UIVideoBtn>("btn_ad"); video->Active())
        video->Press();
    else
        OnDiamondBuyClick();
}

}

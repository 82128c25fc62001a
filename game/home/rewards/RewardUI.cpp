#include "game/home/rewards/RewardUI.hpp"
#include "framework/ui/UIExtension.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/goods/EffectControl.hpp"
#include "game/base/goods/ToolControl.hpp"
#include "game/base/tables/rows/GoodsRows.hpp"
#include "game/base/tools/Extension.hpp"
#include "game/home/UIControl.hpp"

namespace Proj_vekt::UI::MainMenu {

// Rows of at most three, each row centred.
static Vec2 PlaceOf(int index, int count) {
    constexpr float Width = 336, Height = 376;
    const int columns = count == 4 ? 2 : 3, row = index / columns;
    const int inRow = std::min(columns, count - row * columns), rows = (count + columns - 1) / columns;
    return {Width * (static_cast<float>(index % columns) - static_cast<float>(inRow - 1) / 2),
            Height * (static_cast<float>(rows - 1) / 2 - static_cast<float>(row))};
}

void RewardUI::InitializeComponent() {
    UIControl::I().AdjustTopInfoBar("", "UIStory");
    const std::vector<ToolControl::Goods> rewards = ToolControl::ReadGoods(GetArg<std::string>());
    if (rewards.empty()) return CloseSelf();
    Extension::PlayerVoice(AudioDefine::UI_Reward);
    for (int index = 0; const ToolControl::Goods& goods : rewards) {
        Ref<SceneObject> slot = Instantiate(Get("objRewardItem"), Get("objItemContent"));
        slot->transform.Rect().SetAnchoredPosition(PlaceOf(index++, static_cast<int>(rewards.size())));
        slot->SetActive(true);
        slot->Child(2)->Get<Text>()->SetText(goods.count > 1 ? Format("x{0}", goods.count) : "");
        if (const GameItemConfig* item = GameModule::Config().dicGameItem.Find(goods.id))
            SetSprite(slot->Child(1)->Get<Image>(), item->itemIcon2, item->atlasName, true);
        if (goods.id != static_cast<int>(ToolType::Gold)) continue;
        gold = goods.count;
        goldSlot = slot;
    }
    AddClick(Get<Button>("btnClaim"), this, &RewardUI::Claim);
}

void RewardUI::Claim() {
    if (std::exchange(isClaimed, true)) return;
    Extension::PlayClick();
    if (gold == 0) return CloseSelf();
    // The counter has included it since the purchase.
    EffectControl::I().FlyMoney(gold, Get("moneyRoot"), goldSlot->transform.Position(), false,
                                {this, &RewardUI::CloseSelf}, false);
}

void RewardUI::OnDispose() {
    if (IsInstance()) UIControl::I().AdjustTopInfoBar("", "");
    UIControl::I().CheckFirstCharge();
}

}

#include "game/home/rewards/TaskAwardGetUI.hpp"
#include "engine/animation/AnimationPlayer.hpp"
#include "framework/core/Utils.hpp"
#include "framework/ui/UIExtension.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/GlobalEventType.hpp"
#include "game/base/goods/EffectControl.hpp"
#include "game/base/tables/rows/GoodsRows.hpp"
#include "game/base/tools/Extension.hpp"
#include "game/battle/scene/GameControl.hpp"
#include "game/home/UIControl.hpp"
#include "game/home/shop/skins/ShopUI.hpp"

namespace Proj_vekt::UI::MainMenu {

// ---- Adding awards

TaskAwardGetUI& TaskAwardGetUI::SetData(int goodsId, int count, std::optional<std::string> text, float scale) {
    AwardData award{.id = goodsId, .goldNum = count, .scale = scale};
    award.rewardType = ToolExtension::GetGoodsType(goodsId);
    Describe(award);
    if (text) award.discribe = std::move(text);
    awardQueue.push_back(std::move(award));
    return *this;
}

void TaskAwardGetUI::Describe(AwardData& award) {
    if (award.rewardType == GoodsType::SoldierSkin || award.rewardType == GoodsType::SceneSkin) {
        const SkinConfig* skin = GameModule::Config().dicSkin.Find(award.id);
        if (!skin) return;
        const bool isSoldier = award.rewardType == GoodsType::SoldierSkin;
        award.discribe = GameModule::Lang().Get(isSoldier ? "SignIn.skinTip" : "SignIn.sSceneTip");
        award.atlasName = isSoldier ? "SkinAndToolIcon" : "SceneSkin";
        award.spriteName = skin->iconName;
        award.modelId = skin->prefabId;
    } else if (const GameItemConfig* item = GameModule::Config().dicGameItem.Find(award.id)) {
        award.discribe = Format("{0} x{1}", item->name.Value(), award.goldNum);
        award.atlasName = item->atlasName;
        award.spriteName = item->itemIcon3;
    }
}

// ---- One award

void TaskAwardGetUI::InitializeComponent() {
    textSize = Get<Text>("Discribe")->Size();
    AddClick(Get<Button>("ClaimBtn"), this, &TaskAwardGetUI::Confirm);
    UIControl::I().AdjustTopInfoBar("UIStory", "UIStory");
}

void TaskAwardGetUI::Refresh() {
    fading.Kill(); // from the last award
    Get<Image>("img_coin")->SetColor(Color());
    Utils::ClearChild(Get("ModelRoot"));
    for (Ref<SceneObject> part : {Get("img_coin"), Get("img_tool")->Parent(), Get("ModelRoot"), Get("Discribe")})
        part->SetActive(false);
    if (awardQueue.empty()) return CloseSelf();
    curAward = std::move(awardQueue.front());
    awardQueue.pop_front();
    isConfirmed = false;

    Get("img_coin")->transform.SetLocalScale({curAward.scale, curAward.scale, 1});
    switch (curAward.rewardType) {
    case GoodsType::Gold:
    case GoodsType::Diamond:
    case GoodsType::SceneSkin: ShowPicture("img_coin"); break;
    case GoodsType::SkillTool:
        Get("img_tool")->Parent()->SetActive(true);
        ShowPicture("img_tool");
        break;
    case GoodsType::SoldierSkin: ShowModel(); break;
    case GoodsType::None: break;
    }
    if (curAward.discribe) ShowText();
    if (Ref<ShopUI> skins = GameModule::UI().GetUI<ShopUI>(); skins && curAward.modelId != 0)
        skins->RefreshSkinStatus();
}

void TaskAwardGetUI::ShowPicture(const std::string& image) {
    SetSprite(Get<Image>(image), curAward.spriteName, curAward.atlasName, true);
    Get(image)->SetActive(true);
}

void TaskAwardGetUI::ShowModel() {
    Ref<SceneObject> root = Get("ModelRoot");
    root->SetActive(true);
    GameControl::I().ShowRenderModel(curAward.modelId, {}, Quat(1, 0, 0, 0), curAward.scale, "", root);
}

void TaskAwardGetUI::ShowText() {
    Ref<Text> text = Get<Text>("Discribe");
    text->Node().SetActive(true);
    text->SetText(*curAward.discribe);
    text->SetSize(curAward.rewardType == GoodsType::SoldierSkin ? textSize : textSize * curAward.scale);
}

// ---- Claiming

void TaskAwardGetUI::OnSysBackkeyClick() {
    if (Ref<Button> claim = Get<Button>("ClaimBtn")) claim->Click();
}

void TaskAwardGetUI::Confirm() {
    if (std::exchange(isConfirmed, true)) return;
    Extension::PlayClick();
    switch (curAward.rewardType) {
    case GoodsType::Gold:
    case GoodsType::Diamond: Fly(); break;
    case GoodsType::SkillTool: StartRoutine(StartToolAnimation()); break;
    default: ShowNextOrClose();
    }
}

void TaskAwardGetUI::Fly() {
    fading = FadeTo(Get<Image>("img_coin"), 0, 0.2).SetUnscaled();
    EffectControl::I().FlyGoods(curAward.id, curAward.goldNum, nullptr, Get("img_coin")->transform.Position(),
                                {this, &TaskAwardGetUI::ShowNextOrClose});
}

Routine TaskAwardGetUI::StartToolAnimation() {
    Ref<AnimationPlayer> openAnimation = sceneObject->Get<AnimationPlayer>();
    openAnimation->Play();
    co_await Until([openAnimation] { return !openAnimation || !openAnimation->IsPlaying(); });
    ShowNextOrClose();
}

void TaskAwardGetUI::ShowNextOrClose() {
    if (awardQueue.empty()) return CloseSelf();
    sceneObject->Get<AnimationPlayer>()->Show({}); // undoes what the last award has moved
    Refresh();
}

void TaskAwardGetUI::OnDispose() {
    if (IsInstance()) UIControl::I().AdjustTopInfoBar("", "");
    MsgDispatcher::SendMessage(GlobalEventType::ValnetineStatueChanged);
}

}

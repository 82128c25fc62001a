#include "game/home/activities/wheel/LuckyWhellUI.hpp"
#include "common/ads/UIVideoBtn.hpp"
#include "engine/animation/Tween.hpp"
#include "framework/core/TimeHelper.hpp"
#include "framework/ui/UIExtension.hpp"
#include "game/base/AudioDefine.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/goods/EffectControl.hpp"
#include "game/base/goods/GoodsType.hpp"
#include "game/base/tables/rows/ActivityRows.hpp"
#include "game/base/tables/rows/GoodsRows.hpp"
#include "game/base/tools/Extension.hpp"
#include "game/home/UIControl.hpp"
#include "game/home/activities/wheel/LuckyWhellControl.hpp"

namespace Proj_vekt::UI::ActivityMenu {
namespace {

constexpr int SlotAngle = 45, FullTurn = 360;
constexpr const char* Layer = "UIPopup";

LuckyWhellControl& Wheel() { return LuckyWhellControl::I(); }

}

void LuckyWhellUI::InitializeComponent() {
    AddClick(Get("imgMask"), this, &LuckyWhellUI::OnMaskClick);
    AddClick(Get<Button>("btnClose"), this, &LuckyWhellUI::CloseSelf);
    AddClick(Get<Button>("btnFree"), this, &LuckyWhellUI::OnFreeClick);
    AddClick(Get<Button>("btnSingle"), this, &LuckyWhellUI::Collect, 1);
    Get<UIVideoBtn>("btnAdVideo")->AddVideoPlayCallBack({this, &LuckyWhellUI::OnAdVideoResult});
    Get<UIVideoBtn>("btnDouble")->AddVideoPlayCallBack({this, &LuckyWhellUI::OnDoubleVideoResult});
    UIControl::I().AdjustTopInfoBar(Layer, Layer);
    BuildWheel();
    UpdateCountdown();
    EachFrame({this, &LuckyWhellUI::UpdateCountdown});
}

void LuckyWhellUI::OnDispose() {
    if (IsInstance()) UIControl::I().AdjustTopInfoBar("", "");
    UIControl::I().RefreshTopInfoUI(); // includes what was won but not collected
}

void LuckyWhellUI::OnSysBackkeyClick() {
    // A spin that was paid for can't be interrupted.
    if (Get<Button>("btnClose")->Interactable()) CloseSelf();
}

void LuckyWhellUI::Refresh() { Wheel().RandomReward(); }

void LuckyWhellUI::BuildWheel() {
    Ref<SceneObject> pattern = Get("goAwardPart");
    for (const auto& [id, row] : GameModule::Config().dicLuckWhell) {
        Ref<SceneObject> slot = Instantiate(pattern, pattern->Parent());
        slotIcons.push_back(slot->Child(1)->Get<Image>());
        if (const GameItemConfig* goods = GameModule::Config().dicGameItem.Find(row.itemId))
            for (int picture : {0, 1})
                SetSprite(slot->Child(picture)->Get<Image>(), goods->itemIcon2, goods->atlasName);
        slot->GetInTree<Text>(Inactive::Include)->SetText(Format("x{0}", row.itemCount));
        slot->transform.SetLocalEuler({0, 0, static_cast<float>(SlotAngle * (slotIcons.size() - 1))});
        slot->SetActive(true);
    }
}

void LuckyWhellUI::UpdateCountdown() {
    const bool isFree = Wheel().FreeState;
    Get("btnFree")->SetActive(isFree);
    Get("btnAdVideo")->SetActive(!isFree);
    Get("txtTime")->SetActive(!isFree);
    if (isFree) return Get<Image>("imgFreeProg")->SetFillAmount(1);
    const float passed = std::clamp(
        1 - static_cast<float>(Wheel().CountDown) / static_cast<float>(LuckyWhellControl::HELFDAY_TIME_MS), 0.f, 1.f);
    Get<Image>("imgFreeProg")->SetFillAmount(0.05f + 0.95f * passed * passed * (3 - 2 * passed));
    Get<Text>("txtTime")->SetText(GameModule::Lang().Get("LuckyWhell.freeSpin") +
                                  TimeHelper::ToHHMMSS(static_cast<int>(Wheel().CountDown / 1000)));
}

void LuckyWhellUI::OnFreeClick() {
    Extension::PlayClick();
    if (Wheel().FreeState) StartSpin(true);
}

void LuckyWhellUI::OnAdVideoResult(bool watched) {
    Extension::PlayClick();
    if (watched) StartSpin(false);
}

void LuckyWhellUI::StartSpin(bool isFree) {
    // Both happen now, because the game may end while the wheel turns.
    Wheel().SetLastReciveTime(isFree);
    Wheel().ReceiveReward();
    Extension::PlayerVoice(AudioDefine::UI_SpinningWheel);
    for (const char* button : {"btnClose", "btnFree", "btnAdVideo"}) Get<Button>(button)->SetInteractable(false);
    Get<Graphic>("imgMask")->SetCatchesTaps(false);
    // Turns to the slot, by at least one step, plus five full turns.
    const int slot = Wheel().RandomRewardId() - 1, slots = static_cast<int>(slotIcons.size());
    int steps = (lastSlotIndex - slot + slots) % slots;
    if (steps == 0) steps = slots;
    const int start = wheelAngle % FullTurn;
    wheelAngle = start + steps * SlotAngle + 5 * FullTurn;
    Get("goWhell")->transform.SetLocalEuler({0, 0, static_cast<float>(start)});
    SpinTo(Get("goWhell"), {0, 0, static_cast<float>(wheelAngle)}, 5)
        .SetEase(Ease::OutExpo)
        .OnDone({this, &LuckyWhellUI::OnSpinEnd});
}

void LuckyWhellUI::OnSpinEnd() {
    lastSlotIndex = Wheel().RandomRewardId() - 1;
    Ref<Image> icon = Get<Image>("imgIcon");
    icon->SetSprite(slotIcons.at(lastSlotIndex)->GetSprite());
    icon->SetNativeSize();
    Get<Text>("txtCount")->SetText(Format("x{0}", Wheel().Reward().itemCount));
    FadeTo(Get<Graphic>("goSelected"), 1, 0.5).SetLoops(3).OnDone({this, &LuckyWhellUI::OnHighlightDone});
}

void LuckyWhellUI::OnHighlightDone() {
    Get<Graphic>("goSelected")->SetAlpha(0);
    Ref<SceneObject> mask = Get("imgMask");
    mask->SetParent(Get("go_Reward"), KeepPose::World);
    mask->SetAsFirstSibling();
    Extension::PlayerVoice(AudioDefine::UI_Reward);
    Get("go_Reward")->SetActive(true);
    for (const char* button : {"btnClose", "btnFree", "btnAdVideo"}) Get<Button>(button)->SetInteractable(true);
    SetCollectable(true);
}

void LuckyWhellUI::SetCollectable(bool on) {
    for (const char* button : {"btnSingle", "btnDouble"}) Get<Button>(button)->SetInteractable(on);
    Get<Graphic>("imgMask")->SetCatchesTaps(on);
}

void LuckyWhellUI::OnMaskClick() {
    if (Get("go_Reward")->ActiveSelf())
        Collect(1);
    else
        CloseSelf();
}

void LuckyWhellUI::OnDoubleVideoResult(bool watched) {
    // The video may end late. Its goods may come while the first ones are still flying, but never as those of the next
    // spin.
    if (!watched || !Get("go_Reward")->ActiveSelf()) return;
    Wheel().ReceiveReward();
    if (Get<Button>("btnSingle")->Interactable()) Collect(2);
}

// The player already has the goods; this only animates them.
void LuckyWhellUI::Collect(int times) {
    Extension::PlayClick();
    SetCollectable(false);
    const LuckWhellConfig& reward = Wheel().Reward();
    const float pause = reward.itemId == static_cast<int>(ToolType::Diamond) ? 0.3f : 0;
    EffectControl::I().FlyGoods(reward.itemId, reward.itemCount * times, sceneObject,
                                Get("imgIcon")->transform.Position(),
                                {this, [this, pause] { StartRoutine(FinishCollect(pause)); }});
}

Routine LuckyWhellUI::FinishCollect(float seconds) {
    if (seconds > 0) co_await RealSeconds(seconds);
    Ref<SceneObject> mask = Get("imgMask");
    mask->SetParent(sceneObject, KeepPose::World);
    mask->SetSiblingIndex(1);
    Get("go_Reward")->SetActive(false);
    SetCollectable(true);
    Refresh();
}

}

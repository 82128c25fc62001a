#include "modes/rounds/ResultUI.hpp"
#include "common/ads/UIVideoBtn.hpp"
#include "engine/animation/Tween.hpp"
#include "engine/time/Clock.hpp"
#include "framework/storage/GlobalData.hpp"
#include "framework/ui/UIExtension.hpp"
#include "modes/level/LevelControl.hpp"
#include "modes/level/LevelManager.hpp"
#include "modes/services/InsertControl.hpp"
#include "modes/shared/AudioDefine.hpp"
#include "modes/shared/EffectDefine.hpp"
#include "modes/shared/GlobalEventType.hpp"

namespace Proj_morlu::UI::MainMenu {

using Insert::InsertControl;

void ResultUI::InitializeComponent() {
    reward_ = LevelReward();
    Get<Text>("textFailReward")->SetText(GameDefine::LongToString(reward_));
    isSelecting_ = GlobalData::ActiveVideoBtn() && reward_ > 0; // there is something to multiply
    Get("selector")->SetActive(isSelecting_);
    if (reward_ == 0) Get("btnGetAD")->SetActive(false);
    EachFrame({this, &ResultUI::UpdateSelector});
    if (isSelecting_) selectorSound_ = AudioDefine::PlayAudio(AudioDefine::ui_returntable);
    Get("btnNext")->SetActive(false);
    StartRoutine(ShowNextLater());
}

void ResultUI::OpenLater() {
    AddClick(Get<Button>("btnNext"), this, &ResultUI::OnClickNext);
    Ref<UIVideoBtn> video = Get<UIVideoBtn>("btnGetAD");
    video->AddVideoBtnEvent({this, &ResultUI::OnVideoClicked});
    video->AddVideoPlayCallBack({this, &ResultUI::OnVideoFinished});
}

void ResultUI::OnDispose() {
    StopSelector();
    MsgDispatcher::SendMessage(GlobalEventType::Level_SettleOver);
}

// ---- The selector

void ResultUI::UpdateSelector() {
    if (!isSelecting_) return;
    MoveSelector(Time().DeltaTime());
    Get<Text>("textADMul")->SetText(GameDefine::LongToString(reward_ * Multiplier()));
}

void ResultUI::StopSelector() {
    isSelecting_ = false;
    UIAudioManager::Instance().StopParallelAudioByGUID(std::exchange(selectorSound_, -1));
}

// ---- The ways out

void ResultUI::OnVideoClicked(bool isReady) {
    if (!isReady) return;
    if (!isWon_) InsertControl::I().IntervalInsert();
    StopSelector();
}

void ResultUI::OnVideoFinished(bool watched) {
    if (!watched) return;
    if (isWon_) InsertControl::I().IntervalInsert();
    LevelManager::Instance()->ChangeGold(reward_ * (Multiplier() - 1));
    LevelManager::Instance()->SaveAll();
    StartRoutine(CloseWithReward());
}

void ResultUI::OnClickNext() {
    // After a victory the next level is already the current one.
    InsertControl::I().ShowInsert(isWon_ ? 1 : 0);
    StartRoutine(CloseWithReward());
}

Routine ResultUI::CloseWithReward() {
    StopSelector();
    // From now on a video would earn nothing.
    for (const char* button : {"btnNext", "btnGetAD"}) Get<Button>(button)->SetInteractable(false);
    Get<UIVideoBtn>("btnGetAD")->RemoveVideoBtnListeners();
    EffectDefine::PlayEffect(EffectDefine::UI_Win_Gold, {}, Get("imgGold"));
    AudioDefine::PlayAudio(AudioDefine::ui_getGold);
    LevelControl::I().Relax_ReStart();
    co_await Seconds(EffectDefine::UI_Win_Gold_Time);
    CloseSelf();
}

Routine ResultUI::ShowNextLater() {
    co_await Seconds(GameDefine::UI_Next_ShowTime);
    Ref<SceneObject> next = Get("btnNext");
    Ref<Text> label = next->GetInTree<Text>(Inactive::Include);
    const float alpha = label->GetColor().a;
    label->SetAlpha(0);
    next->SetActive(true);
    FadeTo(label, alpha, GameDefine::UI_Next_AnimaTime);
}

}

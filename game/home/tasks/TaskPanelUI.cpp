#include "game/home/tasks/TaskPanelUI.hpp"
#include "engine/animation/AnimationPlayer.hpp"
#include "engine/ui/Slider.hpp"
#include "framework/core/TimeHelper.hpp"
#include "framework/ui/UIExtension.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/tools/Extension.hpp"
#include "game/battle/scene/EffectID.hpp"
#include "game/home/UIControl.hpp"
#include "game/home/tasks/ActivityAchievementTaskControl.hpp"

namespace Proj_vekt::UI::MainMenu {
namespace {

using CommonGameModule::Task::LivenessItemData;
constexpr int PresentOpens = EffectID::RaceAct3;
enum PresentLook { Closed, Opened, Waiting };

}

void TaskPanelUI::InitializeComponent() {
    AddClick(Get<Button>("CloseBtn"), this, &TaskPanelUI::CloseWithSound);
    livenessPreview_ = Make<LivenessPreviewItem>();
    livenessPreview_->InstantiateNoNewItem(Get("LivenessPreviewItem"));
    daily_ = Make<DailyTaskSubUI>(Action(this, &TaskPanelUI::RefreshPresents),
                                  Callback<void(int)>(this, &TaskPanelUI::SetRefreshTime));
    Ref<SceneObject> presents = Get("ProgressBg")->Child(1);
    for (std::size_t place = 0; place < presents->ChildCount(); ++place)
        AddClick(presents->Child(place)->Get<Button>(), this, &TaskPanelUI::OnPresent, place);
    achievements_ = Make<AchiTaskSubUI>(Action(this, &TaskPanelUI::RefreshDots));
    for (const char* tab : {"TaskTab", "AchtTab"}) AddChange(Get<Toggle>(tab), {this, &TaskPanelUI::OnTabChanged});
    Get<Text>("Time")->SetText("");
    const std::string layer = Value(UINode).ToText();
    UIControl::I().AdjustTopInfoBar(layer, layer);
    RefreshPresents();
}

void TaskPanelUI::OpenLater() { daily_->Open({Get("TaskItemItem"), Get("TaskItemContent"), Get("TipText")}); }

void TaskPanelUI::OnDispose() {
    if (!IsInstance()) return;
    daily_->StopListening();
    achievements_->StopListening();
    UIControl::I().AdjustTopInfoBar("", "");
    ActivityAchievementTaskControl::I().SetRedDot();
}

// Puts the open tab in front of the other one.
void TaskPanelUI::OnTabChanged(bool isOn, Ref<Toggle> toggle) {
    if (!isOn) return;
    Extension::PlayClick();
    GameModule::Effect().Close(std::exchange(boxEffectId_, 0));
    const bool isDaily = toggle == Get<Toggle>("TaskTab");
    Get("TaskTab")->SetParent(Get(isDaily ? "TabBar" : "TabBar2"), KeepPose::Local);
    Get("AchtTab")->SetParent(Get(isDaily ? "TabBar2" : "TabBar"), KeepPose::Local);
    Get("TaskContent")->SetActive(isDaily);
    Get("AchtContent")->SetActive(!isDaily);
    if (!isDaily && !std::exchange(hasAchievementRows_, true))
        achievements_->Open({Get("TaskItemItem"), Get("AchtItemContent"), Get("AchtTipText")});
    RefreshDots();
}

void TaskPanelUI::RefreshDots() {
    constexpr std::size_t Dot = 2;
    const auto& rewards = ActivityAchievementTaskControl::I();
    Get("TaskTab")->Child(Dot)->SetActive(!Get<Toggle>("TaskTab")->IsOn() && rewards.IsDailyCanComplete());
    Get("AchtTab")->Child(Dot)->SetActive(!Get<Toggle>("AchtTab")->IsOn() && rewards.IsAchiCanComplete());
}

void TaskPanelUI::CloseWithSound() {
    Extension::PlayClick();
    CloseSelf();
}

void TaskPanelUI::SetRefreshTime(int seconds) {
    Get<Text>("Time")->SetText(GameModule::Lang().GetFormat("Task.Refresh", TimeHelper::ToHHMMSS(seconds)));
}

void TaskPanelUI::RefreshPresents() {
    RefreshDots();
    const std::vector<LivenessItemData> presents = daily_->LivenessItems();
    const int points = daily_->CurLivenessValue();
    int most = 0;
    for (const LivenessItemData& present : presents) most = std::max(most, present.livenessValue);
    Get<Slider>("Prog")->SetValue(most > 0 ? static_cast<float>(points) / static_cast<float>(most) : 0);

    Ref<SceneObject> boxes = Get("ProgressBg")->Child(1);
    for (std::size_t i = 0; i < boxes->ChildCount(); ++i) {
        Ref<SceneObject> box = boxes->Child(i);
        box->SetActive(i < presents.size());
        if (i >= presents.size()) continue;
        const bool isTaken = presents[i].state != 0, isWaiting = !isTaken && points >= presents[i].livenessValue;
        box->GetInTree<Text>(Inactive::Include)->SetText(std::to_string(presents[i].livenessValue));
        box->Child(0)->Child(Closed)->SetActive(!isTaken);
        box->Child(0)->Child(Opened)->SetActive(isTaken);
        box->Child(0)->Child(Waiting)->SetActive(isWaiting);
    }
}

void TaskPanelUI::OnPresent(std::size_t place) {
    const std::vector<LivenessItemData> presents = daily_->LivenessItems();
    if (place >= presents.size() || presents[place].state != 0) return;
    const auto rewards = presents[place].rewards();
    if (rewards.empty()) return;
    const int goods = rewards[0].itemId, count = static_cast<int>(rewards[0].itemCount);
    Ref<SceneObject> box = Get("ProgressBg")->Child(1)->Child(place);
    if (daily_->CurLivenessValue() < presents[place].livenessValue)
        return livenessPreview_->Show(goods, count, box->transform.Position());
    daily_->ClaimLivenessReward(presents[place].id);
    boxEffectId_ = GameModule::Effect().Show(PresentOpens, box);
    if (Ref<AnimationPlayer> player = box->GetInTree<AnimationPlayer>()) player->Play();
    Activity::ShowTaskReward(goods, count, box->transform.Position());
}

}

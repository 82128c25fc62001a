#include "common/activities/ActivityBase.hpp"
#include "common/activities/ActivityControl.hpp"
#include "common/activities/ActivityStates.hpp"
#include "framework/core/FsmManager.hpp"
#include "framework/core/GameFrameEntry.hpp"

namespace CommonGameModule::Activity {
namespace {

template<class State>
auto NewState() {
    return Own<FsmState<ActivityBase>>(Make<State>());
}

}

std::unique_ptr<ItemModule::IFactory<ItemBase>> ActivityBase::CreateFactory(int itemId) const {
    return std::make_unique<ActivityFactoryBase>(itemId);
}

void ActivityBase::Bind(int id) {
    activityId = id;
    data = ActivityControl::I().GetItemData(id);
    if (!data) return;
    config = ActivityConfigMgr::I().GetActivityConfig(id);
    if (!std::exchange(isCreated_, true)) OnCreate();
    SetupStateMachine();
    for (int childId : childActivitysDic.Keys()) childActivitysDic[childId]->Bind(childId);
}

void ActivityBase::SetupStateMachine() {
    bool isOpen = config->open == 1;
    if (fsm_) {
        if (isOpen) fsm_->FireEvent(this, ActivityFSMEvent::ChangeState);
        return;
    }
    fsm_ = &GameFrameEntry::GetModule<FsmManager>().CreateFsm<ActivityBase>(
        std::to_string(data->id), this,
        {NewState<ActivityCloseState>(), NewState<ActivityNoticeState>(), NewState<ActivityLaunchState>(),
         NewState<ActivityOverState>()});
    switch (isOpen ? data->state : ActivityState::Close) {
    case ActivityState::Close: return fsm_->Start<ActivityCloseState>();
    case ActivityState::Notice: return fsm_->Start<ActivityNoticeState>();
    case ActivityState::Launch: return fsm_->Start<ActivityLaunchState>();
    case ActivityState::Over: return fsm_->Start<ActivityOverState>();
    default: return;
    }
}

void ActivityBase::UpdateAll() {
    for (int id : childActivitysDic.Keys()) childActivitysDic[id]->UpdateAll();
    Update();
}

void ActivityBase::DisposeAll() {
    // When the game ends, the state machines are already gone.
    if (fsm_) GameFrameEntry::GetModule<FsmManager>().DestroyFsm(fsm_);
    for (const auto& [id, child] : std::exchange(childActivitysDic, {})) child->DisposeAll();
    OnDispose();
}

void ActivityBase::AddWidget(Ref<Button> button, Ref<Text> text) {
    auto add = [](auto& list, const auto& widget) {
        std::erase(list, nullptr); // of screens that have been closed
        if (widget && std::ranges::find(list, widget) == list.end()) list.push_back(widget);
    };
    add(buttons, button);
    add(texts, text);
}

void ActivityBase::PlaceButtons(std::size_t place) const {
    for (const Ref<Button>& button : buttons) {
        if (!button) continue;
        button->Node().SetSiblingIndex(place);
        button->clicked.Clear();
        button->clicked.Add(click_);
    }
}

void ActivityBase::ShowButtons(bool visible) {
    for (const Ref<Button>& button : buttons) {
        if (!button) continue;
        button->Node().SetActive(visible);
        if (!visible) continue;
        button->clicked.Clear();
        button->clicked.Add(click_);
    }
}

void ActivityBase::RefreshWidgets() {
    if (fsm_ && fsm_->IsRunning()) fsm_->FireEvent(this, ActivityFSMEvent::RefreshWidgetState);
}

void ActivityBase::QueueNoticePop() {
    if (!noticeUI.empty()) ActivityControl::I().AddNoticePop({config, noticeUI});
}
void ActivityBase::QueueLaunchPop() {
    if (!launchUI.empty()) ActivityControl::I().AddLaunchPop({config, launchUI});
    OnLaunchPop();
}

void ActivityBase::OpenNoticeUI() { ActivityControl::OpenUI({config, noticeUI}); }
void ActivityBase::OpenLaunchUI() { ActivityControl::OpenUI({config, launchUI}); }

}

#include "common/activities/ActivityStates.hpp"
#include "common/activities/ActivityConfigMgr.hpp"
#include "common/messages/CommonMsgDispatcher.hpp"
#include "common/statistics/GameStatisticsExpansion.hpp"
#include "engine/base/Guarded.hpp"
#include "engine/base/Text.hpp"
#include "framework/core/GameFrameEntry.hpp"
#include "framework/core/TimeHelper.hpp"
#include "framework/ui/LangModule.hpp"
#include "sdk/reports/ReportManager.hpp"

namespace CommonGameModule::Activity {
namespace {

using enum ActivityState;
using Statistics = GameStatisticsExpansion;

void ResetMinutes(int activityId) {
    Statistics::SetEventCount(StatisticsEvent::LaterWarmUpMinute, activityId, 0);
    Statistics::SetEventCount(StatisticsEvent::BeforeUnlockMinute, activityId, 0);
}

template<class Event>
Event ReportOf(const ActivityBase& activity) {
    Event event = ReportManager::Instance()->GetNewReportJsonData<Event>();
    event.activity_name = activity.config->activityName.GetValue(ELangType::ZH_CN);
    return event;
}

void OnActivityWarmUp(ActivityBase& activity) {
    Guarded("OnWarmUp", [&] { activity.OnWarmUp(); });
    activity.data->WarmTimeStamp = Statistics::Now();
    activity.data->LaunchTimeStamp = 0;
    ReportManager::Instance()->NewReport_activity_warmup(ReportOf<activity_warmup>(activity));
}

void OnActivityLaunch(ActivityBase& activity) {
    Guarded("OnDataReset", [&] { activity.OnDataReset(); });
    activity.data->LaunchTimeStamp = Statistics::Now();
    activity.data->WarmTimeStamp = 0;
    ResetMinutes(activity.data->id);
    auto event = ReportOf<activity_unlock>(activity);
    CommonMsgDispatcher::SendMessage(CommonMessage::ActivityLaunch, {activity.data->id});
    ReportManager::Instance()->NewReport_activity_unlock(event);
}

void OnActivityOver(ActivityBase& activity) {
    Guarded("OnOver", [&] { activity.OnOver(); });
    activity.data->WarmTimeStamp = activity.data->LaunchTimeStamp = 0;
    ResetMinutes(activity.data->id);
    auto event = ReportOf<activity_complete>(activity);
    event.activity_father_name = activity.config->GetParentReportStr();
    ReportManager::Instance()->NewReport_activity_complete(event);
}

void RunStep(ActivityBase& activity, ActivityState into) {
    if (into == Notice) OnActivityWarmUp(activity);
    if (into == Launch) OnActivityLaunch(activity);
    if (into == Over) OnActivityOver(activity);
}

}

void ActivityStateBase::WaitForConditions() {
    using Handler = CommonMsgDispatcher::EventHandler;
    for (ActivityState into : next_) {
        Handler handler = into == Notice   ? Handler(this, &ActivityStateBase::Check<Notice>)
                          : into == Launch ? Handler(this, &ActivityStateBase::Check<Launch>)
                          : into == Over   ? Handler(this, &ActivityStateBase::Check<Over>)
                                           : Handler(this, &ActivityStateBase::Check<Close>);
        for (int type : Owner().config->Step(into).types)
            Listen<CommonMsgDispatcher>(Statistics::MessageKey(type), handler);
    }
}

void ActivityStateBase::OnInit(ActivityFsm& fsm) {
    SubscribeEvent(ActivityFSMEvent::ChangeState, {this, &ActivityStateBase::OnChangeEvent});
    SubscribeEvent(ActivityFSMEvent::RefreshWidgetState, {this, &ActivityStateBase::OnRefreshEvent});
}

void ActivityStateBase::OnEnter(ActivityFsm&) {
    const std::string& edition = Owner().config->uniqueId;
    if (!edition.empty() && edition != Data().uniqueId) {
        Data().uniqueId = edition;
        Data().LaunchTimeStamp = 0;
        Guarded("OnDataRefresh", [&] { Owner().OnDataRefresh(); });
    }
    WaitForConditions();
    isLeft_ = false;
    Data().state = state_;
    if (std::ranges::none_of(next_, [&](ActivityState into) { return GoIfHolds(into); })) OnStay();
}

bool ActivityStateBase::GoIfHolds(ActivityState into) {
    if (isLeft_ || !Holds(into) || (state_ == Close && Holds(Close))) return false;
    isLeft_ = true; // the step may change statistics that this state waits for
    RunStep(Owner(), into);
    ChangeTo(into);
    return true;
}

void ActivityStateBase::ChangeTo(ActivityState into) {
    if (into == Notice) ChangeState<ActivityNoticeState>(Machine());
    if (into == Launch) ChangeState<ActivityLaunchState>(Machine());
    if (into == Over) ChangeState<ActivityOverState>(Machine());
    if (into == Close) ChangeState<ActivityCloseState>(Machine());
}

void ActivityStateBase::ShowNoticeWidgets() {
    Owner().click_ = {&Owner(), &ActivityBase::OpenNoticeUI};
    Owner().ShowButtons(true);
    for (const Ref<Text>& text : Owner().texts)
        if (text) text->Node().SetActive(true);
    ShowCountdown();
    if (!Data().noticePop) Owner().QueueNoticePop();
}

void ActivityStateBase::ShowLaunchWidgets() {
    Owner().click_ = {&Owner(), &ActivityBase::OpenLaunchUI};
    Owner().ShowButtons(true);
    for (const Ref<Text>& text : Owner().texts)
        if (text) text->Node().SetActive(false);
    if (!Data().launchPop) Owner().QueueLaunchPop();
}

// A date in the notice has already passed, so its place shows the time left until the launch.
void ActivityStateBase::ShowCountdown() {
    const PubActivityConfig& row = *Owner().config;
    std::int64_t launch = Statistics::Now();
    for (const Condition& condition : Data().Conditions(Launch))
        if (condition.key == StatisticsEvent::Date) launch = std::max(launch, condition.value);
    std::vector<Value> places;
    for (std::size_t i = 0; i < std::min(row.noticeType.size(), row.noticeParams.size()); ++i)
        places.emplace_back(row.noticeType[i] == StatisticsEvent::Date
                                ? TimeHelper::ToDDHHMMSS(static_cast<int>((launch - Statistics::Now()) / 1000))
                                : row.noticeParams[i]);
    std::string shown = FormatList(GameFrameEntry::GetModule<LangModule>().Get(row.noticeDes.key), places);
    for (const Ref<Text>& text : Owner().texts)
        if (text) text->SetText(shown);
}

ActivityCloseState::ActivityCloseState() : ActivityStateBase(Close, {Notice, Launch, Over}) {}
void ActivityCloseState::OnStay() {
    OnRefreshWidget();
    Data().launchPop = Data().noticePop = false;
}
void ActivityCloseState::OnChangeState(ActivityState into) {
    if (into == Launch) {
        ChangeTo(Launch);
        Data().launchPop = false;
    } else if (into == Notice) {
        ChangeTo(Notice);
        Data().noticePop = false;
    }
}

ActivityNoticeState::ActivityNoticeState() : ActivityStateBase(Notice, {Launch, Over, Close}) {}
void ActivityNoticeState::OnStay() {
    OnRefreshWidget();
    if (Data().WarmTimeStamp == 0) Data().WarmTimeStamp = Statistics::Now();
    Listen<CommonMsgDispatcher>(Statistics::MessageKey(StatisticsEvent::Date), {this, &ActivityNoticeState::OnSecond});
}
void ActivityNoticeState::OnChangeState(ActivityState into) {
    if (into == Launch) {
        ChangeTo(Launch);
        Data().launchPop = false;
        ShowLaunchWidgets();
    } else if (into == Close) {
        Data().noticePop = true;
        ChangeTo(Close);
    }
}

ActivityLaunchState::ActivityLaunchState() : ActivityStateBase(Launch, {Over, Close}) {}
void ActivityLaunchState::OnChangeState(ActivityState into) {
    if (into != Over && into != Close) return;
    Data().launchPop = Data().noticePop = true;
    ChangeTo(into);
}

ActivityOverState::ActivityOverState() : ActivityStateBase(Over, {Close}) {}
void ActivityOverState::OnEnter(ActivityFsm& fsm) {
    Data().launchPop = true;
    ActivityStateBase::OnEnter(fsm);
}
void ActivityOverState::OnChangeState(ActivityState into) {
    if (into == Close) ChangeTo(Close);
}

}

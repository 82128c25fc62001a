#include "common/activities/ActivityControl.hpp"
#include "common/items/GlobalItemManager.hpp"
#include "common/statistics/GameStatisticsExpansion.hpp"
#include "common/statistics/TimeToRefreshControl.hpp"
#include "engine/base/Guarded.hpp"
#include "engine/time/Clock.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/GameFrameEntry.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include "framework/core/TimeExtend.hpp"
#include "framework/ui/UIModule.hpp"
#include "framework/ui/UpdateManager.hpp"
#include <algorithm>

namespace CommonGameModule::Activity {
namespace {

using ItemModule::GlobalItemManager;
using Statistics = GameStatisticsExpansion;

std::string ClassOf(const BaseUI& screen) { return TypeName(typeid(screen)); }

}

ActivityControl& ActivityControl::I() {
    static ActivityControl& instance = *new ActivityControl;
    return instance;
}

void ActivityControl::Init() {
    GlobalItemManager::Instance().GetCommonItem.Add(this, &ActivityControl::MakeItem);
    GameFrameEntry::disposableActions.Add(this, &ActivityControl::Dispose);
    DataManagerPool::Instance().AddModel(std::make_unique<ActivityManager>());
    manager_ = DataManagerPool::Instance().GetModel<ActivityManager>();
    ActivityConfigMgr::I().ReadConfig({this, &ActivityControl::OnConfigLoaded});
}

void ActivityControl::OnConfigLoaded() {
    MsgDispatcher::AddEventListener(GlobalEventType::OpenUI, {this, &ActivityControl::OnOpenUI});
    MsgDispatcher::AddEventListener(GlobalEventType::CloseUI, {this, &ActivityControl::OnCloseUI});
    MsgDispatcher::AddEventListener(GlobalEventType::ExitGame, {this, &ActivityControl::OnExitGame});
    updateId_ = UpdateManager::AddHandle({this, &ActivityControl::OnUpdate});
    MakeActivities();
    records_.Clear();
    manager_->StartStrategy();
}

// Parents first: a child belongs to each of its parents.
void ActivityControl::MakeActivities() {
    for (bool isChild : {false, true})
        for (const auto& [name, mark, make] : ActivityClasses::All()) {
            int id = mark.ActivityID;
            const PubActivityConfig* row = ActivityConfigMgr::I().activityDic.Find(id);
            if (!row) {
                CLog::Error("配置中不包含活动id", id);
                continue;
            }
            if (row->parentActivityID.empty() == isChild) continue;
            auto activity = Own<ActivityBase>::Adopt(make().release());
            activity->activityId = id;
            if (!isChild && !activities_.Add(id, activity))
                throw Error("Two classes of activity " + std::to_string(id));
            if (!isChild) continue;
            children_[id] = activity;
            for (int parentId : row->parentActivityID)
                if (Own<ActivityBase>* parent = activities_.Find(parentId)) (*parent)->childActivitysDic[id] = activity;
        }
}

void ActivityControl::OnDataLoaded() {
    if (!std::exchange(hasDailyRefresh_, true))
        TimeToRefreshControl::I()->AddRefreshHandle(TimeToRefreshControl::Midnight,
                                                    manager_->data->lastRefreshTimeStamp,
                                                    {this, &ActivityControl::DailyRefresh});
    records_.Clear();
    for (ActivityItemData& record : manager_->data->datas)
        records_[record.id] = std::shared_ptr<ActivityItemData>(manager_->data, &record); // keeps all records alive
    for (int id : activities_.Keys()) {
        Own<ActivityBase> activity = activities_[id];
        for (const PendingWidget& widget : pendingWidgets_.Get(id)) activity->AddWidget(widget.button, widget.text);
        if (const PendingUI* screens = pendingUIs_.Find(id)) {
            activity->noticeUI = screens->notice;
            activity->launchUI = screens->launch;
        }
        Guarded("the activity " + std::to_string(id), [&] { activity->Bind(id); });
    }
    ArrangeButtons();
}

void ActivityControl::ArrangeButtons() {
    OrderedMap<int, std::vector<const PubActivityConfig*>> areas;
    for (const auto& [id, row] : ActivityConfigMgr::I().activityDic)
        if (FindActivity(id) && records_.Has(id)) areas[row.areaID].push_back(&row);
    for (auto& [area, rows] : areas) {
        std::ranges::stable_sort(rows, {}, &PubActivityConfig::btnPriority);
        for (std::size_t place = 0; place < rows.size(); ++place) FindActivity(rows[place]->id)->PlaceButtons(place);
    }
}

void ActivityControl::BindActivity(int id, Ref<Button> button, Ref<Text> text) {
    Ref<ActivityBase> activity = FindActivity(id);
    if (!activity) return pendingWidgets_[id].push_back({button, text});
    activity->AddWidget(button, text);
    ArrangeButtons();
    activity->RefreshWidgets();
}

void ActivityControl::RemoveBindActivity(int id, Ref<Button> button, Ref<Text> text) {
    Ref<ActivityBase> activity = FindActivity(id);
    if (!activity) return;
    std::erase(activity->buttons, button);
    std::erase(activity->texts, text);
}

void ActivityControl::BindPopUI(int id, const std::string& noticeUI, const std::string& launchUI) {
    Ref<ActivityBase> activity = FindActivity(id);
    if (!activity) {
        pendingUIs_[id] = {noticeUI, launchUI};
        return;
    }
    activity->noticeUI = noticeUI;
    activity->launchUI = launchUI;
    if (activity->data && activity->data->state == ActivityState::Launch) activity->QueueLaunchPop();
}

void ActivityControl::RemoveBindPopUI(int id, const std::string& noticeUI, const std::string& launchUI) {
    Ref<ActivityBase> activity = FindActivity(id);
    if (!activity) return;
    if (activity->noticeUI == noticeUI) activity->noticeUI.clear();
    if (activity->launchUI == launchUI) activity->launchUI.clear();
}

Ref<ActivityBase> ActivityControl::FindActivity(int id) const {
    const Own<ActivityBase>* found = activities_.Find(id);
    if (!found) found = children_.Find(id);
    return found ? *found : nullptr;
}

void ActivityControl::LogMissing(int id) { CLog::Error("活动映射中不包含id：", id); }

bool ActivityControl::RegisterCustomActivity(int id, Own<ActivityBase> activity) {
    bool isNew = activities_.Add(id, std::move(activity));
    if (!isNew) CLog::Error("重复注册活动ID:", id);
    return isNew;
}

std::int64_t ActivityControl::firstLoginTime() const {
    return manager_ && manager_->data ? manager_->data->firstLoginDay : 0;
}
std::int64_t ActivityControl::offLineTime() const {
    return manager_ && manager_->data ? manager_->data->offLineTime : 0;
}

void ActivityControl::Queue(PopQueue& queue, PopEvent event) {
    queue.events.push_back(std::move(event));
    std::ranges::stable_sort(queue.events, std::ranges::greater(),
                             [](const PopEvent& each) { return each.config->popPriority; });
}

Ref<BaseUI> ActivityControl::OpenUI(const PopEvent& event) {
    if (event.uiType.empty()) return nullptr;
    std::string name = DottedName(event.uiType);
    std::size_t dot = name.rfind('.');
    return GameFrameEntry::GetModule<UIModule>().Open(name.substr(0, dot), name.substr(dot + 1), event.args);
}

void ActivityControl::Open(PopQueue& queue, std::size_t place) {
    PopEvent event = queue.events[place];
    queue.events.erase(queue.events.begin() + static_cast<std::ptrdiff_t>(place));
    queue.open = OpenUI(event);
}

void ActivityControl::MarkShown(const PopQueue& queue, const PopEvent& event) const {
    if (auto record = GetItemData(event.config->id)) (*record).*queue.shown = true;
}

void ActivityControl::ActivityPopLaunchUI(int moment) {
    if (launches_.events.empty() || launches_.open) return;
    const PopEvent& next = launches_.events.front();
    MarkShown(launches_, next);
    if (next.config->launchPopType == moment) Open(launches_, 0);
}

void ActivityControl::OnOpenUI(const Values& args) {
    auto screen = FirstOf<Ref<BaseUI>>(args);
    if (!screen) return;
    for (PopQueue* queue : {&notices_, &launches_})
        for (const PopEvent& event : queue->events)
            if (event.uiType == ClassOf(*screen)) MarkShown(*queue, event);
}

void ActivityControl::OnCloseUI(const Values& args) {
    auto screen = FirstOf<Ref<BaseUI>>(args);
    if (!screen) return;
    for (PopQueue* queue : {&notices_, &launches_}) {
        std::erase_if(queue->events, [&](const PopEvent& event) { return event.uiType == ClassOf(*screen); });
        if (queue->open == screen) queue->open = nullptr;
    }
}

void ActivityControl::OnUpdate() {
    for (int id : activities_.Keys()) Guarded("Update of an activity", [&] { activities_[id]->UpdateAll(); });
    auto next =
        std::ranges::find(notices_.events, 1, [](const PopEvent& event) { return event.config->noticeAutoPop; });
    if (!notices_.open && next != notices_.events.end()) {
        MarkShown(notices_, *next);
        Open(notices_, static_cast<std::size_t>(next - notices_.events.begin()));
    }
    seconds_ += Time().UnscaledDeltaTime();
    if (seconds_ < 60) return;
    seconds_ -= 60;
    UpdateMinuteStatistics();
}

void ActivityControl::UpdateMinuteStatistics() {
    constexpr std::int64_t Minute = 60'000;
    using enum ActivityState;
    for (const auto& [id, record] : records_) {
        const PubActivityConfig* row = ActivityConfigMgr::I().activityDic.Find(id);
        if (!row) continue; // no longer in the tables
        if (record->state == Notice && record->WarmTimeStamp != 0)
            Statistics::SetEventCount(StatisticsEvent::LaterWarmUpMinute, id,
                                      (Statistics::Now() - record->WarmTimeStamp) / Minute);
        bool waits = record->state == Close || record->state == Notice;
        if (waits && row->launchType == std::vector{StatisticsEvent::Date} && !record->Conditions(Launch).empty())
            Statistics::SetEventCount(StatisticsEvent::BeforeUnlockMinute, id,
                                      (record->Conditions(Launch)[0].value - Statistics::Now()) / Minute);
    }
}

void ActivityControl::DailyRefresh(std::int64_t timestamp) {
    if (!manager_ || !manager_->data) return;
    manager_->data->lastRefreshTimeStamp = timestamp;
    for (const auto& [id, record] : records_)
        if (record->LaunchTimeStamp != 0)
            Statistics::SetEventCount(StatisticsEvent::ActivityLaunchTimes, id,
                                      (Statistics::Now() - record->LaunchTimeStamp) / TimeExtend::Day);
}

Own<ItemBase> ActivityControl::MakeItem(const ItemModule::GameItemConfig& row) {
    auto make = [&](const ActivityBase& activity) {
        auto factory = activity.CreateFactory(row.id);
        return factory ? factory->Produce() : nullptr;
    };
    for (const auto& [id, activity] : activities_) {
        if (Own<ItemBase> item = make(*activity)) return item;
        for (const auto& [childId, child] : activity->childActivitysDic)
            if (Own<ItemBase> item = make(*child)) return item;
    }
    return {};
}

void ActivityControl::OnExitGame(const Values&) {
    GlobalItemManager::Instance().GetCommonItem.Remove(this, &ActivityControl::MakeItem);
}

void ActivityControl::Dispose() {
    GameFrameEntry::disposableActions.Remove(this, &ActivityControl::Dispose);
    for (const auto& [id, activity] : std::exchange(activities_, {}))
        Guarded("the activity " + std::to_string(id), [&] { activity->DisposeAll(); });
    children_.Clear();
    records_.Clear();
    notices_.events.clear();
    launches_.events.clear();
    notices_.open = launches_.open = nullptr;
    UpdateManager::RemoveHandleById(updateId_);
    MsgDispatcher::RemoveEventListener(GlobalEventType::OpenUI, {this, &ActivityControl::OnOpenUI});
    MsgDispatcher::RemoveEventListener(GlobalEventType::CloseUI, {this, &ActivityControl::OnCloseUI});
    MsgDispatcher::RemoveEventListener(GlobalEventType::ExitGame, {this, &ActivityControl::OnExitGame});
    if (std::exchange(hasDailyRefresh_, false))
        TimeToRefreshControl::I()->RemoveRefreshHandle(TimeToRefreshControl::Midnight,
                                                       {this, &ActivityControl::DailyRefresh});
    ActivityConfigMgr::I().Dispose();
}

}

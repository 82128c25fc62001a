#include "common/statistics/GameStatisticsOffNetStrategy.hpp"
#include "common/items/RewardData.hpp"
#include "common/messages/CommonMsgDispatcher.hpp"
#include "common/statistics/GameStatisticsExpansion.hpp"
#include "common/statistics/GameStatisticsManager.hpp"
#include "common/statistics/TimeToRefreshControl.hpp"
#include "engine/data/Json.hpp"
#include "engine/time/Clock.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include "framework/core/TimeHelper.hpp"
#include "framework/storage/GlobalData.hpp"
#include "sdk/device/SDKToolManager.hpp"

namespace GameFramework {
namespace {

using Event = StatisticsEvent;
using Strategy = GameStatisticsOffNetStrategy;
constexpr int RefreshHour = 0;
constexpr std::int64_t Day = 86'400'000;
constexpr const char* ActivityLaunch = "CommonModule_Activity_Lunch";

std::int64_t OnlineTime() { return SDKToolManager::Instance()->GetDurationTimeStatic(); }

void TellChange(int id, const Values& change = {}) {
    CommonMsgDispatcher::SendMessageGetKey(GameStatisticsExpansion::MessageKey(id), change);
}

}

void Strategy::InitData() {
    CommonMsgDispatcher::AddEventListener(ActivityLaunch, {this, &Strategy::OnActivityLaunch});
    using Bus = MsgDispatcher;
    Bus::AddEventListener(GlobalEventType::ShowInterst, {this, &Strategy::OnShowInterst});
    Bus::AddEventListener(GlobalEventType::AdsPlayCallBack, {this, &Strategy::OnAdsPlayed});
    Bus::AddEventListener(ItemModule::ItemConst::Item_Change, {this, &Strategy::OnItemChange});
    Bus::AddEventListener(ItemModule::ItemConst::ItemUI_ProductReset, {this, &Strategy::OnProductReset});
    Bus::AddEventListener(ItemModule::ItemConst::ItemUI_ProductReward, {this, &Strategy::OnProductReward});
    // The start doesn't wait for the account service: a newer copy there comes with the login.
    manager_.UpdataData(false);
}

void Strategy::Release() {
    CommonMsgDispatcher::RemoveEventListener(ActivityLaunch, {this, &Strategy::OnActivityLaunch});
    using Bus = MsgDispatcher;
    Bus::RemoveEventListener(GlobalEventType::ShowInterst, {this, &Strategy::OnShowInterst});
    Bus::RemoveEventListener(GlobalEventType::AdsPlayCallBack, {this, &Strategy::OnAdsPlayed});
    Bus::RemoveEventListener(ItemModule::ItemConst::Item_Change, {this, &Strategy::OnItemChange});
    Bus::RemoveEventListener(ItemModule::ItemConst::ItemUI_ProductReset, {this, &Strategy::OnProductReset});
    Bus::RemoveEventListener(ItemModule::ItemConst::ItemUI_ProductReward, {this, &Strategy::OnProductReward});
    TimeToRefreshControl::I()->RemoveRefreshHandle(RefreshHour, {this, &Strategy::OnDailyRefresh});
}

void Strategy::ReadData(const std::string& json) {
    auto record = manager_.ReadRecord<GameStatisticsJsonData>(json);
    std::int64_t serverTime = 0;
    if (record.firstStartTimeStamp == 0) {
        serverTime = SDKToolManager::Instance()->GetServerTimeByServerTimeZone();
        record.firstStartTimeStamp = TimeToRefreshControl::Now();
    }
    std::int64_t lastRefresh = record.lastRefreshTimeStamp;
    manager_.InstallData(std::move(record));

    if (serverTime > 0) manager_.SetEventCount(Event::Date, serverTime);
    manager_.SetEventCount(Event::AddUpOnlineTime, OnlineTime());
    manager_.AddEventCount(Event::LoginTimes, 1);
    Ref<TimeToRefreshControl> days = TimeToRefreshControl::I();
    days->RemoveRefreshHandle(RefreshHour, {this, &Strategy::OnDailyRefresh});
    days->AddRefreshHandle(RefreshHour, lastRefresh, {this, &Strategy::OnDailyRefresh});
}

void Strategy::OnSave() {
    GameStatisticsJsonData record = manager_.jsonData;
    if (record.firstStartTimeStamp == 0) return; // nothing has arrived yet
    for (const auto& [id, counter] : manager_.eventTable)
        if (counter.count != 0 || !counter.items.empty()) record.datas.push_back(counter);
    manager_.SaveLocalData(ToJson(record));
}

// Outside of releases the clock of the device counts, which developers can set.
std::int64_t Strategy::GetDate() const {
    return GlobalData::IsReleaseVersion() ? TimeToRefreshControl::Now() : TimeHelper::ToTimestampLong(LocalNow());
}

void Strategy::Update() {
    seconds_ += Time().UnscaledDeltaTime();
    if (seconds_ < 1) return;
    seconds_ -= 1;
    TellChange(Event::Date, {1000});
    TellNewDate();
    if (std::int64_t online = OnlineTime(); online != manager_.GetEventCount(Event::AddUpOnlineTime))
        manager_.SetEventCount(Event::AddUpOnlineTime, online);
}

void Strategy::TellNewDate() {
    Date now = TimeHelper::ToDateTime(GetDate());
    Date last = std::exchange(lastDate_, now);
    if (last == Date()) return;
    if (now.Hour() != last.Hour()) TellChange(Event::HourInDaily);
    if (now.DayOfWeek() != last.DayOfWeek()) TellChange(Event::DayInWeekly);
    if (now.Day() != last.Day()) TellChange(Event::DayInMonthly);
}

void Strategy::OnDailyRefresh(std::int64_t refreshTime) {
    manager_.jsonData.lastRefreshTimeStamp = refreshTime;
    manager_.AddEventCount(Event::AddUpLoginDays, 1);
    for (int id : {Event::TodayInsert, Event::TodayAD, Event::TodayItemsConsume, Event::TodayItemsGet,
                   Event::TodayArrChapter, Event::TodayOnlineTime})
        manager_.ResetEventCount(id);
    manager_.SetEventCount(Event::LaunchLoginDays, (GetDate() - manager_.jsonData.firstStartTimeStamp) / Day);
}

// ---- What counts by itself

void Strategy::OnShowInterst(const Values&) {
    manager_.AddEventCount(Event::AddUpInsertTimes, 1);
    manager_.AddEventCount(Event::TodayInsert, 1);
}

void Strategy::OnAdsPlayed(const Values& args) {
    if (!ValueAt<bool>(args, 0)) return;
    manager_.AddEventCount(Event::AddUpADTimes, 1);
    manager_.AddEventCount(Event::TodayAD, 1);
}

void Strategy::OnItemChange(const Values& args) {
    if (args.size() < 2) return;
    int itemId = args[0].ToInt();
    std::int64_t change = args[1].ToInt64();
    if (change < 0)
        manager_.AddEventCount(Event::ItemsConsume, itemId, -change);
    else
        manager_.AddEventCount(Event::ItemsGet, itemId, change);
}

void Strategy::OnProductReset(const Values& args) {
    if (!args.empty()) manager_.SetEventCount(Event::ShopRefreshADTimes, args[0].ToInt(), 0);
}

void Strategy::OnProductReward(const Values& args) {
    if (args.size() >= 3) manager_.AddEventCount(Event::StoreBuyTimes, args[2].ToInt(), args[1].ToInt());
    if (args.size() >= 2) manager_.AddEventCount(Event::BuyShopTimes, args[0].ToInt(), args[1].ToInt());
    OnProductReset(args);
}

void Strategy::OnActivityLaunch(const Values& args) {
    if (!args.empty()) manager_.AddEventCount(Event::ActivityLaunchTimes, args[0].ToInt(), 1);
}

}

#include "common/statistics/GameStatisticsOffNetStrategy.hpp"
#include "common/items/RewardData.hpp"
#include "common/messages/CommonMsgDispatcher.hpp"
#include "common/statistics/GameStatisticsExpansion.hpp"
#include "common/statistics/GameStatisticsManager.hpp"
#include "common/statistics/TimeToRefreshControl.hpp"
#include "engine/data/Json.hpp"
#include "engine/time/Clock.hpp"
#include "framework/core/TimeExtend.hpp"
#include "framework/storage/GlobalData.hpp"
#include "sdk/device/SDKToolManager.hpp"
#include <cmath>

namespace GameFramework {
namespace {

using Counter = StatisticsEvent;
using Strategy = GameStatisticsOffNetStrategy;

std::int64_t OnlineTime() { return SDKToolManager::Instance()->GetDurationTimeStatic(); }

}

void Strategy::InitData() {
    Listen<CommonMsgDispatcher>(CommonMessage::ActivityLaunch, {this, &Strategy::OnActivityLaunch});
    Listen(GlobalEventType::ShowInterst, {this, &Strategy::OnShowInterst});
    Listen(GlobalEventType::AdsPlayCallBack, {this, &Strategy::OnAdsPlayed});
    Listen(ItemModule::ItemConst::Item_Change, {this, &Strategy::OnItemChange});
    Listen(ItemModule::ItemConst::ItemUI_ProductReset, {this, &Strategy::OnProductReset});
    Listen(ItemModule::ItemConst::ItemUI_ProductReward, {this, &Strategy::OnProductReward});
    // The start doesn't wait for the account service: if there is a newer copy there, the login brings it.
    manager_.UpdataData(false);
}

void Strategy::Release() {
    StopListening();
    TimeToRefreshControl::I()->RemoveRefreshHandle(TimeToRefreshControl::Midnight, {this, &Strategy::OnDailyRefresh});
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

    if (serverTime > 0) manager_.SetEventCount(Counter::Date, serverTime);
    manager_.SetEventCount(Counter::AddUpOnlineTime, OnlineTime());
    manager_.AddEventCount(Counter::LoginTimes, 1);
    Ref<TimeToRefreshControl> days = TimeToRefreshControl::I();
    days->RemoveRefreshHandle(TimeToRefreshControl::Midnight, {this, &Strategy::OnDailyRefresh});
    days->AddRefreshHandle(TimeToRefreshControl::Midnight, lastRefresh, {this, &Strategy::OnDailyRefresh});
}

void Strategy::OnSave() {
    GameStatisticsJsonData record = manager_.jsonData;
    if (record.firstStartTimeStamp == 0) return; // nothing has been loaded yet
    // This includes the time in the game, so something is uploaded every few seconds. That also repeats uploads that
    // have failed, and shows whether the account is now in use on another device.
    for (const auto& [id, counter] : manager_.eventTable)
        if (counter.count != 0 || !counter.items.empty()) record.datas.push_back(counter);
    manager_.SaveLocalData(ToJson(record));
}

// Except in releases, this is the device's clock, so that developers can change it.
std::int64_t Strategy::GetDate() const {
    return GlobalData::IsReleaseVersion() ? TimeToRefreshControl::Now() : TimeHelper::ToTimestampLong(LocalNow());
}

void Strategy::Update() {
    seconds_ += Time().UnscaledDeltaTime();
    if (seconds_ < 1) return;
    seconds_ = std::fmod(seconds_, 1.0f); // the game may have been paused overnight
    manager_.TellChange(Counter::Date, {1000});
    TellNewDate();
    if (std::int64_t online = OnlineTime(); online != manager_.GetEventCount(Counter::AddUpOnlineTime))
        manager_.SetEventCount(Counter::AddUpOnlineTime, online);
}

void Strategy::TellNewDate() {
    Date now = TimeHelper::ToDateTime(GetDate());
    Date last = std::exchange(lastDate_, now);
    if (last == Date()) return;
    if (now.Hour() != last.Hour()) manager_.TellChange(Counter::HourInDaily);
    if (now.DayOfWeek() != last.DayOfWeek()) manager_.TellChange(Counter::DayInWeekly);
    if (now.Day() != last.Day()) manager_.TellChange(Counter::DayInMonthly);
}

void Strategy::OnDailyRefresh(std::int64_t refreshTime) {
    manager_.jsonData.lastRefreshTimeStamp = refreshTime;
    manager_.AddEventCount(Counter::AddUpLoginDays, 1);
    for (int id : {Counter::TodayInsert, Counter::TodayAD, Counter::TodayItemsConsume, Counter::TodayItemsGet,
                   Counter::TodayArrChapter, Counter::TodayOnlineTime})
        manager_.ResetEventCount(id);
    manager_.SetEventCount(Counter::LaunchLoginDays,
                           (GetDate() - manager_.jsonData.firstStartTimeStamp) / TimeExtend::Day);
}

// ---- Counted automatically

void Strategy::OnShowInterst(const Values&) {
    manager_.AddEventCount(Counter::AddUpInsertTimes, 1);
    manager_.AddEventCount(Counter::TodayInsert, 1);
}

void Strategy::OnAdsPlayed(const Values& args) {
    if (!ValueAt<bool>(args, 0)) return;
    manager_.AddEventCount(Counter::AddUpADTimes, 1);
    manager_.AddEventCount(Counter::TodayAD, 1);
}

void Strategy::OnItemChange(const Values& args) {
    if (args.size() < 2) return;
    int itemId = args[0].ToInt();
    std::int64_t change = args[1].ToInt64();
    if (change < 0)
        manager_.AddEventCount(Counter::ItemsConsume, itemId, -change);
    else
        manager_.AddEventCount(Counter::ItemsGet, itemId, change);
}

void Strategy::OnProductReset(const Values& args) {
    if (!args.empty()) manager_.SetEventCount(Counter::ShopRefreshADTimes, args[0].ToInt(), 0);
}

void Strategy::OnProductReward(const Values& args) {
    if (args.size() >= 3) manager_.AddEventCount(Counter::StoreBuyTimes, args[2].ToInt(), args[1].ToInt());
    if (args.size() >= 2) manager_.AddEventCount(Counter::BuyShopTimes, args[0].ToInt(), args[1].ToInt());
    OnProductReset(args);
}

void Strategy::OnActivityLaunch(const Values& args) {
    if (!args.empty()) manager_.AddEventCount(Counter::ActivityLaunchTimes, args[0].ToInt(), 1);
}

}

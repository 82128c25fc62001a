#include "common/statistics/GameStatisticsControl.hpp"
#include "common/messages/CommonMsgDispatcher.hpp"
#include "framework/core/GameFrameEntry.hpp"
#include "framework/core/TimeHelper.hpp"
#include "framework/storage/DataManagerPool.hpp"
#include "framework/ui/UpdateManager.hpp"

namespace GameFramework {

using Statistics = GameStatisticsExpansion;

GameStatisticsControl& GameStatisticsControl::I() {
    static GameStatisticsControl& instance = *new GameStatisticsControl;
    return instance;
}

void GameStatisticsControl::OnInit(Action initOver) {
    DataManagerPool& pool = DataManagerPool::Instance();
    manager = pool.GetModel<GameStatisticsManager>();
    if (!manager) {
        pool.AddModel(std::make_unique<GameStatisticsManager>());
        manager = pool.GetModel<GameStatisticsManager>();
    }
    RegisterValueFuncs();
    updateId_ = UpdateManager::AddHandle({this, &GameStatisticsControl::OnUpdate});
    GameFrameEntry::disposableActions.Add(this, &GameStatisticsControl::Dispose);
    manager->InitStrategy(std::move(initOver));
}

void GameStatisticsControl::OnUpdate() {
    if (manager && manager->strategy) manager->strategy->Update();
}

void GameStatisticsControl::Dispose() {
    valueFuncs.Clear();
    UpdateManager::RemoveHandleById(updateId_);
    GameFrameEntry::disposableActions.Remove(this, &GameStatisticsControl::Dispose);
    CommonMsgDispatcher::Clear();
}

void GameStatisticsControl::RegisterValueFuncs() {
    using Event = StatisticsEvent;
    for (int id : {Event::Chapter, Event::Lv, Event::AddUpLoginDays, Event::LaunchLoginDays, Event::AddUpOnlineTime,
                   Event::AddUpRecharge, Event::AddUpADTimes, Event::AddUpInsertTimes, Event::LoginTimes})
        Statistics::RegisteredValueFunc(id, [id](const Values&) { return Statistics::EventCount(id); });
    for (int id : {Event::ItemsGet, Event::ItemsConsume, Event::LaterWarmUpMinute, Event::BeforeUnlockMinute})
        Statistics::RegisteredValueFunc(id, [id](const Values& args) {
            return args.empty() ? 0 : Statistics::EventCount(id, args[0].ToInt());
        });

    auto date = [this] { return manager && manager->strategy ? manager->strategy->GetDate() : 0; };
    auto now = [=] { return TimeHelper::ToDateTime(date()); };
    Statistics::RegisteredValueFunc(Event::Date, [=](const Values&) { return date(); });
    Statistics::RegisteredValueFunc(Event::HourInDaily, [=](const Values&) { return now().Hour(); });
    Statistics::RegisteredValueFunc(Event::DayInWeekly, [=](const Values&) { return now().DayOfWeek(); });
    Statistics::RegisteredValueFunc(Event::DayInMonthly, [=](const Values&) { return now().Day(); });
}

}

#include "game/home/tasks/ActivityAchievementTaskControl.hpp"
#include "common/messages/CommonMsgDispatcher.hpp"
#include "common/statistics/GameStatisticsExpansion.hpp"
#include "framework/storage/GlobalData.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/GlobalEventType.hpp"
#include "game/base/goods/GoodsType.hpp"
#include "game/base/save/CommanderData.hpp"
#include "game/base/tables/rows/CommanderRows.hpp"
#include "game/battle/level/LevelControl.hpp"
#include "game/battle/upgrades/UpgradeControl.hpp"
#include "game/home/Proj_tavriStartUI.hpp"
#include "game/home/UIControl.hpp"
#include "game/home/account/MorluControl.hpp"
#include "game/home/arena/ArenaControl.hpp"

namespace Proj_vekt {
namespace {

using namespace CommonGameModule;
using Statistics = GameStatisticsExpansion;
using Control = ActivityAchievementTaskControl;

// Conditions that the tables can use besides counters. The value is 1 if they are met.
constexpr int UpgradesOff = 90001, UpgradesOn = 90002, HasVideos = 90003;
constexpr int WithoutUpgrades = 10; // a task's id

// Tasks can also be completed, and their day can end, on the home screen.
constexpr std::string_view RewardChanges[] = {Task::GlobalEventType::CommonModule_RefreshTaskList,
                                              Task::GlobalEventType::CommonModule_ExtRefresh,
                                              Achievement::GlobalEventType::CommonModule_Achievement_RefreshList};

const MineStatisticsEventConfig& Events() { return GameModule::Config().mineStatisticsEventConfig; }

}

void Control::OnInit() {
    Statistics::RegisteredValueFunc(
        UpgradesOff, [](const Values&) -> std::int64_t { return UpgradeControl::I().ActiveUpdate ? 0 : 1; });
    Statistics::RegisteredValueFunc(
        UpgradesOn, [](const Values&) -> std::int64_t { return UpgradeControl::I().ActiveUpdate ? 1 : 0; });
    Statistics::RegisteredValueFunc(
        HasVideos, [](const Values&) -> std::int64_t { return GlobalData::ActiveVideoBtn() ? 1 : 0; });
}

void Control::OnLateInit() {
    Listen(GlobalEventType::AdsPlayCallBack, {this, &Control::OnAdsPlayCallBack});
    Listen(GlobalEventType::LoadStartingUI, {this, &Control::RefreshData});
    Listen(GlobalEventType::ToolChange, {this, &Control::OnToolChange});
    for (std::string_view change : RewardChanges)
        Listen<CommonMsgDispatcher>(change, {this, &Control::OnRewardsChange});
    InitEventBaseData();
}

Ref<Task::ChildTaskActivity> Control::DailyAct() const {
    return CommonGameModule::Activity::ActivityControl::I().GetActivity<Task::ChildTaskActivity>(DailyList);
}

Ref<Achievement::AchievementActivity> Control::AchiAct() const {
    return CommonGameModule::Activity::ActivityControl::I().GetActivity<Achievement::AchievementActivity>(
        CommonGameModule::Activity::ActivityID::Achievement);
}

void Control::InitEventBaseData() const {
    const Ref<LocalDataManager> save = GameModule::LocalData();
    Statistics::SetEventCount(StatisticsEvent::Chapter, LevelControl::I().RealCurLevel());
    Statistics::SetEventCount(Events().MoveToXLevel, LevelControl::I().CurLevel());
    CountSkins();
    for (const auto& [id, row] : GameModule::Config().dicCommander) {
        const CommanderData* commander = save->GetCommanderData(id);
        Statistics::SetEventCount(Events().CommanderUpgrade, id,
                                  commander && commander->isUnlock ? commander->curLevel : 0);
    }
    for (TroopLine line : {TroopLine::Normal, TroopLine::Attack, TroopLine::Defense})
        Statistics::SetEventCount(Events().UpTower, static_cast<int>(line), UpgradeControl::I().LevelOf(line));
    Statistics::SetEventCount(Events().ArenaRank, ArenaControl::I().RankWithTask());
}

void Control::CountSkins() const {
    const Ref<LocalDataManager> save = GameModule::LocalData();
    Statistics::SetEventCount(Events().HaveSkinNum, std::ssize(save->GetLockPlayerSkin(true, false)));
    Statistics::SetEventCount(Events().HaveSceneNum, std::ssize(save->GetLockSceneMap(true, false)));
}

void Control::InitMorluEventCount() const {
    MorluControl& secondGame = MorluControl::I();
    Statistics::SetEventCount(Events().MorluLevelID, secondGame.MorluLevelId() - 1);
    Statistics::AddEventCount(StatisticsEvent::AddUpADTimes, secondGame.AdsPlayCountOffset());
    secondGame.ResetAdsPlayCountOffset();
    if (std::exchange(secondGame.manager()->FinishedOnce, false))
        Statistics::AddEventCount(Events().MegicFinishOnce, 1);
}

void Control::RefreshData(const Values&) {
    const bool isOpen = LevelControl::I().CurLevel() >= FirstLevel;
    if (Ref<Task::ChildTaskActivity> daily = DailyAct(); !isOpen && daily && daily->taskData)
        for (Task::TaskItemData& task : daily->taskData->tasks)
            for (Task::Condition& condition : task.conditions) condition.value = 0;
    if (isOpen) SetRedDot();
    if (Ref<UI::MainMenu::Proj_tavriStartUI> home = UIControl::I().StartUI()) home->TaskInEntranceNode(0, isOpen);
    Statistics::SetEventCount(StatisticsEvent::Chapter, LevelControl::I().RealCurLevel());
    Statistics::SetEventCount(Events().ArenaRank, ArenaControl::I().RankWithTask());
    CountSkins(); // a level may have given one
}

// The first purchase can give skins on the home screen.
void Control::OnToolChange(const Values& args) {
    const GoodsType type = ToolExtension::GetGoodsType(args.empty() ? 0 : args[0].ToInt());
    if (type == GoodsType::SoldierSkin || type == GoodsType::SceneSkin) CountSkins();
}

void Control::OnAdsPlayCallBack(const Values& args) {
    if (ValueAt<bool>(args, 0)) Statistics::AddEventCount(Events().DailyWatchAds, 1);
}

bool Control::IsOffered(const Task::TaskItemData& task) {
    if (task.id == WithoutUpgrades) return !UpgradeControl::I().ActiveUpdate;
    return GlobalData::ActiveVideoBtn() || task.CanComplete() ||
           std::ranges::find(task.conditions, Events().DailyWatchAds, &Task::Condition::key) == task.conditions.end();
}

bool Control::IsDailyCanComplete() const {
    const Ref<Task::ChildTaskActivity> daily = DailyAct();
    if (!daily || !daily->taskData) return false;
    const Task::Ext& ext = daily->taskData->ext;
    return std::ranges::any_of(daily->taskData->tasks,
                               [](const Task::TaskItemData& task) { return task.CanComplete() && IsOffered(task); }) ||
           std::ranges::any_of(ext.GetLivenessItems(), [&](const Task::LivenessItemData& present) {
               return present.state == 0 && ext.livenessValue >= present.livenessValue;
           });
}

bool Control::IsAchiCanComplete() const {
    const Ref<Achievement::AchievementActivity> achievements = AchiAct();
    return achievements &&
           std::ranges::any_of(achievements->achievements(), [](const Achievement::AchievementItemData& item) {
               return item.CanComplete() && item.IsOffered();
           });
}

void Control::SetRedDot() const {
    if (Ref<UI::MainMenu::Proj_tavriStartUI> home = UIControl::I().StartUI())
        home->TaskInEntranceNode(1, IsAchiCanComplete() || IsDailyCanComplete());
}

}

#include "tools/month/Progress.hpp"
#include "common/tasks/TaskMgr.hpp"
#include "common/tasks/achievements/AchievementMgr.hpp"
#include "engine/base/Text.hpp"
#include "framework/core/GameStartEntry.hpp"
#include "framework/storage/AppSetting.hpp"
#include "game/battle/level/LevelControl.hpp"
#include "game/home/activities/challenge/DailyChallengeManager.hpp"
#include "game/home/activities/festival/FestActManager.hpp"
#include "game/home/activities/questionnaire/QuestionnaireControl.hpp"
#include "game/home/activities/wheel/LuckyWhellManager.hpp"
#include "game/home/arena/ArenaManager.hpp"
#include "modes/fight/FightManager.hpp"
#include "modes/level/LevelManager.hpp"
#include "modes/rounds/GameStateControl.hpp"
#include "modes/skins/SkinManager.hpp"
#include <bit>

using namespace engine;
using GameFramework::DataManagerPool;

namespace {

template<class T>
Ref<T> Saved() {
    return DataManagerPool::Instance().GetModel<T>();
}

Proj_vekt::LocalData& MainData() { return Saved<Proj_vekt::LocalDataManager>()->localData; }

std::string MainBooks() {
    using namespace Proj_vekt;
    const LocalData& data = MainData();
    std::string books =
        Format("main level {0} gold {1} diamonds {2} bank {3} towers {4} {5} {6}", data.LevelID, data.goldNum,
               data.diamondsNum, data.bankNum, data.level_normal, data.level_attack, data.level_defense);
    auto add = [&](auto... parts) { ((books += " " + Value(parts).ToText()), ...); };
    for (const ToolCount& tool : data.toolCounts)
        if (tool.count) add(tool.id, tool.count);
    add("skins");
    for (const PlayerSkinData& skin : data.list_playerskin)
        if (skin.isUnlock) add(skin.skinId);
    add("orders");
    for (const std::string& order : data.DeliveredOrders) add(order);
    add("festival", Saved<FestActManager>()->data.rewardId, Saved<FestActManager>()->data.limetSkinStatus);
    add("challenge", Saved<DailyChallengeManager>()->Data.lastPassIndex);
    add("survey", Saved<QuestionnaireManager>()->data.HasQuestionnair);
    add("wheel", Saved<LuckyWhellManager>()->LastFreeSpinTime());
    add("arena", Saved<ArenaManager>()->arenaData.yesterdaysRanking);
    for (const auto& [id, list] : Saved<CommonGameModule::Task::TaskMgr>()->childTaskDatas) {
        add("tasks", id, list->ext.livenessAward);
        for (const auto& task : list->tasks)
            if (task.state) add(task.uid);
    }
    add("paid", PaidTasks());
    return books;
}

}

RunningGame WhoRuns() {
    if (!GameFramework::GameStartEntry::EnterGame) return RunningGame::None;
    return GameFramework::AppSetting::ReruRizaName() == "Proj_morlu" ? RunningGame::Second : RunningGame::Main;
}

bool IsHome() {
    return WhoRuns() == RunningGame::Main &&
           Proj_vekt::LevelControl::I().CurPlayState == Proj_vekt::Constant::PlayStateEnum::StartUI;
}

std::string Stage() {
    switch (WhoRuns()) {
    case RunningGame::Main:
        return "main " + std::to_string(static_cast<int>(Proj_vekt::LevelControl::I().CurPlayState));
    case RunningGame::Second:
        return "second " + std::to_string(static_cast<int>(Proj_morlu::GameState::GameStateControl::I().gameState));
    default: return "start";
    }
}

Amounts CurrentAmounts() {
    if (WhoRuns() == RunningGame::Second) return {{0, Saved<Proj_morlu::LevelManager>()->saveData.gold}};
    if (WhoRuns() != RunningGame::Main) return {};
    const Proj_vekt::LocalData& data = MainData();
    Amounts amounts{{1001, data.goldNum}, {1002, data.diamondsNum}, {0, data.bankNum}};
    for (const Proj_vekt::ToolCount& tool : data.toolCounts) amounts[tool.id] = tool.count;
    return amounts;
}

int PaidTasks() {
    if (WhoRuns() != RunningGame::Main) return 0;
    int paid = 0;
    for (const auto& [id, list] : Saved<CommonGameModule::Task::TaskMgr>()->childTaskDatas) {
        paid += std::popcount(static_cast<unsigned>(list->ext.livenessAward));
        for (const auto& task : list->tasks) paid += task.state;
    }
    const auto& achievements = Saved<CommonGameModule::Achievement::AchievementMgr>()->strategy->moduleData;
    paid += std::popcount(static_cast<std::uint64_t>(achievements.ext.statePts));
    for (const auto& each : achievements.datas) paid += each.state;
    return paid;
}

std::map<std::string, std::int64_t> DailyRewards() {
    using namespace Proj_vekt;
    if (WhoRuns() != RunningGame::Main) return {};
    std::map<std::string, std::int64_t> rewards{
        {"present of the festival", Saved<FestActManager>()->data.rewardId},
        {"reward of the arena", Saved<ArenaManager>()->arenaData.yesterdaysRanking < 0}};
    auto addBits = [&](const char* name, int bits) {
        for (int i = 0; i < 8; ++i) rewards[name + std::to_string(i)] = bits >> i & 1;
    };
    addBits("reward of challenge ", Saved<DailyChallengeManager>()->Data.awardState);
    for (const auto& [id, list] : Saved<CommonGameModule::Task::TaskMgr>()->childTaskDatas)
        addBits("present for tasks ", list->ext.livenessAward);
    return rewards;
}

std::string Wealth() {
    if (WhoRuns() == RunningGame::Second) {
        const Proj_morlu::LevelData& data = Saved<Proj_morlu::LevelManager>()->saveData;
        return Format("second game's level {0}  gold {1}", data.levelId, data.gold);
    }
    if (WhoRuns() != RunningGame::Main) return "not started";
    const Proj_vekt::LocalData& data = MainData();
    return Format("level {0}  gold {1}  diamonds {2}", data.LevelID, data.goldNum, data.diamondsNum);
}

std::string Books() {
    if (WhoRuns() == RunningGame::Main) return MainBooks();
    const Proj_morlu::LevelData& data = Saved<Proj_morlu::LevelManager>()->saveData;
    // Without the gold: leaving a round pays out what is still in the air.
    std::string books = Format("second level {0} videos {1} creatures", data.levelId, data.adsPlayCount);
    for (const auto& creature : Saved<Proj_morlu::Fight::FightManager>()->CharacterGridDatas())
        books += " " + std::to_string(creature.characterId);
    for (int id : data.BagCharacterIds) books += " " + std::to_string(id);
    for (int id : Saved<Proj_morlu::Skin::SkinManager>()->skinData.areUnlockedSkin) books += " " + std::to_string(id);
    return books;
}

#pragma once
#include "common/tasks/TaskData.hpp"

// What the player has achieved for good. See AchievementActivity.
namespace CommonGameModule::Achievement {
using namespace Activity;
using Task::PageItem, Task::RewardBtnState;

// Messages on CommonMsgDispatcher.
struct GlobalEventType {
    // All achievements, sorted: std::vector<AchievementItemData>.
    static constexpr std::string_view CommonModule_Achievement_RefreshList = "CommonModule_Achievement_RefreshList";
    // Sent as well, for each type that has changed: int.
    static constexpr std::string_view CommonModule_Achievement_RefreshTypeList =
        "CommonModule_Achievement_RefreshTypeList";
    static constexpr std::string_view CommonModule_Achievement_RefreshExt =
        "CommonModule_Achievement_RefreshExt"; // Ext
    // The player has got points: int.
    static constexpr std::string_view CommonModule_Achievement_PointAdd = "CommonModule_Achievement_PointAdd";
};

// One level of an achievement.
struct AchievementItemData : ISelectData {
    int id = 0;
    std::int64_t progress = 0;
    int state = 0;         // 1: the reward is taken
    std::int64_t time = 0; // when it was taken, see TimeHelper

    const PubAchievementConfig* Config() const { return ActivityConfigMgr::I().GetAchievementConfig(id); }
    bool CanComplete() const { return state == 0 && progress >= Config()->number; }
    RewardBtnState BtnState() const;
    std::string GetDes() const;
    std::vector<ItemModule::RewardData> GetRewards() const { return Task::RewardsOf(Config()->rewards); }
    // Whether the statistics have exactly the values that the row asks for.
    bool IsOffered() const;
    // The order in lists: waiting rewards first, then open levels, then finished ones.
    std::pair<int, int> Order() const { return {state != 0 ? 2 : CanComplete() ? 0 : 1, id}; }
};
BOOST_DESCRIBE_STRUCT(AchievementItemData, (), (id, progress, state, time))

struct Ext {
    std::int64_t statePts = 0; // bit i: the reward of stage i is taken
    int accPts = 0;
};
BOOST_DESCRIBE_STRUCT(Ext, (), (statePts, accPts))

// A reward for this many points.
struct AccAchievementItemData {
    int index = 0, acc = 0;
    bool state = false; // taken
    bool CanComplete = false;

    // Sorts like AchievementItemData::Order.
    std::pair<int, int> Order() const { return {state ? 2 : CanComplete ? 0 : 1, acc}; }
};

struct AchievementData {
    Ext ext;
    std::vector<AchievementItemData> datas;
};
BOOST_DESCRIBE_STRUCT(AchievementData, (), (ext, datas))

// What is saved. Progress comes from the statistics.
struct AchievementSaveData {
    Ext ext;
    std::vector<int> ids; // levels whose rewards are taken
    std::vector<std::int64_t> times;
};
BOOST_DESCRIBE_STRUCT(AchievementSaveData, (), (ext, ids, times))

}

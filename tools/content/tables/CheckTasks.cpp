#include "tools/content/tables/CheckTasks.hpp"
#include "common/activities/TaskRows.hpp"
#include "common/statistics/StatisticsEvent.hpp"
#include "engine/base/Text.hpp"
#include "game/base/tables/rows/GoodsRows.hpp"
#include "game/base/tables/rows/SettingRows.hpp"
#include "tools/content/tables/TableRows.hpp"
#include <algorithm>
#include <set>

namespace content {
namespace {

using namespace CommonGameModule::Activity;
using Lists = std::vector<GameFramework::ListArrayInt>;
constexpr int FirstComputed = 90001, LastComputed = 90003; // see ActivityAchievementTaskControl

class TaskChecker {
public:
    TaskChecker(const fs::path& root, std::vector<Problem>& problems) : root_(root), problems_(problems) {
        for (const auto& item : TableRows<Proj_vekt::GameItemConfig>(root)) {
            goods_.insert(item.id);
            if (item.type1 == 2 && item.type2 == 3) points_.insert(item.id); // see TaskFactory
        }
        const fs::path events = TableFile(root, "MineStatisticsEventConfig");
        if (!fs::exists(events)) return;
        const auto ids = engine::Json::Parse(engine::ReadFile(events.string()));
        for (const engine::Field& event : engine::TypeOf<Proj_vekt::MineStatisticsEventConfig>().fields)
            if (!event.name.starts_with("UseSkill")) // UseProp counts them
                counted_.insert(static_cast<int>(ids[event.name].ToInt()));
    }

    void Run() {
        const auto tasks = TableRows<PubTaskConfig>(root_);
        for (const PubTaskConfig& task : tasks) {
            table_ = "PubTaskConfig";
            id_ = task.id;
            if (task.conditionParams.empty()) Fail("has no condition");
            for (const auto& [numbers] : task.conditionParams) {
                if (numbers.size() < 2 || numbers.back() <= 0)
                    Fail("has a condition without a number to reach");
                else
                    CheckCounter(numbers[0]);
            }
            CheckRewards(task.rewards);
            int points = 0;
            for (const auto& [numbers] : task.rewards)
                if (numbers.size() == 2 && points_.contains(numbers[0])) points += numbers[1];
            if (task.liveness != points)
                Fail(engine::Format("shows {0} points, but {1} are among its rewards", task.liveness, points));
        }
        for (const PubTaskGroupConfig& group : TableRows<PubTaskGroupConfig>(root_)) {
            table_ = "PubTaskGroupConfig";
            id_ = group.Id;
            if (std::ranges::count(tasks, group.taskGroupId, &PubTaskConfig::taskGroupId) < group.taskGroupCount)
                Fail("draws more tasks than there are");
        }
        for (const PubdailyLivenessConfig& present : TableRows<PubdailyLivenessConfig>(root_)) {
            table_ = "PubdailyLivenessConfig";
            id_ = present.id;
            CheckRewards(present.rewards);
        }
        for (const PubAchievementConfig& level : TableRows<PubAchievementConfig>(root_)) {
            table_ = "PubAchievementConfig";
            id_ = level.id;
            CheckCounter(level.contentType);
            for (const auto& [numbers] : level.showCondition) {
                if (numbers.size() != 2)
                    Fail("is shown on a condition that is not a counter and its number");
                else if (numbers[0] < FirstComputed || numbers[0] > LastComputed)
                    CheckCounter(numbers[0]);
            }
            CheckRewards(level.rewards);
        }
    }

private:
    void Fail(const std::string& text) {
        problems_.push_back({TableFile(root_, table_), 0, std::to_string(id_) + " " + text});
    }
    void CheckCounter(int statistic) {
        using Event = GameFramework::StatisticsEvent;
        if (statistic != Event::Chapter && statistic != Event::AddUpADTimes && !counted_.contains(statistic))
            Fail("counts " + std::to_string(statistic) + ", which MineStatisticsEventConfig doesn't have");
    }
    void CheckRewards(const Lists& rewards) {
        if (rewards.empty()) Fail("has no reward");
        for (const auto& [numbers] : rewards)
            if (numbers.size() != 2 || !goods_.contains(numbers[0]) || numbers[1] <= 0)
                Fail("has a reward that is no item of GameItemConfig with its number");
    }

    const fs::path& root_;
    std::vector<Problem>& problems_;
    std::set<int> goods_, points_, counted_;
    std::string table_;
    int id_ = 0;
};

}

void CheckTasks(const fs::path& root, std::vector<Problem>& problems) { TaskChecker(root, problems).Run(); }

}

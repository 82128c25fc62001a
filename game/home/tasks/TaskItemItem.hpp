#pragma once
#include "framework/ui/BaseItem.hpp"
#include "framework/ui/Lang.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt::Activity {

enum class TaskType { DailyTask, Achievement };
BOOST_DESCRIBE_ENUM(TaskType, DailyTask, Achievement)

struct TaskItemItemData {
    std::int64_t uid = 0; // the task's uid; for an achievement, its id
    int id = 0;
    Lang dis;
    std::int64_t prog = 0, number = 0;
    bool canComplete = false;
    int contentType = 0, content = 0; // what is counted, and for which commander or skill
    int liveness = 0;
    int rewardId = 0, rewardCount = 0;
};

// Makes gold and diamonds fly to the top of the screen, and opens a window for anything else. The player already has
// the reward.
void ShowTaskReward(int goodsId, int count, Vec3 from);

// A task or an achievement: description, progress and reward. The list it belongs to gives the reward.
class TaskItemItem : public BaseItem {
public:
    using Claim = Callback<void(Ref<TaskItemItem>)>;
    void SetData(TaskType type, Claim claim);
    void Show(const TaskItemItemData& data);
    const TaskItemItemData& Data() const { return data_; }
    // Animates the reward to the player and the row off the list.
    void PlayClaim(Action done);

private:
    void InitializeComponent() override;
    void OnGotoClick() { claim_(this); }
    std::string Title() const;
    void ShowIcon();

    TaskItemItemData data_;
    TaskType type_ = TaskType::DailyTask;
    Claim claim_;
};

}

#pragma once
#include "game/home/tasks/TaskItemItem.hpp"
#include <map>

namespace Proj_vekt::UI::MainMenu {

// The list on one tab of the task panel. It stays up to date, but waits while a claimed row moves out, so that nothing
// jumps.
class TaskSubUI : public Counted, public Listener {
public:
    // Copies of the row are added to the parent. The text is shown when there are none.
    struct Nodes {
        Ref<SceneObject> row, parent, emptyTip;
    };
    virtual void Open(Nodes nodes);

protected:
    explicit TaskSubUI(Activity::TaskType type) : type_(type) {}
    void Refresh();
    // In display order.
    virtual std::vector<Activity::TaskItemItemData> Rows() const = 0;
    // Gives the player the reward, unless they already have it.
    virtual void Pay(const Activity::TaskItemItemData& row) = 0;

private:
    void OnClaim(Ref<Activity::TaskItemItem> row);
    void OnClaimed();

    Activity::TaskType type_;
    Nodes nodes_;
    std::map<std::int64_t, Own<Activity::TaskItemItem>> rows_; // by uid
    int leaving_ = 0;
};

}

#pragma once
#include "game/home/tasks/TaskItemItem.hpp"
#include <map>

namespace Proj_vekt::UI::MainMenu {

// The list of one tab of the task panel. Its rows follow what is true; while one of them goes away with its reward they
// wait, so that nothing jumps.
class TaskSubUI : public Counted, public Listener {
public:
    // Copies of the row go below the parent; the text is seen when there are none.
    struct Nodes {
        Ref<SceneObject> row, parent, emptyTip;
    };
    virtual void Open(Nodes nodes);

protected:
    explicit TaskSubUI(Activity::TaskType type) : type_(type) {}
    void Refresh();
    // In the order in which they are shown.
    virtual std::vector<Activity::TaskItemItemData> Rows() const = 0;
    // Gives the player the reward, unless it was given before.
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

#pragma once
#include "game/home/tasks/TaskSubUI.hpp"

namespace Proj_vekt::UI::MainMenu {

// The achievements: for each type, the level the player is at.
class AchiTaskSubUI : public TaskSubUI {
public:
    // `changed` is called whenever an achievement may have been reached or claimed.
    explicit AchiTaskSubUI(Action changed);

private:
    std::vector<Activity::TaskItemItemData> Rows() const override;
    void Pay(const Activity::TaskItemItemData& row) override;
    void OnAchievementListRefresh(const Values& args);

    Action changed_;
};

}

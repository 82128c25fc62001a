#pragma once
#include "game/home/tasks/TaskSubUI.hpp"

namespace Proj_vekt::UI::MainMenu {

// The achievements: of each type the level that the player is at.
class AchiTaskSubUI : public TaskSubUI {
public:
    // `changed` comes whenever one may have been reached or taken.
    explicit AchiTaskSubUI(Action changed);

private:
    std::vector<Activity::TaskItemItemData> Rows() const override;
    void Pay(const Activity::TaskItemItemData& row) override;
    void OnAchievementListRefresh(const Values& args);

    Action changed_;
};

}

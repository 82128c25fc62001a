#include "game/home/tasks/AchiTaskSubUI.hpp"
#include "common/messages/CommonMsgDispatcher.hpp"
#include "game/home/tasks/ActivityAchievementTaskControl.hpp"

namespace Proj_vekt::UI::MainMenu {
namespace {

using namespace CommonGameModule;
using Achievement::AchievementItemData;
using Activity::TaskItemItemData;
using Bridge = ActivityAchievementTaskControl;
constexpr auto ListMessage = Achievement::GlobalEventType::CommonModule_Achievement_RefreshList;

}

AchiTaskSubUI::AchiTaskSubUI(Action changed)
    : TaskSubUI(Activity::TaskType::Achievement), changed_(std::move(changed)) {
    Listen<CommonMsgDispatcher>(ListMessage, {this, &AchiTaskSubUI::OnAchievementListRefresh});
}

void AchiTaskSubUI::OnAchievementListRefresh(const Values&) {
    Refresh();
    changed_();
}

void AchiTaskSubUI::Pay(const TaskItemItemData& row) { Bridge::I().AchiAct()->GetAchievementReward(row.id); }

std::vector<TaskItemItemData> AchiTaskSubUI::Rows() const {
    std::vector<AchievementItemData> levels;
    const Ref<Achievement::AchievementActivity> achievements = Bridge::I().AchiAct();
    if (!achievements) return {};
    for (const auto& [type, chains] : CommonGameModule::Activity::ActivityConfigMgr::I().type_PropAchievementDic) {
        const std::vector<AchievementItemData> ofType = achievements->GetAchievementsListByType(type);
        auto next = std::ranges::find(ofType, 0, &AchievementItemData::state);
        if (next != ofType.end() && next->IsOffered()) levels.push_back(*next);
    }
    std::ranges::sort(levels, {}, &AchievementItemData::Order);

    std::vector<TaskItemItemData> rows;
    for (const AchievementItemData& level : levels) {
        const auto& config = *level.Config();
        TaskItemItemData& row = rows.emplace_back(TaskItemItemData{.uid = level.id, .id = level.id, .dis = config.des});
        row.prog = level.progress;
        row.number = config.number;
        row.canComplete = level.CanComplete();
        row.contentType = config.contentType;
        row.content = config.content;
        if (!config.rewards.empty()) {
            row.rewardId = config.rewards[0].datas.at(0);
            row.rewardCount = config.rewards[0].datas.at(1);
        }
    }
    return rows;
}

}

#include "common/tasks/achievements/AchievementConfigMgr.hpp"
#include "framework/storage/ConfigRead.hpp"

namespace CommonGameModule::Achievement {

void AchievementConfigMgr::OnInit(Action done) {
    ActivityConfigMgr& tables = ActivityConfigMgr::I();
    ConfigRead::ReloadConfig(tables.dicAchievement);
    ConfigRead::ReloadConfig(tables.dicAchievementAcc);
    for (const auto& [id, row] : tables.dicAchievement)
        tables.type_PropAchievementDic[row.type][{row.contentType, row.content}].push_back(row);
    for (auto& [type, chains] : tables.type_PropAchievementDic)
        for (auto& [key, chain] : chains) std::ranges::stable_sort(chain, {}, &PubAchievementConfig::priority);
    for (const auto& [id, row] : tables.dicAchievementAcc) tables.achievementAccList.push_back(row);
    done();
}

void AchievementConfigMgr::OnDispose() {
    ActivityConfigMgr& tables = ActivityConfigMgr::I();
    tables.dicAchievement.Clear();
    tables.dicAchievementAcc.Clear();
    tables.type_PropAchievementDic.Clear();
    tables.achievementAccList.clear();
}

}

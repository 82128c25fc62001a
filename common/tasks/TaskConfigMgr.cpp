#include "common/tasks/TaskConfigMgr.hpp"
#include "framework/storage/ConfigRead.hpp"

namespace CommonGameModule::Task {

void TaskConfigMgr::OnInit(Action done) {
    ActivityConfigMgr& tables = ActivityConfigMgr::I();
    ConfigRead::ReloadConfig(tables.taskDic);
    ConfigRead::ReloadConfig(tables.dailyLivenessDic);
    ConfigRead::ReloadConfig(tables.taskGroupDic);
    ConfigRead::ReloadConfig(tables.taskActivityDic);
    for (const auto& [id, row] : tables.dailyLivenessDic) tables.dailyLivenessList.push_back(row);
    tables.BuildTaskGroupsByActivity();
    tables.BuildLivenessByActivity();
    tables.BuildTasksByGroup();
    done();
}

void TaskConfigMgr::OnDispose() {
    ActivityConfigMgr& tables = ActivityConfigMgr::I();
    tables.taskActivityDic.Clear();
    tables.taskGroupDic.Clear();
    tables.taskDic.Clear();
    tables.dailyLivenessDic.Clear();
    tables.dailyLivenessList.clear();
    tables.taskGroupsByActivity.Clear();
    tables.activityID_livenessDic.Clear();
    tables.tasksByGroup.Clear();
}

}

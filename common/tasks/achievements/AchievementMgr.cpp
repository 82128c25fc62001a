#include "common/tasks/achievements/AchievementMgr.hpp"
#include "common/messages/CommonMsgDispatcher.hpp"
#include "common/tasks/achievements/AchievementOffStrategy.hpp"
#include "framework/storage/GlobalData.hpp"

namespace CommonGameModule::Achievement {

void AchievementMgr::OnInit() {
    if (!GlobalData::UseGameCollectionNetVersion) strategy = std::make_unique<AchievementOffStrategy>();
}

void AchievementMgr::InitStrategy() {
    if (strategy) strategy->InitData({this, &AchievementMgr::OnAchievementDataUpdated}, activityID());
}

void AchievementMgr::OnSave() {
    if (strategy) strategy->SaveModuleData();
}

void AchievementMgr::OnRelease() {
    if (strategy) strategy->Release();
}

void AchievementMgr::UpdateDataCallBack(const std::string& json) {
    if (strategy) strategy->ReadData(json);
}

void AchievementMgr::OnAchievementDataUpdated(const AchievementData& data) {
    strategy->RefreshAllList();
    for (const auto& [type, chains] : ActivityConfigMgr::I().type_PropAchievementDic)
        CommonMsgDispatcher::SendMessage(GlobalEventType::CommonModule_Achievement_RefreshTypeList, {type});
    CommonMsgDispatcher::SendMessage(GlobalEventType::CommonModule_Achievement_RefreshExt, {data.ext});
}

}

#include "sdk/permissions/PermissionMgr.hpp"
#include "engine/base/Text.hpp"
#include "framework/core/CLog.hpp"
#include "sdk/device/AppInfoManager.hpp"

namespace GameFramework {

using LogTAG::SDK;

void PermissionMgr::DefineRequestPermission(PermissionType type) {
    if (flows_.Has(type)) return CLog::Log(SDK, Format("权限申请错误---重复的权限申请=[{0}]", type));
    if (type == PermissionType::Push) flows_.Add(type, std::make_shared<PushPermissionFlow>());
    if (type == PermissionType::IDFA) flows_.Add(type, std::make_shared<IDFAPermissionFlow>());
}

void PermissionMgr::TriggerPermissionRequest(int openUICount, float gameTimes) {
    CLog::Log(SDK, Format("IDFA:触发申请权限OpenHomeUITimes=[{0}] GameTimes=[{1}]", openUICount, gameTimes));
    if (flows_.Empty()) return;
    CLog::Log(SDK, "IDFA:寻找定义的权限");
    PermissionFlow* due = nullptr;
    for (auto& [type, flow] : flows_)
        if (flow->IsTriggered(openUICount, gameTimes) && (!due || flow->Priority() > due->Priority())) due = flow.get();
    if (due) due->Request();
}

void PermissionMgr::ActivelyRequestPermission(PermissionType type) {
    auto flow = flows_.Get(type);
    if (!flow) return CLog::Log(SDK, Format("没有定义[{0}]权限", type));
    flow->ActivelyRequestPermission();
}

bool PermissionMgr::IDFAPermission() { return AppInfoManager::Instance()->GetATTrackStateStatic() == 1; }

}

// Whether and how AppUserManager asks for a rating: at most MaxShowEvaluateCount times, which EvaluateUI counts.
#include "engine/assets/Resources.hpp"
#include "engine/base/Log.hpp"
#include "engine/base/Text.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/SDKExtension.hpp"
#include "framework/storage/GlobalData.hpp"
#include "sdk/device/AppInfoManager.hpp"
#include "sdk/device/SDKToolManager.hpp"
#include "sdk/rating/EvaluateUI.hpp"
#include "sdk/user/AppUserManager.hpp"

namespace GameFramework {
namespace {

constexpr const char* NoDriveEvaluate = "激励评价流程未赋值，请调用:SetDriveEvaluateProcedure";

void Log(const std::string& text) { CLog::Log(LogTAG::SDK, text); }

bool Refuse(const std::string& reason) {
    Log(reason);
    return false;
}

// The screen for this build's domain group; null means the built-in one.
Ref<SceneObject> TemplateOfThisBuild() {
    Ref<SceneObject> settings = LoadResource<SceneObject>("ResourceCollection");
    if (!settings) return nullptr;
    try {
        Ref<ResourceCollection> collection = settings->Get<ResourceCollection>();
        Ref<SceneObject> screen;
        if (collection->domainGroup != DomainGroup::None) screen = collection->Evaluate;
        Log(Format("评价采取域名[{0}]的资源[{1}]", collection->domainGroup, screen ? screen->Name() : ""));
        return screen;
    } catch (const std::exception& error) {
        CLog::Warning(std::string("线上评价异常：") + error.what());
        return nullptr;
    }
}

EvaluateUI::MakeScreen CopyOf(Ref<SceneObject> source) {
    return [source] { return source ? Instantiate(source) : nullptr; };
}

}

std::string AppUserManager::EvaluateValue() { return AppInfoManager::Instance()->GetOnlineConfigParams("pingjia2020"); }

bool AppUserManager::IsCanShowEvaluate() {
    std::string value = EvaluateValue();
    if (SDKToolManager::Instance()->GetNetworkingStateStatic() == 0) return Refuse("显示评价失败----网络未打开");
    if (GlobalData::IsShowEvaluate == 1) return Refuse("显示评价失败----已经弹出了评价");
    GlobalData::CheckNewDay();
    if (GlobalData::LastShowEvaluateUIDay >= GlobalData::Day) return Refuse("显示评价失败----今天已经弹出了评价了");
    if (!SDKExtension::IsOpen(SDKOpenFunction::ShowEvaluate)) return Refuse("显示评价失败----评价开关被关闭");
    if (value == "0") return Refuse("显示评价失败----pingjia2020在线参数为0");
    if (SDKExtension::IsInReview()) return Refuse("显示评价失败----开了审核");

    auto running = static_cast<float>(SDKToolManager::Instance()->GetDurationTimeStatic());
    bool longEnough = running >= firstEvaluateTimes_;
    Log(Format("App运行时长为[{0}],设置的评价第一次显示时间为[{1}] 是否显示评价[{2}]", running, firstEvaluateTimes_,
               longEnough));
    if (!longEnough) return Refuse("显示评价失败----时长还未达到");

    // Rating for a reward.
    if (value != "3.4" && value != "3.5") return true;
    int organic = GetOrganicInstallStatic();
    if (organic == -1) {
        Log("在线参数配置了激励评价，但是平台获取不到用户类型。使用2.5评价");
        return true;
    }
    Log("使用激励评价");
    if (organic == 0) return Refuse("显示激励评价失败----该用户是自然量用户");
    if (!driveEvaluate_) return Refuse(std::string("显示激励评价失败----") + NoDriveEvaluate);
    if (GlobalData::ShowEvaluateUICount != 0) return Refuse("显示激励评价失败----已经显示了普通评价");
    driveEvaluate_->StartFlow(value);
    return true;
}

bool AppUserManager::ShowEvaluate_M(Action closeBackCall) {
    if (!IsCanShowEvaluate()) return false;
    EvaluateUI::Open(EvaluateValue(), CopyOf(TemplateOfThisBuild()), std::move(closeBackCall));
    return true;
}

bool AppUserManager::ShowEvaluate_M(DomainGroup domainGroup, Action closeBackCall) {
    if (!IsCanShowEvaluate()) return false;
    Ref<SceneObject> source = LoadResource<SceneObject>("Evaluate" + Value(domainGroup).ToText());
    if (!source) {
        engine::LogWarning(Format("显示评价失败：请导入对应域名[{0}]的相应评价资源", domainGroup));
        return false;
    }
    EvaluateUI::Open(EvaluateValue(), CopyOf(source), std::move(closeBackCall));
    return true;
}

bool AppUserManager::ShowEvaluate_M(Ref<SceneObject> evaluatePrefab, Action closeBackCall) {
    if (!IsCanShowEvaluate()) return false;
    EvaluateUI::Open(
        EvaluateValue(), [=] { return evaluatePrefab; }, std::move(closeBackCall));
    return true;
}

void AppUserManager::DriveEvaluateUserChoise(int starNum) {
    if (!driveEvaluate_) return Log(NoDriveEvaluate);
    driveEvaluate_->OnUserChoice(starNum);
}

}

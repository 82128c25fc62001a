#include "game/base/ProcessControl.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/SDKExtension.hpp"
#include "game/base/tables/ConfigMgr.hpp"

namespace Proj_vekt {
namespace {

constexpr int DefaultProcedure = 1;

void LogGreen(const std::string& text) { CLog::LogByColor(CLog::Green, text); }

}

const ChannelProcedureConfig* ABProcessConst::GetChannelProcedureConfig(ABChannelType group,
                                                                        GameCollection::EReleasePlatform platform) {
    const ConfigMgr& config = ConfigMgr::Instance();
    const ChannelConfig* row = config.dicChannel.Find(static_cast<int>(platform));
    std::optional<int> procedure = row ? row->ProcedureOf(group) : std::nullopt;
    return procedure ? config.dicChannelProcedure.Find(*procedure) : nullptr;
}

void ProcessControl::InitProcedure() {
    auto platform = GameCollection::APPInfo::releasePlatform;
    auto group = static_cast<ABChannelType>(Host().GetAppChannelId());
    const ChannelProcedureConfig* chosen = ABProcessConst::GetChannelProcedureConfig(group, platform);
    if (platform == GameCollection::EReleasePlatform::RPIOS && !SDKExtension::IsOpen(SDKOpenFunction::DesignMode)) {
        LogGreen("当前为IOS开审核状态");
        chosen = nullptr;
    }
    if (!Host().IsInstallVersion()) {
        LogGreen("当前为老用户");
        Host().SetAppChannelId(-1);
        chosen = nullptr;
    }
    if (!chosen) chosen = ConfigMgr::Instance().dicChannelProcedure.Find(DefaultProcedure);
    procedureConfig = chosen ? *chosen : ChannelProcedureConfig{DefaultProcedure};
    LogGreen("当前获取到的AB测试: " + Value(group).ToText());
    LogGreen("当前渠道: " + Value(platform).ToText());
    LogGreen("当前流程id: " + std::to_string(procedureConfig.id));
}

}

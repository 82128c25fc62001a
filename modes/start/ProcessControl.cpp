#include "modes/start/ProcessControl.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/SDKExtension.hpp"
#include "framework/ui/LangModule.hpp"
#include "modes/config/ConfigMgr.hpp"
#include "modes/level/LevelControl.hpp"

namespace Proj_morlu {
namespace {

constexpr int DefaultProcedure = 1;

void LogGreen(const std::string& text) { CLog::LogByColor(CLog::Green, text); }

}

const ChannelProcedureConfig* ABProcessConst::GetChannelProcedureConfig(ABChannelType channel,
                                                                        GameCollection::EReleasePlatform platform) {
    const ConfigMgr& config = ConfigMgr::Instance();
    const ChannelConfig* row = config.dicChannel.Find(static_cast<int>(platform));
    std::optional<int> procedure = row ? row->ProcedureOf(channel) : std::nullopt;
    return procedure ? config.dicChannelProcedure.Find(*procedure) : nullptr;
}

void ProcessControl::InitProcedure() {
    auto platform = GameCollection::APPInfo::releasePlatform;
    auto channel = static_cast<ABChannelType>(Host().GetAppChannelId());
    const ChannelProcedureConfig* chosen = ABProcessConst::GetChannelProcedureConfig(channel, platform);
    if (!chosen) CLog::Error("No procedure is planned for this channel", channel, platform);
    if (platform == GameCollection::EReleasePlatform::RPIOS && !SDKExtension::IsOpen(SDKOpenFunction::DesignMode)) {
        LogGreen("当前为IOS开审核状态");
        chosen = nullptr;
    }
    if (!chosen) chosen = ConfigMgr::Instance().dicChannelProcedure.Find(DefaultProcedure);
    procedureConfig = chosen ? *chosen : ChannelProcedureConfig{DefaultProcedure};
    LogGreen("当前获取到的AB测试: " + Value(channel).ToText());
    LogGreen("当前渠道: " + Value(platform).ToText());
    LogGreen("当前流程id: " + std::to_string(procedureConfig.id));
}

bool ProcessControl::IsReachAssassin() const {
    return LevelControl::I().LevelId() >= ConfigMgr::Instance().settingConfig.Assassin_OpenLevel;
}

std::string ProcessControl::GetAssassinTypeTip() const {
    return Format(Lang{"Tip.Character.Lock"}.Value(), ConfigMgr::Instance().settingConfig.Assassin_OpenLevel);
}

}

#pragma once
#include "common/shell/APPInfo.hpp"
#include "common/shell/ChannelConfig.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/SDKExtension.hpp"

namespace GameFramework {

// The variant of a game ("procedure") that its tables set for a test group. Tables is the game's ConfigMgr.
template<class Tables, class Procedure>
struct ChannelChoice {
    // Null if the group or platform isn't in the tables.
    static const Procedure* GetChannelProcedureConfig(ABChannelType group, GameCollection::EReleasePlatform platform) {
        const Tables& tables = Tables::Instance();
        const ChannelConfig* row = tables.dicChannel.Find(static_cast<int>(platform));
        std::optional<int> procedure = row ? row->ProcedureOf(group) : std::nullopt;
        return procedure ? tables.dicChannelProcedure.Find(*procedure) : nullptr;
    }

    // The player's variant. Players who take no part in tests get the first one; on iOS, so does everybody while the
    // store is reviewing the game.
    static Procedure Choose(ABChannelType group, bool takesPart = true) {
        constexpr int First = 1;
        constexpr auto platform = GameCollection::APPInfo::releasePlatform;
        auto log = [](const std::string& text) { CLog::LogByColor(CLog::Green, text); };
        if (platform == GameCollection::EReleasePlatform::RPIOS && SDKExtension::IsInReview()) {
            log("当前为IOS开审核状态");
            takesPart = false;
        }
        const Procedure* chosen = takesPart ? GetChannelProcedureConfig(group, platform) : nullptr;
        if (takesPart && !chosen) CLog::Error("No procedure is planned for this channel", group, platform);
        if (!chosen) chosen = Tables::Instance().dicChannelProcedure.Find(First);
        const Procedure procedure = chosen ? *chosen : Procedure{First};
        log("当前获取到的AB测试: " + Value(group).ToText());
        log("当前渠道: " + Value(platform).ToText());
        log("当前流程id: " + std::to_string(procedure.id));
        return procedure;
    }
};

}

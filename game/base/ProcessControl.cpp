#include "game/base/ProcessControl.hpp"
#include "game/base/tables/ConfigMgr.hpp"

namespace Proj_vekt {

void ProcessControl::InitProcedure() {
    const auto group = static_cast<ABChannelType>(Host().GetAppChannelId());
    const bool isNewPlayer = Host().IsInstallVersion();
    if (!isNewPlayer) {
        CLog::LogByColor(CLog::Green, "当前为老用户");
        Host().SetAppChannelId(-1);
    }
    procedureConfig = ABProcessConst::Choose(group, isNewPlayer);
}

}

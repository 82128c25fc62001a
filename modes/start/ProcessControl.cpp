#include "modes/start/ProcessControl.hpp"
#include "framework/ui/LangModule.hpp"
#include "modes/config/ConfigMgr.hpp"
#include "modes/level/LevelControl.hpp"

namespace Proj_morlu {

void ProcessControl::InitProcedure() {
    procedureConfig = ABProcessConst::Choose(static_cast<ABChannelType>(Host().GetAppChannelId()));
}

bool ProcessControl::IsReachAssassin() const {
    return LevelControl::I().LevelId() >= ConfigMgr::Instance().settingConfig.Assassin_OpenLevel;
}

std::string ProcessControl::GetAssassinTypeTip() const {
    return Format(Lang{"Tip.Character.Lock"}.Value(), ConfigMgr::Instance().settingConfig.Assassin_OpenLevel);
}

}

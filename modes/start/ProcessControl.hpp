#pragma once
#include "common/shell/ChannelChoice.hpp"
#include "framework/core/IControl.hpp"
#include "modes/config/Rows.hpp"

namespace Proj_morlu {

class ConfigMgr;
using ABProcessConst = ChannelChoice<ConfigMgr, ChannelProcedureConfig>;

// Which variant of the tables this player has, and from which level there are assassins.
class ProcessControl : public ControlBase<ProcessControl> {
public:
    ChannelProcedureConfig procedureConfig;

    // Call it once the tables are read, before the controls are registered.
    void InitProcedure();
    bool IsReachAssassin() const;
    // As in "From level 11 on".
    std::string GetAssassinTypeTip() const;
};

}

#pragma once
#include "common/shell/ChannelChoice.hpp"
#include "framework/core/IControl.hpp"
#include "game/base/tables/rows/ChannelRows.hpp"

namespace Proj_vekt {

class ConfigMgr;
using ABProcessConst = ChannelChoice<ConfigMgr, ChannelProcedureConfig>;

// The variant of the game this player gets. Only players with a fresh install take part in tests.
class ProcessControl : public ControlBase<ProcessControl> {
public:
    ChannelProcedureConfig procedureConfig;
    bool isAChannel() const { return procedureConfig.id == 1; }
    bool isBChannel() const { return procedureConfig.id == 2; }
    bool isCChannel() const { return procedureConfig.id == 3; }
    bool isDChannel() const { return procedureConfig.id == 4; }
    bool isEChannel() const { return procedureConfig.id == 5; }

    // Call this after the tables have been read and before the controls are registered.
    void InitProcedure();

    void OnInit() override { ActiveUpdate = false; }
    void OnDispose() override { ActiveUpdate = false; }
};

}

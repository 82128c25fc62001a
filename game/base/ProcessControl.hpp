#pragma once
#include "common/shell/APPInfo.hpp"
#include "framework/core/IControl.hpp"
#include "game/base/tables/rows/ChannelRows.hpp"

namespace Proj_vekt {

struct ABProcessConst {
    // Null for a group or platform that the tables lack.
    static const ChannelProcedureConfig* GetChannelProcedureConfig(ABChannelType group,
                                                                   GameCollection::EReleasePlatform platform);
};

// Which variant of the game this player has. Only players with a fresh install take part in tests, and
// none while a store reviews the game.
class ProcessControl : public ControlBase<ProcessControl> {
public:
    ChannelProcedureConfig procedureConfig;
    bool isAChannel() const { return procedureConfig.id == 1; }
    bool isBChannel() const { return procedureConfig.id == 2; }
    bool isCChannel() const { return procedureConfig.id == 3; }
    bool isDChannel() const { return procedureConfig.id == 4; }
    bool isEChannel() const { return procedureConfig.id == 5; }

    // Once the tables are read, before the controls are registered.
    void InitProcedure();

    void OnInit() override { ActiveUpdate = false; }
    void Updata(float elapseSeconds, float realElapseSeconds) override {}
    void OnDispose() override { ActiveUpdate = false; }
};

}

#pragma once
#include "common/shell/GameStart.hpp"
#include "game/base/tables/ConfigMgr.hpp"

namespace Proj_vekt {

// What the main game does while it starts; it stands beside the GameStartEntry, which calls it. The game's controls are
// registered here, in the order in which they are initialised and updated.
class ReruRizaMain : public GameStart<ConfigMgr> {
public:
    void InitPatchManager() override;
    void MnieGameProjectSetting() override;
    void RegisterProcedure() override;
    void RegisterLogicCtr() override;
    void StartGame() override;
    void OnDestroyed() override;
    // A running level pauses when the player looks away.
    void OnFocus(bool focused) override;

private:
    Routine OpenLoadingScreen();
    BOOST_DESCRIBE_CLASS(ReruRizaMain, (IGameStart), (), (), ())
};

}

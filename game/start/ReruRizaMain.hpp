#pragma once
#include "common/shell/GameStart.hpp"
#include "game/base/tables/ConfigMgr.hpp"

namespace Proj_vekt {

// The main game's part of the startup, on the same object as the GameStartEntry that calls it. It registers the game's
// controls, in the order in which they are initialised and updated.
class ReruRizaMain : public GameStart<ConfigMgr> {
public:
    void InitPatchManager() override;
    void MnieGameProjectSetting() override;
    void RegisterProcedure() override;
    void RegisterLogicCtr() override;
    void StartGame() override;
    void OnDestroyed() override;
    // Pauses a running level when the game loses focus.
    void OnFocus(bool focused) override;

private:
    Routine OpenLoadingScreen();
    BOOST_DESCRIBE_CLASS(ReruRizaMain, (IGameStart), (), (), ())
};

}

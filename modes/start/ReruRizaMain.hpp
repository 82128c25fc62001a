#pragma once
#include "common/shell/GameStart.hpp"
#include "modes/config/ConfigMgr.hpp"

namespace Proj_morlu {

// What the second game does while it starts; it stands beside the GameStartEntry, which calls it. The game's controls are
// registered here, in the order in which they are initialised and updated.
class ReruRizaMain : public GameStart<ConfigMgr> {
public:
    void InitPatchManager() override;
    void MnieGameProjectSetting() override;
    void RegisterProcedure() override;
    void RegisterLogicCtr() override;
    void StartGame() override;
    // Tells the main game that there is something newer here.
    void OnSaved() override;

private:
    Routine Uncover();
    BOOST_DESCRIBE_CLASS(ReruRizaMain, (IGameStart), (), (), ())
};

}

#pragma once
#include "common/shell/GameStart.hpp"
#include "modes/config/ConfigMgr.hpp"

namespace Proj_morlu {

// What the second game does when it starts, called by the GameStartEntry on the same object. Registers the game's
// controls, in the order in which they are initialised and updated.
class ReruRizaMain : public GameStart<ConfigMgr> {
public:
    void InitPatchManager() override;
    void MnieGameProjectSetting() override;
    void RegisterProcedure() override;
    void RegisterLogicCtr() override;
    void StartGame() override;
    // Tells the main game that this game has newer data.
    void OnSaved() override;

private:
    Routine Uncover();
    BOOST_DESCRIBE_CLASS(ReruRizaMain, (IGameStart), (), (), ())
};

}

#pragma once
#include "engine/scene/Component.hpp"
#include "framework/core/GameFramework.hpp"
#include "framework/resources/ResourcesInfo.hpp"

namespace GameFramework {

class GameStartEntry;

// What a game does while it starts. It sits on the same object as the GameStartEntry, which calls these in order.
class IGameStart : public Component {
public:
    Ref<GameStartEntry> gameStartEntry;

    // Brings the game's files up to date, then calls LoadingUIShow.
    virtual void InitPatchManager() = 0;
    // Reads the tables from the loaded bundle "data/config", then calls InitConfigOver.
    virtual void InitConfig(Own<ResourcesInfo> configBundle) = 0;
    // Starts the first procedure.
    virtual void StartGame() = 0;
    virtual void MnieGameProjectSetting() {}
    virtual void RegisterProcedure() {}
    virtual void RegisterLogicCtr() {}
    // Sets which physics layers collide.
    virtual void SetLayerCollisionMatrix() {}
    // Called after the entry has saved the player's data because the game lost focus, is quitting or is making way for
    // another one. That may happen before the game has fully started.
    virtual void OnSaved() {}

    void LoadingUIShow();
    void InitConfigOver();

private:
    BOOST_DESCRIBE_CLASS(IGameStart, (Component), (), (), ())
};

}

#pragma once
#include "engine/scene/Component.hpp"

namespace GameCollection {

using namespace engine;

// Stands in the scene through which every change of game goes. It ends what the last game left of the framework, brings
// up the modules that load content, and opens the scene of the next game, whose entry component takes over.
class GameFrameworkLoad : public Component {
public:
    void OnCreated() override;
    void OnStarted() override;

    // For the host application, which may choose the game. While another one runs, that one is left first.
    static void StartGameByHost(const std::string& gameName);

private:
    void EndLastGame();
    void GoToMenu();
    void OnModuleReady() { moduleReady_ = true; }
    Routine InitializeModules();

    static inline bool isFirstEntry_ = true; // the host has not chosen yet
    bool moduleReady_ = false;

    BOOST_DESCRIBE_CLASS(GameFrameworkLoad, (Component), (), (), ())
};

}

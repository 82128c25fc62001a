#pragma once
#include "engine/scene/Component.hpp"

namespace GameCollection {

using namespace engine;

// Part of the scene that every switch between games goes through. It shuts down what the last game left of the
// framework, starts the modules that load content, and opens the next game's scene, whose entry component takes over.
class GameFrameworkLoad : public Component {
public:
    void OnCreated() override;
    void OnStarted() override;

    // For the host application, which may choose the game. If another game is running, that one is left first.
    static void StartGameByHost(const std::string& gameName);

private:
    void EndLastGame();
    void GoToMenu();
    void OnModuleReady() { moduleReady_ = true; }
    Routine InitializeModules();

    static inline bool isFirstEntry_ = true; // the host hasn't chosen yet
    bool moduleReady_ = false;

    BOOST_DESCRIBE_CLASS(GameFrameworkLoad, (Component), (), (), ())
};

}

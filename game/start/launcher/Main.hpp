#pragma once
#include "engine/scene/Component.hpp"
#include "framework/ui/ELangType.hpp"

namespace GameCollection {

using namespace engine;

// The launcher, in the first scene: starts the player's game, or shows the choice of games.
class Main : public Component {
public:
    std::string ChoiseGameScene = "SampleScene";
    // Start a game at once: the one that was played last, or this one.
    bool JumpChoiseGame = false;
    std::string DefaultGame;
    // All languages that the application has, as bits; -1 for all.
    int langLibrary = static_cast<int>(Library(GameFramework::ELangType::ZH_CN));
    GameFramework::ELangType appDefaultLangType = GameFramework::ELangType::ZH_CN;

    void OnCreated() override;
    void OnStarted() override;

private:
    BOOST_DESCRIBE_CLASS(Main, (Component),
                         (ChoiseGameScene, JumpChoiseGame, DefaultGame, langLibrary, appDefaultLangType), (), ())
};

}

#pragma once
#include "engine/scene/Component.hpp"
#include "framework/ui/ELangType.hpp"

namespace GameCollection {

using namespace engine;

// The launcher, in the first scene. It starts the player's game or shows the game menu.
class Main : public Component {
public:
    std::string ChoiseGameScene = "SampleScene";
    // Start a game right away: the one played last, or this one.
    bool JumpChoiseGame = false;
    std::string DefaultGame;
    // The languages that the application supports, as bits; -1 for all.
    int langLibrary = static_cast<int>(Library(GameFramework::ELangType::ZH_CN));
    GameFramework::ELangType appDefaultLangType = GameFramework::ELangType::ZH_CN;

    void OnCreated() override;
    void OnStarted() override;

private:
    BOOST_DESCRIBE_CLASS(Main, (Component),
                         (ChoiseGameScene, JumpChoiseGame, DefaultGame, langLibrary, appDefaultLangType), (), ())
};

}

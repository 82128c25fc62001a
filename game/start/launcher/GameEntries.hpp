#pragma once
#include "engine/ui/Button.hpp"

namespace GameCollection {

using namespace engine;

// Buttons and objects in the scene where the player chooses a game.

// Starts the game with this name. The current scene becomes its menu.
class ZorbReruRizaEntry : public Component {
public:
    bool isSelf = false; // the button is on this object
    Ref<Button> m_Button;
    std::string reruRizaName;

    void OnStarted() override;
    virtual void EnterGame();

    BOOST_DESCRIBE_CLASS(ZorbReruRizaEntry, (Component), (isSelf, m_Button, reruRizaName), (), ())
};

// For a game that this application doesn't include.
class OtherReruRizaEntry : public ZorbReruRizaEntry {
public:
    void EnterGame() override {}
    BOOST_DESCRIBE_CLASS(OtherReruRizaEntry, (ZorbReruRizaEntry), (), (), ())
};

class BtnGoGame : public Component {
public:
    std::string GameName;
    void GotoGame();
    BOOST_DESCRIBE_CLASS(BtnGoGame, (Component), (GameName, GotoGame), (), ())
};

// Starts the main game as soon as its scene has loaded.
class AutoJumpVekt : public Component {
public:
    void OnCreated() override;
    BOOST_DESCRIBE_CLASS(AutoJumpVekt, (Component), (), (), ())
};

}

#pragma once
#include "engine/app/Finger.hpp"
#include "engine/base/Random.hpp"
#include "tools/month/Phone.hpp"
#include "tools/month/Referee.hpp"
#include <map>

// Plays blindly: taps and drags whatever is there, preferably what it has seldom tapped, sometimes with a second
// finger. It presses the back key, leaves the game and comes back, and changes the clock. Now and then it wins a level
// by magic, so that it gets further.
class BlindPlayer : public engine::RoutineHost {
public:
    BlindPlayer(Referee& referee, Phone& phone) : referee_(referee), phone_(phone) {}
    void Start();

private:
    engine::Routine Play();
    engine::Routine Tap();
    engine::Routine Drag();
    void Leave();
    void MoveClock();
    void WinLevel();
    void OpenHiddenScreen();
    engine::Routine Report();
    double Chance() { return random_.Range(0.0f, 1.0f); }
    engine::Vec2 AnyPoint();

    Referee& referee_;
    Phone& phone_;
    engine::Random random_{engine::NewSeed()};
    std::map<std::string, int> taps_; // by path
};

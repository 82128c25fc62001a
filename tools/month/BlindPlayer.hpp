#pragma once
#include "engine/app/Finger.hpp"
#include "engine/base/Random.hpp"
#include "tools/month/Phone.hpp"
#include "tools/month/Referee.hpp"
#include <map>

// Blind fingers: taps and drags whatever is there, rather what was seldom tapped, with a second finger in between; presses the
// back key, leaves the game and comes back, moves the clock. Now and then a level is won by magic, so that he gets on.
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

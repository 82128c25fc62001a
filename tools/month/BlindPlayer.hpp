#pragma once
#include "engine/app/Finger.hpp"
#include "engine/base/Random.hpp"
#include "tools/month/LateHost.hpp"
#include "tools/month/Referee.hpp"
#include <map>

// Blind fingers: taps and drags whatever is there, rather what was seldom tapped, with a second finger in between; presses the
// back key, leaves the game and comes back, moves the clock; and the phone answers late. Now and then a level is won by magic,
// so that he gets on.
class BlindPlayer : public engine::RoutineHost {
public:
    explicit BlindPlayer(Referee& referee) : referee_(referee) {}
    void Start();

private:
    engine::Routine Play();
    engine::Routine Tap();
    engine::Routine Drag();
    engine::Routine Leave();
    void MoveClock();
    void WinLevel();
    void OpenHiddenScreen();
    engine::Routine Report();
    double Chance() { return random_.Range(0.0f, 1.0f); }
    engine::Vec2 AnyPoint();

    Referee& referee_;
    LateHost host_;
    engine::Random random_{engine::NewSeed()};
    std::map<std::string, int> taps_; // by path
};

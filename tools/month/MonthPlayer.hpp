#pragma once
#include "engine/app/Finger.hpp"
#include "tools/levels/Player.hpp"
#include "tools/month/Referee.hpp"
#include <map>
#include <memory>

// Plays like somebody who wants to see everything: follows the lessons and taps what it has tapped least, so that it
// reaches each page and takes each reward. In between it plays levels, duels and the second game.
class MonthPlayer : public engine::RoutineHost {
public:
    // The player's day lasts this many taps.
    MonthPlayer(Referee& referee, int taps) : referee_(referee), stepsOfDay_(taps) {}
    void Start() { StartRoutine(PlayDay()); }

private:
    using Tappable = engine::Tappable;
    engine::Routine PlayDay();
    engine::Routine Fight();
    engine::Routine BeginAnew();
    engine::Routine FollowHand();
    engine::Routine TapSomething();
    float Patience(const engine::SceneObject& node, const std::string& name, int number) const;
    engine::Routine Use(Tappable what, std::string name);
    engine::Routine MoveCreature();
    void Tell() const;

    Referee& referee_;
    engine::Random random_{engine::NewSeed()};
    std::map<std::string, int> taps_; // by path
    int stepsOfDay_, steps_ = 0, levels_ = 0, won_ = 0, duels_ = 0, rounds_ = 0;
    int sinceLevel_ = 0;
};

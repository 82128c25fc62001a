#pragma once
#include "engine/time/Routine.hpp"
#include "game/battle/commanders/SkillType.hpp"
#include "tools/levels/Player.hpp"
#include <optional>

// Waits for the home screen, then plays the levels and prints who wins how often. Without a skill all three players
// play, and each level gets a line. With a skill only the decent player plays, using it once in each battle (None:
// never), and there is one line in all.
class LevelRun : public engine::RoutineHost {
public:
    LevelRun(std::vector<int> levels, int battles, std::optional<Proj_vekt::SkillType> skill)
        : levels_(std::move(levels)), battles_(battles), skill_(skill) {}
    void Start() { StartRoutine(PlayAll()); }

private:
    // Of several battles.
    struct Outcome {
        int won = 0;
        std::vector<float> seconds;
    };
    engine::Routine PlayAll();
    engine::Routine PlayMany(int level, PlayerSkill player);
    engine::Routine CloseOffers();
    engine::Routine Enter(int level);
    engine::Routine Play(int level, PlayerSkill player);
    int Percent() const { return outcome_.won * 100 / battles_; }

    std::vector<int> levels_;
    int battles_;
    std::optional<Proj_vekt::SkillType> skill_;
    Outcome outcome_;
};

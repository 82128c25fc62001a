#pragma once
#include "engine/time/Routine.hpp"
#include "game/battle/commanders/SkillType.hpp"
#include "tools/levels/Player.hpp"
#include <optional>

// Waits for the home screen, then plays levels one after the other and prints who wins how often: three players, a line for
// each level; or with a skill the decent player, who uses it once in each battle (None: never), one line in all.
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

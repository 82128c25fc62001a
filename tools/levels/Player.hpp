#pragma once
#include "engine/base/Random.hpp"
#include "game/battle/commanders/SkillType.hpp"
#include "game/battle/field/lines/WayLineControl.hpp"
#include "game/battle/field/towers/Tower.hpp"
#include <map>

struct PlayerSkill {
    const char* name;
    float pauseLow, pauseHigh; // between two moves, in seconds
    float noise;               // how much the player misjudges
    float clumsy;              // the share of moves that go anywhere, or fail
    bool plans;                // weighs all roads, and cuts some to draw better ones
};
constexpr PlayerSkill PlayerSkills[] = {
    {"beginner", 2.0f, 3.0f, 1.2f, 0.30f, false},
    {"decent", 1.2f, 2.2f, 0.55f, 0.08f, true},
    {"good", 1.0f, 1.6f, 0.12f, 0, true},
};

// Plays the running level: draws and cuts roads, knowing only what can be seen on the screen.
class Player {
public:
    explicit Player(const PlayerSkill& skill) : skill_(skill) {}
    virtual ~Player() = default;
    // Call this each frame.
    virtual void Update(float seconds);
    // Whether the last move is done.
    virtual bool IsIdle() const { return true; }
    // Uses a skill of the commander once, and well: against the strongest enemy tower, or for the player's weakest one.
    // Returns false if there is nothing to aim at yet.
    static bool UseSkill(Proj_vekt::SkillType type);

protected:
    using Tower = Proj_vekt::Tower;
    virtual void Draw(Tower& from, Tower& to);
    virtual void Cut(Tower& from, Tower& to);

private:
    using WayLine = Proj_vekt::WayLine;
    using Towers = std::vector<Tower*>;
    struct Plan {
        float worth;
        Tower *from, *to, *cut; // cut: the road to this tower is removed first
    };
    // What the player has counted before a move.
    struct Seen {
        float own = 0, others = 0; // troops a second sent to the tower by its own camp, and by the others
        int front = 99;            // roads to the nearest tower that isn't the player's
    };

    void Move();
    void GoAnywhere(const Towers& own);
    void TakeNext(Towers own);
    void FollowBestPlan(const Towers& own);
    void LookRound();
    float Worth(const Tower& from, const Tower& to);

    float Misjudge(float strength); // a random factor around 1
    float Part() { return random_.Range(0.0f, 1.0f); }

    const PlayerSkill& skill_;
    engine::Random random_{engine::NewSeed()};
    float pause_ = 1;
    std::map<const Tower*, Seen> seen_;
};

// Plays with a finger on the screen.
class FingerPlayer : public Player {
public:
    using Player::Player;
    void Update(float seconds) override;
    bool IsIdle() const override { return strokes_.empty(); }

private:
    void Draw(Tower& from, Tower& to) override;
    void Cut(Tower& from, Tower& to) override;
    void MoveFinger(float seconds);

    struct Stroke {
        engine::Vec2 from, to;
    };
    std::vector<Stroke> strokes_; // still to be made
    float drawing_ = -1;          // seconds since the finger went down; below 0: it is up
};

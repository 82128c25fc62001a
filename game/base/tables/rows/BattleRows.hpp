#pragma once
#include <boost/describe/class.hpp>
#include <boost/describe/enum.hpp>
#include <string>
#include <vector>

namespace Proj_vekt {

// What the computer does with one of its towers.
enum class AIActionEnum { None, Protect, Defend, Occupy, Reinforce };
BOOST_DESCRIBE_ENUM(AIActionEnum, None, Protect, Defend, Occupy, Reinforce)

// TableAI chooses by the weights in its row, AutoAI by how full the tower is. With NoAtk, it never attacks the player.
enum class AITypeEnum { TableAI_NoAtk, TableAI, AutoAI_NoAtk, AutoAI };
BOOST_DESCRIBE_ENUM(AITypeEnum, TableAI_NoAtk, TableAI, AutoAI_NoAtk, AutoAI)

enum class BossSkillEnum { None, Skill1, Skill2 };
BOOST_DESCRIBE_ENUM(BossSkillEnum, None, Skill1, Skill2)

enum class SoldierType { None, Normal, Defense, Attack, Arrow };
BOOST_DESCRIBE_ENUM(SoldierType, None, Normal, Defense, Attack, Arrow)

// Times are in milliseconds unless a comment says otherwise.

// How the computer plays a camp. An action is [percent, weight]: it can be chosen while the tower holds at least that
// percentage of its maximum, and a greater weight makes it more likely.
struct AIConfig {
    int id = 0;
    int AIType = 0;              // an AITypeEnum
    int DelayTime = 0;           // before the first action
    std::vector<int> ActionTime; // between two actions: one of these
    int ActionNum = 0;           // at most this many at a time
    std::vector<int> Protect, Defend, Reinforce, Occupy;
    int UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(AIConfig, (), (id, AIType, DelayTime, ActionTime, ActionNum, Protect, Defend, Reinforce, Occupy))

// How strongly the computer plays, by the player's level. Rows are numbered 1, 2, 3 and so on; the last one also covers
// all higher levels.
struct AILevelFactorConfig {
    int id = 0, MaxLevel = 0;
    float LevelFactor = 0;
    int UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(AILevelFactorConfig, (), (id, MaxLevel, LevelFactor))

// The same, by how often the player has replayed.
struct AIReplayFactorConfig {
    int id = 0, ReplayNum = 0;
    float ReplayFactor = 0;
    int UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(AIReplayFactorConfig, (), (id, ReplayNum, ReplayFactor))

// The grades of a tower: row 1 is grade 0, row 2 grade 1, row 3 grade 2.
struct DispatchConfig {
    int id = 0;
    int scoreLimit = 0; // up to this many troops; row 3: the tower's maximum
    int maxLine = 0;
    int addSpace = 0; // between two new troops
    // Between two soldiers leaving on one, two and three lines.
    int swanpSpaceOne = 0, swanpSpaceTwo = 0, swanpSpaceThree = 0;
    int UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(DispatchConfig, (),
                      (id, scoreLimit, maxLine, addSpace, swanpSpaceOne, swanpSpaceTwo, swanpSpaceThree))

// The strength of troops by level: id 100 + level for normal towers, 200 + level for attack, 300 + level for defence.
struct UpgradeConfig {
    int id = 0;
    double spawnRate = 0, riseRate = 0;
    int SpawnX2 = 0;  // percent chance of two soldiers at once
    int SpawnX3 = 0;  // percent chance that those become three
    double price = 0; // gold, for the next level
    int UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(UpgradeConfig, (), (id, spawnRate, riseRate, SpawnX2, SpawnX3, price))

struct SoldierConfig {
    int id = 0, EntityID = 0;
    int shipType = 0; // a SoldierType; special soldiers from 10 on
    int hp = 0, attack = 0, occupy = 0, reinforce = 0;
    int voyage = 0;                // the soldier ends at this many full towers of its own camp
    double param1 = 0, param2 = 0; // unused
    int UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(SoldierConfig, (),
                      (id, EntityID, shipType, hp, attack, occupy, reinforce, voyage, param1, param2))

// Colours are "RRGGBB".
struct CampConfig {
    int id = 0, bossModelId = 0, bossSoldierId = 0;
    std::string LineColor;
    std::string BasitionMaterial; // of the towers
    std::string soldierColor0, soldierColor1, soldierColor2;
    int UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(CampConfig, (),
                      (id, bossModelId, bossSoldierId, LineColor, BasitionMaterial, soldierColor0, soldierColor1,
                       soldierColor2))

// A skill is [percent, weight]: it can be chosen while the boss has at least that percentage of its strength.
struct BossConfig {
    int id = 0;
    int DelayTime = 0; // milliseconds before the first skill
    std::vector<int> ActionTime, Skill1, Skill2;
    int skill1_Hit = 0, skill2_Hit = 0;
    double skill1_duration = 0, skill2_duration = 0; // seconds
    double skill1_first = 0, skill1_second = 0, skill2_first = 0, skill2_second = 0;
    int UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(BossConfig, (),
                      (id, DelayTime, ActionTime, Skill1, Skill2, skill1_Hit, skill2_Hit, skill1_duration,
                       skill2_duration, skill1_first, skill1_second, skill2_first, skill2_second))

// An opponent of the arena.
struct AgentGradeConfig {
    int id = 0;
    std::string AgentPath;
    std::string AgentName; // unused
    int SkillUseId = 0;
    double ActionRate = 0; // the share of its actions that it carries out, 0 to 1
    int UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(AgentGradeConfig, (), (id, AgentPath, AgentName, SkillUseId, ActionRate))

// How an arena opponent uses its three skills. Times are in seconds.
struct AgentSkillUseConfig {
    int id = 0, total = 0;
    double DelayTime = 0;
    int rate_skill1 = 0, rate_skill2 = 0, rate_skill3 = 0;       // percent chance of each try
    double space_skill1 = 0, space_skill2 = 0, space_skill3 = 0; // between two tries
    int UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(AgentSkillUseConfig, (),
                      (id, total, DelayTime, rate_skill1, rate_skill2, rate_skill3, space_skill1, space_skill2,
                       space_skill3))

}

#pragma once
#include <boost/describe/class.hpp>
#include <string>
#include <vector>

namespace Proj_vekt {

struct LevelConfig {
    int id = 0;
    int LevelType = 0; // 1: tutorial, 2: boss
    int SceneId = 0;   // its level file, which has the towers (LevelInfoCfg)
    double CameraSize = 0;
    int LevelSpeed = 0; // percent
    int gold = 0;       // unused: LevelControl decides how much a victory pays
    int UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(LevelConfig, (), (id, LevelType, SceneId, CameraSize, LevelSpeed, gold))

// Unused.
struct LevelBConfig {
    int id = 0, LevelType = 0, SceneId = 0;
    double CameraSize = 0;
    int LevelSpeed = 0, gold = 0;
    int UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(LevelBConfig, (), (id, LevelType, SceneId, CameraSize, LevelSpeed, gold))

// Levels for duels, one for each arena map.
struct SpecialLevelConfig {
    int id = 0, SceneId = 0;
    double CameraSize = 0; // unused
    int LevelSpeed = 0;
    int UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(SpecialLevelConfig, (), (id, SceneId, CameraSize, LevelSpeed))

struct DailyChallengeConfig {
    int id = 0;
    std::vector<int> awardId, awardCount;
    std::vector<int> challengeLevel; // the levels to draw from
    int UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(DailyChallengeConfig, (), (id, awardId, awardCount, challengeLevel))

// The lessons, by GuideConfig::id.
enum class GuideStage {
    None,
    LineConnect,
    LineCut,
    WinTarget,
    CampShow,
    TowerUpgrade,
    MaxShow,
    DesfenseTower,
    AttackTower,
    IceOrUp,
    FireOrDown,
    LightOrRevert,
    Bartizan,
    Over,
};

// A tutorial stage. Texts are language keys; "{0}" in the texts and in the picture's name stands for a skill's number.
struct GuideConfig {
    int id = 0;
    int guildLv = 0;        // the level that starts it; -1: only follows another stage
    int nextGuildStage = 0; // -1: none
    std::string title, explain, button;
    std::string picture;
    std::string param;
    int UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(GuideConfig, (), (id, guildLv, nextGuildStage, title, explain, button, picture, param))

}

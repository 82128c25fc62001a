#pragma once
#include "engine/scene/SceneObject.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {

// Three numbers in hundredths, as in level files.
struct Hundredths {
    int x = 0, y = 0, z = 0;

    // Anything finer than a hundredth is cut off.
    static Hundredths From(Vec3 value);
    Vec3 ToVec3() const;
};
BOOST_DESCRIBE_STRUCT(Hundredths, (), (x, y, z))

struct CampInfoCfg {
    int CampID = 0;
    int AIGrade = 0; // a row of AIConfig
};
BOOST_DESCRIBE_STRUCT(CampInfoCfg, (), (CampID, AIGrade))

struct StarInfoCfg {
    Hundredths pos;
    int CampID = 0;
    int StartScore = 0; // its troops at the beginning
    int ShipID = 0;     // the row of its soldiers, whose type is the tower's
    bool isBoss = false;
    int bossSkillId = 0; // a row of BossConfig

    // Where the tower stands, even while it has no model.
    Vec3 Position() const { return pos.ToVec3(); }
    void SetTransform(Ref<SceneObject> tower, Vec3 eulerAngles) const;
    void SetInfoCfg(Ref<SceneObject> tower);
};
BOOST_DESCRIBE_STRUCT(StarInfoCfg, (), (pos, CampID, StartScore, ShipID, isBoss, bossSkillId))

struct ObstacleInfoCfg {
    int EnityID = 0;
    Hundredths pos, angle, scale;

    void SetTransform(Ref<SceneObject> obstacle) const;
    void SetInfoCfg(Ref<SceneObject> obstacle);
};
BOOST_DESCRIBE_STRUCT(ObstacleInfoCfg, (), (EnityID, pos, angle, scale))

// A level file: the camps, and what stands where. Towers are built in this order.
struct LevelInfoCfg {
    std::vector<CampInfoCfg> CampInfoCfgs;
    std::vector<StarInfoCfg> StarInfoCfgs;
    std::vector<ObstacleInfoCfg> ObstacleInfoCfgs;
};
BOOST_DESCRIBE_STRUCT(LevelInfoCfg, (), (CampInfoCfgs, StarInfoCfgs, ObstacleInfoCfgs))

}

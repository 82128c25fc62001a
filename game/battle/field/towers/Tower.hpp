#pragma once
#include "engine/animation/Animator.hpp"
#include "game/base/tables/rows/BattleRows.hpp"
#include "game/battle/field/towers/ArrowShots.hpp"
#include "game/battle/field/towers/TowerCanvas.hpp"
#include "game/battle/level/LevelInfoCfg.hpp"
#include <array>

namespace Proj_vekt {

class TowerBase;
class WayLine;

// What a skill of a commander or boss has done to a tower.
enum class TowerState { Normal, Tree, Dizzy, Rain, Fire, Invasion, Drug = 7 };

// A place on the field that camps fight for. Its troops grow while no line leaves it; otherwise they march along its
// lines. A camp that brings them down to 0 takes the tower. All this works without a model, too, which only shows it.
//
//     tower->ChangeScore(tower->CampID(), -5, true);     // damage by skills, which never takes a tower
//
// The level reuses its towers, so hold one by Ref and check IsActive.
class Tower : public Counted {
public:
    bool IsActive() const { return active_; }
    int IndexID() const { return index_; } // its place in the level file, from 1
    int CampID() const { return camp_; }
    const StarInfoCfg& starInfoCfg() const { return record_; }
    SoldierType soldierType() const { return kind_; }
    Vec3 V3_pos() const { return position_; }
    float CollisionRadius() const { return radius_; }
    // Null if the model is missing.
    Ref<SceneObject> gameObj() const { return model_; }

    // Troops, from 0 to the most that it holds.
    int Score() const { return score_; }
    int MaxScore() const { return maxScore_; }
    bool IsMaxScore() const { return score_ >= maxScore_; }
    int grade() const { return grade_; } // 0 to 2
    // Without `inner`, soldiers of `campId` change the troops: an attack that leaves none takes the tower, and the
    // surplus moves in. With `inner`, anything else does, and the troops stop at 0.
    virtual void ChangeScore(int campId, int amount, bool inner);
    // Adds the amount one by one, 0.05 s apart, whichever camp does it. The tower keeps its camp.
    void ChangeScoreInSerial(int campId, int amount);
    bool IsAutoAddScore = true;

    // Lines that leave it.
    int CurLineNum() const { return lines_; }
    int MaxLineNum() const { return maxLines_; }
    bool IsCanAddLine() const { return lines_ < maxLines_; }
    void SetLineNum(int count);
    // Seconds between two soldiers on a line.
    float SpawnTime() const { return spawnTime_; }
    virtual Soldier& GetSoldierEntity();
    // Called when a soldier arrives along a line.
    void SoldierCollision(Own<Soldier> soldier);

    TowerState towerState = TowerState::Normal;
    bool InAim = false; // loses troops every second
    // The lines to which a full tower has passed on a soldier in this round.
    const std::vector<Ref<WayLine>>& LineEntities() const { return list_lineEntity; }

    // When the level is over: undoes everything that skills have done to the tower.
    void ResetSkillState();
    void SetDizzyEffectShow(bool on);
    // The thorns that hold a tower: they grow, wither, or disappear immediately.
    void PlayIceEffect();
    void PlayTreeEndEffect();
    void StopIceEffect();

    static constexpr std::array<float, 3> arrowInterval{1.8f, 1.3f, 0.8f}; // by grade, like the next ones
    static constexpr std::array<float, 3> arrowRange{0.7f, 1.0f, 1.4f};
    static constexpr std::array<float, 3> arrowHeight{0.2f, 0.24f, 0.28f};
    static constexpr float iceHeight[3][3]{{0.893f, 1.07f, 1.48f}, {0.893f, 1.0f, 1.17f}, {0.893f, 1.0f, 1.24f}};
    static constexpr float mindistance_arrow = 0.2f;
    // The square of its arrows' range.
    float GetMaxDistanceX2() const { return arrowRange[grade_] * arrowRange[grade_]; }

    // What the battle screen shows above it: a copy of the screen's node "canvasItem".
    void SetTowerCanvas(Ref<SceneObject> display);
    TowerCanvas* canvas() { return canvas_.IsActive() ? &canvas_ : nullptr; }
    void RefreshCanvas(bool withColour);

    // Called when the level begins and when it ends.
    virtual void Init(int index, const StarInfoCfg& record);
    virtual void Clear();
    // A step of the battle.
    virtual void Update(float dt);

protected:
    // Sets all values for a new level. The model comes afterwards, if there is one.
    void SetValues(int index, const StarInfoCfg& record, SoldierType kind, int maxScore);
    void SetModel(Ref<SceneObject> model, float turned);
    Soldier& NewSoldier(int soldierId);
    virtual bool CanBeTaken() const { return true; }

    // The parts of the model that show skills. Missing ones show nothing.
    struct Marks {
        Ref<SceneObject> tree, fire, rain, speedUp, speedDown, aim, revert, drug, pointRed, pointBlue;
        Ref<Animator> treeAnimator;
    };
    Marks marks_;
    // Called five times a second.
    virtual void RefreshSkillEffects();
    float radius_ = 0.1f;

private:
    // The rules.
    static int GradeOf(int troops);
    void CheckGradeChange();
    void RefreshDispatchValues();
    void ChangeCamp(int camp);
    void EndStates();
    void PassOn(Own<Soldier> soldier);
    int Growth(float dt);
    int Losses(float dt);
    void UpdateSerials(float dt);
    void Shoot(float dt);

    // The look.
    void BindEffectObjects();
    void LendBodies();
    void ShowScene();
    void ShowGrade();
    void ShowCamp();
    void ShowPointers();
    void Celebrate();

    bool active_ = false;
    int index_ = 0, camp_ = 0, score_ = 0, maxScore_ = 0, grade_ = 0, lines_ = 0, maxLines_ = 0;
    float spawnTime_ = 0, addScoreTime_ = 0;
    SoldierType kind_ = SoldierType::None;
    StarInfoCfg record_;
    Vec3 position_;

    float growthTimer_ = 0, stateTimer_ = 0, lossTimer_ = 0, aimTimer_ = 0, arrowTimer_ = 0, hitTimer_ = 0;
    std::int64_t nextVoice_ = 0; // seconds
    struct Serial {
        int left;
        float timer;
    };
    std::vector<Serial> serials_;
    std::vector<Ref<WayLine>> list_lineEntity;

    Ref<SceneObject> model_;
    Ref<TowerBase> towerBase_;
    Ref<SceneObject> region_; // shows the range of its arrows
    TowerCanvas canvas_;
    ArrowShots shots_;
    int dizzyEffect_ = 0;
};

}

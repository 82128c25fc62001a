#pragma once
#include "game/battle/level/LevelInfoCfg.hpp"
#include "game/shell/config/rows/BattleRows.hpp"
#include <array>
#include <deque>

namespace Proj_vekt {

class Soldier;
class TowerBase;
class TowerCanvas;
class WayLine;

// What a skill of a commander or boss has done to a tower.
enum class TowerState { Normal, Tree, Dizzy, Rain, Fire, Invasion, Drug = 7 };

// A place on the field that camps fight for. Its troops grow while no line leaves it, and march along its lines otherwise;
// who brings them to 0 takes it. All this is true without a picture too: the model only shows it.
//
//     tower->ChangeScore(tower->CampID(), -5, true);     // damage by skills, which never takes a tower
//
// The level keeps its towers and uses them again, so hold one by Ref and ask for IsActive.
class Tower : public Counted {
public:
    Tower();
    ~Tower() override;

    bool IsActive() const { return active_; }
    int IndexID() const { return index_; } // its place in the level file, from 1
    int CampID() const { return camp_; }
    const StarInfoCfg& starInfoCfg() const { return record_; }
    SoldierType soldierType() const { return kind_; }
    Vec3 V3_pos() const { return position_; }
    float CollisionRadius() const { return radius_; }
    // None while the model is missing.
    Ref<SceneObject> gameObj() const { return model_; }

    // Troops, from 0 to the most that it holds.
    int Score() const { return score_; }
    int MaxScore() const { return maxScore_; }
    bool IsMaxScore() const { return score_ >= maxScore_; }
    int grade() const { return grade_; } // 0 to 2
    // By the troops of `campId`; an attack that leaves nothing takes the tower, and what it had too many stays in it.
    // `inner`: damage from elsewhere, which ends at 0.
    virtual void ChangeScore(int campId, int amount, bool inner);
    // The same amount one by one, 0.05 s apart. The tower keeps its camp.
    void ChangeScoreInSerial(int campId, int amount);
    bool IsAutoAddScore = true;

    // Lines that leave it.
    int CurLineNum() const { return lines_; }
    int MaxLineNum() const { return maxLines_; }
    bool IsCanAddLine() const { return lines_ < maxLines_; }
    void SetLineNum(int count);
    // Seconds between two soldiers of a line.
    float SpawnTime() const { return spawnTime_; }
    virtual Soldier& GetSoldierEntity();
    // One of its lines has brought a soldier.
    void SoldierCollision(Own<Soldier> soldier);

    TowerState towerState = TowerState::Normal;
    bool InAim = false; // loses troops every second
    void ResetSkillState() { InAim = false; }
    void SetDizzyEffectShow(bool on);
    // The thorns that hold a tower: they grow, wither, or are gone.
    void PlayIceEffect(float seconds);
    void PlayTreeEndEffect();
    void StopIceEffect();

    static constexpr std::array<float, 3> arrowInterval{1.8f, 1.3f, 0.8f}; // by grade, like the next ones
    static constexpr std::array<float, 3> arrowRange{0.7f, 1.0f, 1.4f};
    static constexpr std::array<float, 3> arrowHeight{0.2f, 0.24f, 0.28f};
    static constexpr float iceHeight[3][3]{{0.893f, 1.07f, 1.48f}, {0.893f, 1.0f, 1.17f}, {0.893f, 1.0f, 1.24f}};
    // The square of how far its arrows fly.
    float GetMaxDistanceX2() const { return arrowRange[grade_] * arrowRange[grade_]; }

    // Its number, its slots for lines and its kind, on the battle's screen.
    void SetTowerCanvas(Ref<SceneObject> display);
    TowerCanvas* canvas() const { return canvas_.get(); }
    void RefreshCanvas(bool withColour);

    // The level begins or ends. The position and all values stand before a model is looked for.
    virtual void Init(int index, const StarInfoCfg& record);
    virtual void Clear();
    // A step of the battle.
    virtual void Update(float dt, float unscaledDt);

protected:
    void SetValues(int index, const StarInfoCfg& record, int maxScore, SoldierType kind);
    virtual void BindEffectObjects();
    virtual void RefreshSkillEffects();
    void RefreshDispatchValues();
    void CheckGradeChange();

    bool active_ = false;
    int index_ = 0, camp_ = 0, score_ = 0, maxScore_ = 0, grade_ = 0, lines_ = 0, maxLines_ = 0;
    float spawnTime_ = 0, growTime_ = 0, radius_ = 0.1f;
    SoldierType kind_ = SoldierType::None;
    StarInfoCfg record_;
    Vec3 position_;
    Ref<SceneObject> model_;
    // What skills show on it.
    struct Marks {
        Ref<SceneObject> tree, fire, rain, speedUp, speedDown, aim, revert, drug, pointRed, pointBlue, region, arrow;
    };
    Marks marks_;

private:
    void ChangeCamp(int camp);
    void PassOn(Own<Soldier> soldier);

    std::unique_ptr<TowerCanvas> canvas_;
};

}

// The skills of the bosses, one boss after another. Their damage never takes a tower.
#include "engine/animation/Tween.hpp"
#include "framework/core/RandomHelper.hpp"
#include "framework/ui/UpdateManager.hpp"
#include "game/battle/field/BattleControl.hpp"
#include "game/battle/field/BattleShow.hpp"
#include "game/battle/field/bosses/Boss.hpp"
#include "game/battle/field/bosses/Bullet.hpp"
#include "game/battle/field/bosses/Stone.hpp"
#include "game/battle/level/LevelControl.hpp"
#include "game/battle/scene/EffectID.hpp"
#include "game/battle/scene/GameControl.hpp"

namespace Proj_vekt {
namespace {

void Hit(Tower& tower, int amount) { tower.ChangeScore(tower.CampID(), -amount, true); }

// Null when the player has lost the last one.
Tower* RandomPlayerTower() {
    LevelControl::Towers towers = LevelControl::I().GetPlayerTower();
    return towers.empty() ? nullptr : RandomHelper::Random(towers);
}

Vec3 RandomGround() {
    const GameControl& game = GameControl::I();
    auto one = [](const auto& places) { return places[RandomHelper::Random(0, static_cast<int>(places.size()) - 1)]; };
    return {one(game.array_groud_x), 0, one(game.array_groud_y)};
}

}

void Boss::InitSkillData(int bossSkillId) {
    const BossConfig* row = GameModule::Config().dicBoss.Find(bossSkillId);
    if (!row) return;
    values_ = *row;
    GameControl& game = GameControl::I();
    auto number = [](double value) { return static_cast<float>(value); };
    switch (CampID()) {
    case 5: game.boss1Skill1Hit = number(row->skill1_Hit); break;
    case 6:
        game.boss3Skill1First = number(row->skill1_first);
        game.boss3Skill1Hit = number(row->skill1_Hit);
        break;
    case 7: game.boss2Skill2First = number(row->skill2_first); break;
    case 9: game.boss5Skill1First = number(row->skill1_first); break;
    default: break;
    }
}

void Boss::BossUseSkill(BossSkill skill) {
    if (Score() == 0) return; // beaten, though the level ends a little later
    StopRoutine(skill_);
    auto start = [this](Routine routine) { skill_ = UpdateManager::Instance()->StartRoutine(std::move(routine)); };
    switch (skill) {
    case BossSkill::skill1_1: return start(BurnAround());
    case BossSkill::skill1_2: return start(ThrowFireballs());
    case BossSkill::skill2_1: return start(ThrowStones());
    case BossSkill::skill2_2: return start(StunTowers());
    case BossSkill::skill3_1: return MakeRain();
    case BossSkill::skill3_2: return start(StrikeLightning());
    case BossSkill::skill4_1: return start(ThrowBombs());
    case BossSkill::skill4_2: return start(AimBombs());
    case BossSkill::skill5_1: return SpeedUp();
    case BossSkill::skill5_2: return start(RaiseDead());
    }
}

void Boss::Pose(int skill) {
    if (animator_) animator_->SetInteger("skill", skill);
}

void Boss::Blast(Vec3 center, float radius, int hit) {
    for (Tower* tower : LevelControl::I().GetAllPlayerAndOther())
        if (Distance(tower->V3_pos(), center) <= radius) Hit(*tower, hit);
}

Vec3 Boss::LaunchPoint(int hand) const {
    return hands_[hand] ? hands_[hand]->transform.Position() : V3_pos() + Vec3(0, 0.3f, 0);
}

// It flies even without a model.
void Boss::Throw(Ref<SceneObject> missile, Vec3 from, Vec3 to, float height, float seconds, int spin, bool lookAt,
                 Callback<void(Vec3)> onArrive) {
    Ref<SceneObject> thrown = missile ? Instantiate(missile, bulletRoot_) : NewObject("Missile", bulletRoot_);
    thrown->transform.SetPosition(from);
    thrown->SetActive(true);
    thrown->GetOrAdd<Bullet>()->Init(
        from, to, height, seconds,
        [thrown, to, onArrive, self = Ref<Boss>(this)] {
            thrown->SetActive(false);
            Destroy(thrown);
            if (self && self->IsActive()) onArrive(to);
        },
        spin, lookAt, true);
}

// ---- 1: the oven

Routine Boss::BurnAround() {
    PlaySound(AudioDefine::boss_1_1);
    Pose(1);
    co_await BattleSeconds(1);
    if (fire_) fire_->SetActive(true);
    Cast(Spell::Fire, V3_pos());
}

Routine Boss::ThrowFireballs() {
    Pose(2);
    co_await BattleSeconds(1);
    int count = static_cast<int>(values_.skill2_first);
    for (int i = 0; i < count; ++i) {
        PlaySound(AudioDefine::boss_1_2_1);
        Vec3 from = LaunchPoint(0), to = RandomGround();
        Throw(missiles_[1], from, to, 0.5f, Distance(from, to) / 2, 50, false, [this](Vec3 place) {
            ShowEffect(EffectID::boss1_1, place);
            PlaySound(AudioDefine::boss_1_2_2);
            Blast(place, static_cast<float>(values_.skill2_second), values_.skill2_Hit);
        });
        co_await BattleSeconds(values_.skill2_duration / count);
    }
    Pose(0);
}

// ---- 2: the mountain

Routine Boss::ThrowStones() {
    Pose(1);
    PlaySound(AudioDefine::boss_2_1_1);
    for (int burst = 0; burst < 2; ++burst) {
        if (burst == 1 && values_.skill1_first > 0)
            co_await BattleSeconds(values_.skill1_duration / values_.skill1_first);
        int angle = RandomHelper::Random(0, 30);
        for (int i = 0; missiles_[0] && i < values_.skill1_second; ++i) {
            Ref<SceneObject> stone = Instantiate(missiles_[0], bulletRoot_);
            stone->SetActive(true);
            stone->GetOrAdd<Stone>()->Init(V3_pos(), i, angle, values_.skill1_Hit);
        }
    }
    Pose(0);
}

Routine Boss::StunTowers() {
    Pose(2);
    float ground = V3_pos().y;
    if (gameObj()) MoveTo(gameObj(), Coordinate::Y, ground + 0.3f, 0.5);
    co_await BattleSeconds(0.5);
    if (gameObj()) MoveTo(gameObj(), Coordinate::Y, ground, 0.2);
    co_await BattleSeconds(0.2);
    PlaySound(AudioDefine::boss_2_2);
    ShowEffect(EffectID::boss3_1, V3_pos());
    Pose(0);
    Cast(Spell::Dizzy);
    for (Tower* tower : LevelControl::I().GetPlayerTower()) {
        tower->towerState = TowerState::Dizzy;
        tower->SetDizzyEffectShow(true);
    }
}

// ---- 3: the storm

void Boss::MakeRain() {
    Tower* target = RandomPlayerTower();
    if (!target) return;
    Pose(1);
    PlaySound(AudioDefine::boss_3_1);
    Cast(Spell::Rain, target->V3_pos());
    if (!rainArea_) return;
    rainArea_->transform.SetPosition(target->V3_pos());
    rainArea_->SetActive(true);
}

Routine Boss::StrikeLightning() {
    Pose(2);
    co_await BattleSeconds(1);
    if (Tower* target = RandomPlayerTower()) {
        PlaySound(AudioDefine::boss_3_2);
        ShowEffect(EffectID::boss2_1, target->V3_pos());
        Hit(*target, values_.skill2_Hit);
    }
    Pose(0);
}

// ---- 4: the crab in the powder keg

Routine Boss::ThrowBombs() {
    Pose(1);
    co_await BattleSeconds(1);
    for (int hand : {0, 1}) {
        PlaySound(AudioDefine::boss_4_1_1);
        Vec3 from = LaunchPoint(hand), to = RandomGround();
        Throw(missiles_[0], from, to, 2, Distance(from, to) / 10 + 1.4f, 150, true, [this](Vec3 place) {
            ShowEffect(EffectID::boss4_1, place);
            PlaySound(AudioDefine::boss_4_1_2);
            Blast(place, 1, values_.skill1_Hit);
        });
        co_await BattleSeconds(values_.skill1_duration * 0.5);
    }
    Pose(0);
}

Routine Boss::AimBombs() {
    Pose(2);
    int count = static_cast<int>(values_.skill2_first);
    for (int i = 0; i < count; ++i) {
        Tower* tower = RandomPlayerTower();
        if (!tower) break;
        PlaySound(AudioDefine::boss_4_2_1);
        Vec3 from = (LaunchPoint(0) + LaunchPoint(1)) / 2, to = tower->V3_pos() + Vec3(0, 0.2f, 0);
        Throw(missiles_[1], from, to, 1.5f, Distance(from, to) / 10 + 1.2f, 180, true,
              [this, target = Ref<Tower>(tower)](Vec3 place) {
                  PlaySound(AudioDefine::boss_4_2_2);
                  ShowEffect(EffectID::boss4_2, place - Vec3(0, 0.2f, 0));
                  if (target && target->IsActive()) Hit(*target, values_.skill2_Hit);
              });
        co_await BattleSeconds(values_.skill2_duration / count);
    }
    Pose(0);
}

// ---- 5: the drummer

void Boss::SpeedUp() {
    Pose(1);
    speedUpLeft_ = static_cast<float>(values_.skill1_duration);
    if (drums_) drums_->SetActive(true);
}

void Boss::BuryDead() {
    dead_.clear();
    if (!ghostRoot_) return;
    for (SceneObject* body : ghostRoot_->Children()) Destroy(body);
}

Routine Boss::RaiseDead() {
    BuryDead();
    Pose(2);
    int count = static_cast<int>(values_.skill2_first);
    for (int i = 0; i < count; ++i) {
        Tower* target = RandomPlayerTower();
        if (!target) break;
        float far = std::max(LevelControl::I().GetMixDistance(*target) - 0.1f, 0.3f);
        float radius = 0.3f + (far - 0.3f) * static_cast<float>(RandomHelper::Random(0, 100)) / 100;
        float turn = 3.6f * static_cast<float>(RandomHelper::Random(0, 100));
        Vec3 grave =
            DeadSoldier::OnLand(target->V3_pos() + AngleAxis(turn, {0, 1, 0}) * Vec3(0, -0.5f, radius), *target);
        Ref<SceneObject> body = ghost_ ? Instantiate(ghost_, ghostRoot_) : nullptr;
        if (body) {
            body->transform.SetPosition(grave);
            body->transform.SetLocalScale(ConfigMgr::shipScale);
            body->SetActive(true);
        }
        dead_.push_back(Make<DeadSoldier>());
        dead_.back()->Init(body, grave, *target, values_.skill2_Hit, CampID());
        ShowEffect(EffectID::boss5_1, grave + Vec3(0, 0.5f, 0));
        co_await BattleSeconds(values_.skill2_duration / count);
    }
    Pose(0);
}

}

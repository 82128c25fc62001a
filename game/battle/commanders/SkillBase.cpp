#include "game/battle/commanders/SkillBase.hpp"
#include "engine/animation/Tween.hpp"
#include "engine/base/Random.hpp"
#include "engine/render/Screen.hpp"
#include "framework/ui/UpdateManager.hpp"
#include "game/base/tables/rows/CommanderRows.hpp"
#include "game/base/tools/Extension.hpp"
#include "game/battle/commanders/SkillControl.hpp"
#include "game/battle/field/bosses/Bullet.hpp"
#include "game/battle/field/towers/Tower.hpp"
#include "game/battle/level/LevelControl.hpp"
#include "game/battle/scene/GameControl.hpp"
#include "game/battle/screens/SkillItem.hpp"

namespace Proj_vekt {

using Constant::Global::PlayCampID;

void SkillBase::Init(int no, int camp, float cdTime, int targetType, std::array<float, 3> args) {
    this->no = no;
    skillCamp = camp;
    this->cdTime = cdTime;
    this->targetType = targetType;
    this->args = args;
}

void SkillBase::Execute() {
    if (inSkill) return;
    timer = 0;
    inSkill = true;
}

void SkillBase::Reset() {
    inSkill = false;
    timer = 0;
    for (const Ref<RunningRoutine>& routine : std::exchange(routines_, {})) StopRoutine(routine);
    PutAllAway();
}

void SkillBase::Updata(float dt) {
    SkillInUpdate1(dt);
    if (!inSkill) return;
    timer += dt;
    const bool ofPlayer = skillCamp == PlayCampID;
    if (ofPlayer) SkillControl::I().SetItemMaskProgress(no, cdTime > 0 ? timer / cdTime : 0);
    SkillInUpdate2(dt);
    if (timer < cdTime) return;
    timer = 0;
    inSkill = false;
    if (ofPlayer) SkillControl::I().SetItemMaskProgress(no, 0);
    SkillEnd();
}

Ref<RunningRoutine> SkillBase::Run(Routine routine) {
    std::erase_if(routines_, [](const Ref<RunningRoutine>& routine) { return !routine; });
    return routines_.emplace_back(UpdateManager::Instance()->StartRoutine(std::move(routine)));
}

std::vector<Tower*> SkillBase::AllTowers() {
    constexpr int NoCamp = -1;
    return LevelControl::I().GetOtherTower(NoCamp);
}

Ref<Tower> SkillBase::AnyOf(const std::vector<Tower*>& towers) {
    return towers.empty() ? nullptr : towers[TheRandom().Range(0, static_cast<int>(towers.size()))];
}

// ---- Sounds and effects

void SkillBase::PlaySound(int id) const { Extension::PlayerVoice(id); }

int SkillBase::ShowEffect(int id, Vec3 position) const {
    return GameModule::Effect().Show(id, position, nullptr, EffectModule::TopLayer, EffectModule::OrderOfCanvas);
}

void SkillBase::TellGuide(std::string_view message) const {
    if (LevelControl::I().IsGuideLv) MsgDispatcher::SendMessage(message);
}

// ---- Thrown objects

std::optional<Vec3> SkillBase::PointOfCell(int index) const {
    constexpr float Depth = 5;
    if (LevelControl::I().CurPlayState >= Constant::PlayStateEnum::Victory) return std::nullopt;
    const bool ofPlayer = skillCamp == PlayCampID;
    const Ref<UI::MainMenu::SkillItem> cell = SkillControl::I().GetItem(index);
    const Ref<Camera> battle = GameControl::I().GameCamera;
    if (!cell || !cell->sceneObject || !battle) return ofPlayer ? Vec3(0, 2, -2) : Vec3(0, 2, 7);
    Vec3 point = GameModule::UI().UICamera->WorldToScreen(cell->transform().Position());
    if (!ofPlayer) point.y += static_cast<float>(TheScreen().Height());
    return battle->ScreenToWorld({point.x, point.y, Depth});
}

void SkillBase::Take(const std::string& asset, Vec3 position, Callback<void(Ref<SceneObject>)> use) {
    const Ref<SkillBase> self(this);
    SkillControl::I().pool.Spawn(asset, [=, round = clearings_](Ref<SceneObject> thing) {
        if (!thing) return;
        if (!self || self->clearings_ != round) return SkillControl::I().pool.UnSpawn(thing);
        self->things_.push_back(thing);
        thing->SetParent(SkillControl::I().tran_effectRoot, KeepPose::Local);
        thing->transform.SetPosition(position);
        thing->SetActive(true);
        use(thing);
    });
}

void SkillBase::PutAway(Ref<SceneObject> thing) {
    if (!std::erase(things_, thing) || !thing) return;
    KillTweens(thing);
    SkillControl::I().pool.UnSpawn(thing);
}

void SkillBase::PutAllAway() {
    ++clearings_;
    while (!things_.empty()) PutAway(things_.back());
}

void SkillBase::Throw(const std::string& asset, const Flight& flight, Callback<void(Ref<SceneObject>)> onArrive) {
    Take(asset, flight.from, [=, this](Ref<SceneObject> thing) {
        const Ref<Bullet> bullet = thing->GetOrAdd<Bullet>();
        bullet->SetEnabled(true);
        bullet->Init(flight.from, flight.to, flight.height, flight.seconds,
                     {Ref<Object>(this), [=] { onArrive(thing); }}, flight.spin, true, !flight.stays);
    });
}

// ---- Aimed at a tower

bool AimedSkill::IsTarget(int targetType, const Tower& tower) {
    switch (targetType) {
    case OwnTowers: return tower.CampID() == PlayCampID;
    case OtherTowers: return tower.CampID() != PlayCampID;
    default: return targetType == AnyTower;
    }
}

bool AimedSkill::Effective() const {
    if (skillCamp != PlayCampID) return true;
    const Ref<Tower> target = SkillControl::I().TargetTower;
    return target && target->IsActive() && IsTarget(targetType, *target);
}

Ref<Tower> AimedSkill::TakeTarget() const {
    if (skillCamp == PlayCampID) return std::exchange(SkillControl::I().TargetTower, nullptr);
    // The opponent helps its own towers and hurts the player's. Skills that do both may hit any tower.
    const LevelControl& level = LevelControl::I();
    return AnyOf(targetType == AnyTower ? AllTowers()
                                        : level.GetCampAllTower(targetType == OwnTowers ? skillCamp : PlayCampID));
}

}

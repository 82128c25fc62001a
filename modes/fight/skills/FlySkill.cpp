#include "modes/fight/skills/FlySkill.hpp"
#include "engine/time/Clock.hpp"
#include "framework/core/GameFrameEntry.hpp"
#include "framework/ui/UpdateManager.hpp"
#include "modes/fight/FightConst.hpp"
#include "modes/fight/characters/CharacterBase.hpp"
#include "modes/shared/EffectDefine.hpp"
#include "modes/shared/GameDefine.hpp"

namespace Proj_morlu::Fight {
namespace {

EffectModule& Effects() { return GameFrameEntry::GetModule<EffectModule>(); }

bool Fights(const Ref<CharacterBase>& character) { return !FightConst::IsLoseCharacter(character); }

}

// The routine keeps it alive until it has landed.
void FlySkill::SetSkillData(Ref<CharacterBase> belong, Ref<CharacterBase> target) {
    SkillBase::SetSkillData(belong, target);
    UpdateManager::Instance()->StartRoutine(Fly());
}

Routine FlySkill::Fly() {
    if (!Fights(Belong)) co_return Dispose();
    PlaySound();
    skillEId_ = EffectDefine::PlayEffect(skillConfig.playEID, GameDefine::OutsideCamreaPos);
    co_await Until([this] { return Shot().Exists() || !Fights(Belong) || !Effects().Get(skillEId_); });
    if (!Shot() || !Fights(Belong)) co_return Dispose();
    Shot()->transform.SetPosition(Belong->PhysicPoint());
    ActiveUpdate = true;
    while (ActiveUpdate) {
        Update();
        co_await NextFrame();
    }
}

Ref<SceneObject> FlySkill::Shot() const {
    Ref<BaseEffect> effect = Effects().Get(skillEId_);
    return effect ? effect->sceneObject : nullptr;
}

void FlySkill::Update() {
    if (Fights(Belong) && !Fights(Target)) Target = Belong->GetTargetCharacter();
    Ref<SceneObject> shot = Shot();
    if (!shot || !Fights(Belong) || !Target) return Dispose();
    Vec3 goal = Target->CharacterObject->transform.Position();
    shot->transform.LookAt(goal);
    float left = Distance(shot->transform.Position(), goal);
    float step = std::min(left, static_cast<float>(skillConfig.moveSpeed) * engine::Time().DeltaTime());
    shot->transform.Move({0, 0, step});
    if (left - step >= skillConfig.hitDis) return;
    Target->UnderAttack(*this);
    Dispose();
}

void FlySkill::Dispose() {
    SkillBase::Dispose();
    Effects().Close(skillEId_);
}

}

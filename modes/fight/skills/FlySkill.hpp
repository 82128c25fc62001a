#pragma once
#include "engine/scene/SceneObject.hpp"
#include "engine/time/Routine.hpp"
#include "modes/fight/skills/SkillBase.hpp"

namespace Proj_morlu::Fight {

// Flies after its target, or after the next one if that dies. It disappears when its attacker dies.
class FlySkill : public SkillBase {
public:
    void SetSkillData(Ref<CharacterBase> belong, Ref<CharacterBase> target) override;
    void Update() override;
    void Dispose() override;

private:
    Routine Fly();
    Ref<SceneObject> Shot() const;
    int skillEId_ = -1; // the effect that shows the shot
};

}

#pragma once
#include "modes/config/Rows.hpp"
#include "modes/fight/IFight.hpp"

namespace Proj_morlu::Fight {

class CharacterBase;

// One blow or shot. It lives until it has landed or is lost.
class SkillBase : public IFight {
public:
    SkillConfig skillConfig;
    Ref<CharacterBase> Belong, Target;

    // How much health it takes.
    int Hurt() const;

    void Init(int skillId, Fight::CampType camp) override;
    virtual void SetSkillData(Ref<CharacterBase> belong, Ref<CharacterBase> target);
    void Update() override {}
    void Dispose() override;

protected:
    void PlaySound() const;
};

}

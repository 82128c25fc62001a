#pragma once
#include "modes/fight/characters/CharacterBase.hpp"

namespace Proj_morlu::Fight {

// Walks up to its target.
class MovableCharacter : public CharacterBase {
    States MakeStates() const override;
    const std::type_info& FirstState() const override;
};

// Stays in its cell and shoots from there.
class UnMovableCharacter : public CharacterBase {
    States MakeStates() const override;
    const std::type_info& FirstState() const override;
};

// Leaps behind the other camp and walks on from there. Nobody attacks it until it has landed.
class AssassinCharacter : public CharacterBase {
public:
    void Init(int configId, Fight::CampType camp) override {
        CharacterBase::Init(configId, camp);
        CanbeAttacked = false;
    }

private:
    States MakeStates() const override;
    const std::type_info& FirstState() const override;
};

}

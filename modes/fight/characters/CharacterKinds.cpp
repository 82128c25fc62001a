#include "modes/fight/characters/CharacterKinds.hpp"
#include "modes/fight/characters/CharacterStates.hpp"

namespace Proj_morlu::Fight {

CharacterBase::States MovableCharacter::MakeStates() const {
    return {Make<IdelState>(), Make<MovableCharacter_MoveState>(), Make<MovableCharacter_FightState>(),
            Make<DeadState>()};
}
const std::type_info& MovableCharacter::FirstState() const { return typeid(MovableCharacter_MoveState); }

CharacterBase::States UnMovableCharacter::MakeStates() const {
    return {Make<IdelState>(), Make<UnMovableCharacter_FightState>(), Make<DeadState>()};
}
const std::type_info& UnMovableCharacter::FirstState() const { return typeid(UnMovableCharacter_FightState); }

CharacterBase::States AssassinCharacter::MakeStates() const {
    return {Make<IdelState>(), Make<AssassinCharacter_JumpState>(), Make<MovableCharacter_MoveState>(),
            Make<MovableCharacter_FightState>(), Make<DeadState>()};
}
const std::type_info& AssassinCharacter::FirstState() const { return typeid(AssassinCharacter_JumpState); }

}

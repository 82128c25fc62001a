#pragma once
#include "modes/Proj_morlu.hpp"
#include <boost/describe/enum.hpp>

// The kinds of things that tables, saved games and messages refer to. Their numbers must not change.

namespace Proj_morlu::GameState {
// The phases of a round.
enum class GameState { Init, Ready, Start, Victory, Fail };
BOOST_DESCRIBE_ENUM(GameState, Init, Ready, Start, Victory, Fail)
}

namespace Proj_morlu::Fight {
enum class CampType { Player, Enemy };
BOOST_DESCRIBE_ENUM(CampType, Player, Enemy)
enum class CharacterType { MovableAttacker = 1, UnMovableAttacker, Assassin };
BOOST_DESCRIBE_ENUM(CharacterType, MovableAttacker, UnMovableAttacker, Assassin)
enum class SkillType { MeleeAttack = 1, FlyAttack };
BOOST_DESCRIBE_ENUM(SkillType, MeleeAttack, FlyAttack)
}

namespace Proj_morlu::Item {
enum class ItemType { VirtualItem = 1, PackageItem = 9 };
enum class VirtualItem { Gold = 0, Diamond = 1, Skin = 3 };
enum class PackageItem { OpenAuto = 0, OepnManual = 2 };
}

namespace Proj_morlu::Guide {
enum class GuideStep {
    Start = 1,
    Purchase_UnMoveCharacter,
    Move_MoveCharacter,
    Purchase_MoveCharacter,
    Compound_MoveCharacter,
    End
};
BOOST_DESCRIBE_ENUM(GuideStep, Start, Purchase_UnMoveCharacter, Move_MoveCharacter, Purchase_MoveCharacter,
                    Compound_MoveCharacter, End)
}

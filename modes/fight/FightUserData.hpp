#pragma once
#include "modes/shared/Cell.hpp"
#include <vector>

namespace Proj_morlu::Fight {

// A creature in its cell.
struct CharacterGridData {
    int characterId = 0;
    Cell gridIndex;
};
BOOST_DESCRIBE_STRUCT(CharacterGridData, (), (characterId, gridIndex))

// The player's creatures as they are saved. The main game reads unlockCharacters, too.
struct FightUserData {
    int movePurchase = 0, unMovePurchase = 0; // bought with gold so far
    std::vector<CharacterGridData> characterGridDatas;
    std::vector<int> unlockCharacters; // all that the player ever had
    int assassinPurchase = 0;
};
BOOST_DESCRIBE_STRUCT(FightUserData, (),
                      (movePurchase, unMovePurchase, characterGridDatas, unlockCharacters, assassinPurchase))

}

#pragma once
#include "framework/ui/BaseItem.hpp"
#include "modes/config/Rows.hpp"

namespace Proj_morlu::UI::MainMenu {

// A creature in the list. If the player has never had it, only its hiding place is shown.
class CharacterItem : public BaseItem {
public:
    int CharacterId = 0;
    void SetDate(const CharacterConfig& row);
};

}

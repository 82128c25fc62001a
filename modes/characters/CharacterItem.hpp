#pragma once
#include "framework/ui/BaseItem.hpp"
#include "modes/config/Rows.hpp"

namespace Proj_morlu::UI::MainMenu {

// A creature of the list. One that the player never had shows only what it hides in.
class CharacterItem : public BaseItem {
public:
    int CharacterId = 0;
    void SetDate(const CharacterConfig& row);
};

}

#pragma once
#include "framework/ui/BaseItem.hpp"
#include "modes/Proj_morlu.hpp"

namespace Proj_morlu {

class BagCharacterData;

namespace UI::MainMenu {

// A creature in the bag. The battle screen has one more, which hangs on the finger while a creature is dragged between
// bag and field.
class BagItem : public BaseItem {};

}
}

#include "framework/Components.hpp"
#include "framework/core/GameStartEntry.hpp"
#include "framework/core/ReleaseVerSwitch.hpp"
#include "framework/ui/UIOutlet.hpp"

namespace GameFramework {

void RegisterFrameworkClasses() { engine::RegisterComponents<GameStartEntry, ReleaseVerSwitch, UIOutlet>(); }

}

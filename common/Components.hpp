#pragma once

namespace GameFramework {

// Makes the components that the games share known to scenes and templates.
void RegisterCommonClasses();

}

#pragma once

namespace GameFramework {

// Registers the components that the games share, so that scenes and templates can use them.
void RegisterCommonClasses();

}

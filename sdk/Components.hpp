#pragma once

namespace GameFramework {

// Registers the bridge's components, so that scenes and templates can use them.
void RegisterSdkClasses();

}

#pragma once

namespace GameFramework {

// Makes the bridge's components known to scenes and templates.
void RegisterSdkClasses();

}

#include "sdk/Components.hpp"
#include "sdk/permissions/IDFAMono.hpp"

namespace GameFramework {

void RegisterSdkClasses() { RegisterComponents<IDFAMono>(); }

}

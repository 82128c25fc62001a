#include "sdk/Components.hpp"
#include "sdk/permissions/IDFAMono.hpp"
#include "sdk/user/AntiAddiction.hpp"

namespace GameFramework {

void RegisterSdkClasses() { RegisterComponents<IDFAMono, AntiAddiction>(); }

}

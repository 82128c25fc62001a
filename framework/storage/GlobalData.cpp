#include "framework/storage/GlobalData.hpp"
#include "framework/core/HostServices.hpp"
#include "framework/storage/AppSetting.hpp"

namespace GameFramework {

bool GlobalData::IsReleaseVersion() { return AppSetting::IsVersionPackage || !Host().IsDebugVer(); }

}

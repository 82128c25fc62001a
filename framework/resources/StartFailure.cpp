#include "framework/resources/StartFailure.hpp"
#include "engine/app/Application.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/HostServices.hpp"

namespace GameFramework {

void FailStart(const std::string& why) {
    CLog::Error(why);
    Host().ShowToast(why);
    if (!TheApplication().HasWindow()) TheApplication().Quit(2);
}

}

#include "modes/services/ServerTimeModule.hpp"
#include "framework/core/TimeHelper.hpp"

namespace Proj_morlu {
namespace {

// The device's clock may be set decades off.
int WholeSeconds(std::int64_t milliseconds) {
    return static_cast<int>(std::min<std::int64_t>(std::abs(milliseconds / 1000), std::numeric_limits<int>::max()));
}

}

std::int64_t ServerTimeModule::GetNowTimestamp() { return TimeHelper::ToTimestampLong(LocalNow()); }
int ServerTimeModule::GetTimeSecond(std::int64_t a, std::int64_t b) { return WholeSeconds(a - b); }
int ServerTimeModule::GetTimeSecond(Date a, Date b) { return WholeSeconds(a - b); }

}

#pragma once
#include "engine/time/Date.hpp"
#include "modes/Proj_morlu.hpp"

namespace Proj_morlu {

// This game's clock: that of the device, in the milliseconds of TimeHelper.
struct ServerTimeModule {
    static std::int64_t GetNowTimestamp();
    static Date GetNowDateTime() { return LocalNow(); }
    // Whole seconds between two moments, whichever comes first.
    static int GetTimeSecond(std::int64_t a, std::int64_t b);
    static int GetTimeSecond(Date a, Date b);
};

}

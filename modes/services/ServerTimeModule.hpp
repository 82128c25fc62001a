#pragma once
#include "engine/time/Date.hpp"
#include "framework/core/GameFramework.hpp"
#include "modes/Proj_morlu.hpp"
#include <optional>

namespace Proj_morlu {

// This game's clock, in the milliseconds of TimeHelper. It uses the device's time until the time service has answered.
class ServerTimeModule {
public:
    // Asks the time service now, and again whenever the player comes back, until the game ends. Until it answers, the
    // device's clock is used.
    static void InitTimeModule();

    static std::int64_t GetNowTimestamp();
    static Date GetNowDateTime();
    // Whole seconds between two moments, in any order.
    static int GetTimeSecond(std::int64_t a, std::int64_t b);
    static int GetTimeSecond(Date a, Date b);

private:
    static void OnGamePause(const Values& args);
    static void Set(std::int64_t timestamp);

    struct Moment {
        std::int64_t timestamp;
        double time; // on the frames' clock
    };
    static inline std::optional<Moment> synchronised_;
};

}

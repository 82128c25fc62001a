#pragma once
#include "engine/time/Date.hpp"
#include "engine/time/Routine.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {

struct AINameConfig;

// Names and flags of players whom the computer makes up, the player's country, and other small questions to the tables.
struct ConfigHelper {
    // This many players in any order, no two alike: "us;Emma" with the sprite of a flag, otherwise "Emma". Raises an
    // error when the tables don't have as many.
    static std::vector<std::string> RandAIInfo(int count, bool withFlag);
    static std::string GetNameByLangKey(int langKey, const AINameConfig& row);
    // Whether the last part of "us;YOU" is one of the words that stand for the player.
    static bool IsPlayerName(std::string_view text);

    // The sprite of a country's flag; "icon_country" for one that the table lacks.
    static std::string GetCountryFlag(const std::string& countryCode);
    // Where the player is, as a row of CountryConfigConfig; -1 when the phone doesn't say so at once or the table lacks the
    // country. An answer that comes later counts for the next time.
    static Result<int> GetPlayerCountry();
    static void OnCountryCodeReceived(const std::string& countryCode);
    static inline int playerCountryID = -1;
    static inline bool countryCodeReceived = false;

    // "20261231235959"; anything else is logged.
    static bool TryParseStringToDateInt(std::string_view text, Date& date);
    // When an activity of the tables is announced, starts and ends, as TimeHelper counts milliseconds, and the level that
    // the player must be beyond. 0 for a date that isn't there; none for an activity or a level that can't be read.
    struct ActivityTimes {
        std::int64_t start = 0;
        int unlockLevel = 0;
        std::int64_t end = 0, notice = 0;
    };
    static std::optional<ActivityTimes> ReadActivityConfig(int id);
    // How many zeros "K" or "M" stands for; -1 for what is no unit.
    static int GetMagByMagName(std::string_view symbol);
    // How many places of the leaderboard a victory at this rank is worth.
    static int GetRandomRankDownNum(int rank);
};

}

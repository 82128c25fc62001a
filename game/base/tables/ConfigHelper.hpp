#pragma once
#include "engine/time/Date.hpp"
#include "engine/time/Routine.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {

struct AINameConfig;

// Names and flags for made-up players, the player's country, and other small lookups in the tables.
struct ConfigHelper {
    // This many players in random order, all different: "us;Emma" with a flag sprite, or just "Emma". Throws if the
    // tables don't have enough names.
    static std::vector<std::string> RandAIInfo(int count, bool withFlag);
    static std::string GetNameByLangKey(int langKey, const AINameConfig& row);
    // Whether the last part of a text such as "us;YOU" is one of the words for the player.
    static bool IsPlayerName(std::string_view text);

    // The sprite of a country's flag; "icon_country" if the table doesn't have the country.
    static std::string GetCountryFlag(const std::string& countryCode);
    // The player's country, as a row of CountryConfigConfig; -1 if the phone doesn't answer in time or the table
    // doesn't have the country. A later answer counts next time.
    static Result<int> GetPlayerCountry();
    static void OnCountryCodeReceived(const std::string& countryCode);
    static inline int playerCountryID = -1;
    static inline bool countryCodeReceived = false;

    // "20261231235959"; anything else is logged.
    static bool TryParseStringToDateInt(std::string_view text, Date& date);
    // When an activity in the tables is announced, starts and ends, in milliseconds as in TimeHelper, and the level
    // that the player must have passed. A missing date is 0. Returns nullopt if the activity or its level can't be
    // read.
    struct ActivityTimes {
        std::int64_t start = 0;
        int unlockLevel = 0;
        std::int64_t end = 0, notice = 0;
    };
    static std::optional<ActivityTimes> ReadActivityConfig(int id);
    // How many zeros a unit such as "K" or "M" stands for; -1 if it isn't a unit.
    static int GetMagByMagName(std::string_view symbol);
    // How many leaderboard places a victory at this rank is worth.
    static int GetRandomRankDownNum(int rank);
};

}

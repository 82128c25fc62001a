#include "game/base/tables/ConfigHelper.hpp"
#include "common/activities/ActivityConfigMgr.hpp"
#include "common/statistics/StatisticsEvent.hpp"
#include "engine/base/Text.hpp"
#include "engine/time/Clock.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/RandomHelper.hpp"
#include "framework/core/TimeHelper.hpp"
#include "framework/core/Utils.hpp"
#include "framework/ui/UpdateManager.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/tables/rows/ArenaRows.hpp"
#include "game/base/tables/rows/GoodsRows.hpp"
#include "sdk/HostCalls.hpp"
#include "sdk/device/AppInfoManager.hpp"
#include <algorithm>

namespace Proj_vekt {
namespace {

// The victory screen is empty during this time. If the answer comes later, it still shows the flag.
constexpr double LongestWaitForCountry = 0.2;

Routine WaitForCountry(Result<int> country) {
    double end = Time().UnscaledTime() + LongestWaitForCountry;
    co_await Until([end] { return ConfigHelper::countryCodeReceived || Time().UnscaledTime() >= end; });
    country.Complete(ConfigHelper::playerCountryID);
}

// How many names come from each country, in the order in which the countries were drawn.
OrderedMap<int, int> DrawCountries(int count, int namesPerCountry) {
    std::vector<int> open = GameModule::Config().dicCountryConfig.Keys();
    OrderedMap<int, int> drawn;
    while (count > 0) {
        if (open.empty()) throw Error("The tables have too few names for so many players");
        std::size_t place = static_cast<std::size_t>(Utils::Random(0, static_cast<int>(open.size())));
        int country = open[place];
        if (country == 1 || country == 10) ++country; // made-up players never come from these two
        if (drawn.Get(country) < namesPerCountry) {
            ++drawn[country];
            --count;
        } else {
            open.erase(open.begin() + static_cast<std::ptrdiff_t>(place));
        }
    }
    return drawn;
}

}

std::vector<std::string> ConfigHelper::RandAIInfo(int count, bool withFlag) {
    const ConfigMgr& config = GameModule::Config();
    // The last name is never used.
    int names = static_cast<int>(config.dicAIName.Count());
    std::vector<std::string> players;
    for (const auto& [id, share] : DrawCountries(count, names - 1)) {
        const CountryConfigConfig* country = config.dicCountryConfig.Find(id);
        if (!country) throw Error("There is no country " + std::to_string(id));
        for (int name : RandomHelper::Randoms(share, 1, names)) {
            std::string player = GetNameByLangKey(country->LangKey, config.dicAIName.Get(name));
            if (withFlag) player = country->countryFlagName + ";" + player;
            int place = players.empty() ? 0 : RandomHelper::Random(0, static_cast<int>(players.size()) - 1);
            players.insert(players.begin() + place, std::move(player));
        }
    }
    return players;
}

std::string ConfigHelper::GetNameByLangKey(int langKey, const AINameConfig& row) {
    switch (langKey) {
    case 2: return row.en;
    case 3: return row.ja;
    case 4: return row.ko;
    case 5: return row.ru;
    case 6: return row.sp;
    case 7: return row.fr;
    case 8: return row.po;
    case 9: return row.ge;
    case 11: return row.In;
    case 12: return row.It;
    case 13: return row.Ma;
    default: return {};
    }
}

bool ConfigHelper::IsPlayerName(std::string_view text) {
    constexpr std::string_view Names[] = {"我", "私", "YOU", "나", "TÚ", "VOCÊ", "ТЫ"};
    return std::ranges::count(Names, text.substr(text.rfind(';') + 1)) != 0;
}

std::string ConfigHelper::GetCountryFlag(const std::string& countryCode) {
    for (const auto& [id, country] : GameModule::Config().dicCountryConfig)
        if (std::ranges::count(country.countryCode, countryCode) != 0) return country.countryFlagName;
    return "icon_country";
}

Result<int> ConfigHelper::GetPlayerCountry() {
    playerCountryID = -1;
    countryCodeReceived = false;
    Result<int> country;
    if (HostAnswers()) {
        AppInfoManager::Instance()->GetOnlineOsCountryCode_Override(&ConfigHelper::OnCountryCodeReceived);
        UpdateManager::Instance()->StartRoutine(WaitForCountry(country));
    } else {
        country.Complete(playerCountryID);
    }
    return country;
}

void ConfigHelper::OnCountryCodeReceived(const std::string& countryCode) {
    CLog::LogByColor(CLog::Green, "countryCode:" + countryCode);
    countryCodeReceived = true;
    for (const auto& [id, country] : GameModule::Config().dicCountryConfig) {
        if (std::ranges::count(country.countryCode, countryCode) == 0) continue;
        playerCountryID = id;
        return;
    }
}

bool ConfigHelper::TryParseStringToDateInt(std::string_view text, Date& date) {
    std::optional<Date> parsed = Date::Parse(text, "yyyyMMddHHmmss");
    if (parsed)
        date = *parsed;
    else
        CLog::LogByColor(CLog::Red, "活动时间转换错误！");
    return parsed.has_value();
}

std::optional<ConfigHelper::ActivityTimes> ConfigHelper::ReadActivityConfig(int id) {
    const auto* row = CommonGameModule::Activity::ActivityConfigMgr::I().GetActivityConfig(id);
    if (!row) return std::nullopt;
    auto first = [](const std::vector<std::string>& dates) {
        Date date;
        return !dates.empty() && TryParseStringToDateInt(dates[0], date) ? TimeHelper::ToTimestampLong(date) : 0;
    };
    ActivityTimes times{.end = first(row->overParams), .notice = first(row->noticeParams)};
    for (std::size_t i = 0; i < std::min(row->launchType.size(), row->launchParams.size()); ++i) {
        const std::string& param = row->launchParams[i];
        if (row->launchType[i] == StatisticsEvent::Date) {
            times.start = first({param});
        } else if (row->launchType[i] == StatisticsEvent::Chapter) {
            std::optional<int> level = ParseInt(param);
            if (!level) return std::nullopt;
            times.unlockLevel = *level;
        }
    }
    return times;
}

int ConfigHelper::GetMagByMagName(std::string_view symbol) {
    if (!symbol.empty())
        for (const auto& [magnitude, unit] : GameModule::Config().dicLargeNum)
            if (unit.magName == symbol) return magnitude;
    return -1;
}

int ConfigHelper::GetRandomRankDownNum(int rank) {
    std::vector<int> range = {1, 2};
    const auto& rows = GameModule::Config().dicRankSub;
    for (int id = 1; const RankSubConfig* row = rows.Find(id); ++id) {
        range = row->randValue;
        if (row->areaValue >= rank) break;
    }
    return RandomHelper::RandomInRange(range);
}

}

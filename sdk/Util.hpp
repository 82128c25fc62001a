#pragma once
#include "engine/base/OrderedMap.hpp"
#include "engine/data/Json.hpp"
#include "framework/core/GameFramework.hpp"
#include "sdk/purchases/Commodity.hpp"
#include "sdk/user/LoginUserData.hpp"

namespace GameFramework {

// Parses the host's answers, and keeps two encrypted files: the logged-in player, and what the player owns for good or
// has subscribed to.
struct Util {
    static constexpr const char* SaveFileName = "LoginUserInfo.txt";
    static constexpr const char* CommoditySaveFileName = "IapCommodity.txt";

    // Parses a JSON object; null for any other text. Missing keys read as "".
    static Json DataParse(const std::string& text);
    // Parses a JSON list; entries that aren't objects are null. No value if the text isn't a list.
    static std::optional<std::vector<Json>> DataParses(const std::string& text);

    // Parses "{userId=12, userName=Tom}". Values may contain commas. If a key occurs twice, the first value counts.
    static OrderedMap<std::string, std::string> DataParseUserInfo(const std::string& text);
    static std::optional<LoginUserData> ResolveUserInfo(const std::string& userText);

    // No value if nobody was saved. The file holds no password, and only its owner can read it.
    static std::optional<LoginUserData> ReadLoginUserInfo();
    static void SaveLoginUserInfo(LoginUserData user);
    static void DeleteLoginInfo();

    // For the running game.
    static std::vector<Commodity> ReadCommodityInfo();
    static void SaveCommodityInfo(const std::vector<Commodity>& commodities);
    static void DeleteCommodityInfo();

    static void DeleteSDKCashInfo();
};

}

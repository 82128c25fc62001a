#pragma once
#include "engine/base/OrderedMap.hpp"
#include "engine/data/Json.hpp"
#include "framework/core/GameFramework.hpp"
#include "sdk/purchases/Commodity.hpp"
#include "sdk/user/LoginUserData.hpp"

namespace GameFramework {

// Reads what the host answers, and keeps two enciphered files: the player who is logged in, and what was bought for good.
struct Util {
    static constexpr const char* SaveFileName = "LoginUserInfo.txt";
    static constexpr const char* CommoditySaveFileName = "IapCommodity.txt";

    // An object, or null for any other text. Keys that are missing read as "".
    static Json DataParse(const std::string& text);
    // The entries of a list, null where one is no object; none when the text is no list.
    static std::optional<std::vector<Json>> DataParses(const std::string& text);

    // "{userId=12, userName=Tom}". The first value of a key counts.
    static OrderedMap<std::string, std::string> DataParseUserInfo(const std::string& text);
    static std::optional<LoginUserData> ResolveUserInfo(const std::string& userText);

    // None when nobody was saved. The file is readable by its owner only, and has no password.
    static std::optional<LoginUserData> ReadLoginUserInfo();
    static void SaveLoginUserInfo(LoginUserData user);
    static void DeleteLoginInfo();

    // Of the running game.
    static std::vector<Commodity> ReadCommodityInfo();
    static void SaveCommodityInfo(const std::vector<Commodity>& commodities);
    static void DeleteCommodityInfo();

    static void DeleteSDKCashInfo();
};

}

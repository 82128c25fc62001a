#pragma once
#include "framework/ui/ELangType.hpp"
#include <string>

namespace GameFramework {

// The few texts that are shown before a game's own language table is loaded, or if it has none.
enum class GameFrameWorkLangKey {
    VideoNoReady,
    AntiAddictionTips,
    BuyFailed,
    UnFinishOrderTips,
    True,
    Fasle,
    IapRestoreSuc,
    IapBuySuc,
    TimeOutTipes,
    Evaluate_Title,
    Evaluate_unLike,
    Evaluate_wait,
    Evaluate_GoEvaluate,
    Login_Reconnect,
    Iap_ContinueBuy,
    Login_GoLogin,
    Login_LoginTimeOut,
    Iap_UserTourist,
};

// Keys of the built-in table "Config/GFLanguageConfig".
struct GFLangKey {
    static constexpr const char* Iap_AlreadyBuy = "Iap.AlreadyBuy";
    static constexpr const char* Sdk_UserProtocol = "Sdk_UserProtocol";
    static constexpr const char* Sdk_Policy = "Sdk_Policy";
    static constexpr const char* Sdk_And = "Sdk_And";
};

struct GameFrameWorkLang {
    // In simplified or traditional Chinese, Japanese or Korean, otherwise in English.
    static std::string Get(GameFrameWorkLangKey key);
    // From the built-in table. A missing key is returned as it is. "\\n" in a text is a line break.
    static std::string Get(const std::string& key);
    // The same, without converting line breaks.
    static std::string Get(const std::string& key, ELangType language);
};

}

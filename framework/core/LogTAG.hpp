#pragma once
#include <boost/describe/enum.hpp>
#include <cstdint>

namespace GameFramework {

// The sources of log lines, one bit each, so that they can be silenced individually.
enum class LogTAG : std::uint32_t {
    AssetBundles = 0x1,
    Audio = 0x2,
    Config = 0x4,
    GameModel = 0x8,
    Download = 0x10,
    Effect = 0x20,
    Fsm = 0x40,
    Lang = 0x80,
    NetWork = 0x100,
    Time = 0x200,
    UI = 0x400,
    Report = 0x800,
    IAP = 0x1000,
    Login = 0x2000,
    Patch = 0x4000,
    SDK = 0x8000,
    Ads = 0x10000,
    GFDefault = 0x20000,
    GameTAG1 = 0x40000,
    GameTAG2 = 0x80000,
    GameTAG3 = 0x100000,
    GameTAG4 = 0x200000,
    GameTAG5 = 0x400000,
    GameTAG6 = 0x800000,
    AssetBundlesDetailed = 0x1000000, // silent unless activated
};
BOOST_DESCRIBE_ENUM(LogTAG, AssetBundles, Audio, Config, GameModel, Download, Effect, Fsm, Lang, NetWork, Time, UI,
                    Report, IAP, Login, Patch, SDK, Ads, GFDefault, GameTAG1, GameTAG2, GameTAG3, GameTAG4, GameTAG5,
                    GameTAG6, AssetBundlesDetailed)

constexpr LogTAG operator|(LogTAG a, LogTAG b) {
    return static_cast<LogTAG>(static_cast<std::uint32_t>(a) | static_cast<std::uint32_t>(b));
}
constexpr LogTAG operator&(LogTAG a, LogTAG b) {
    return static_cast<LogTAG>(static_cast<std::uint32_t>(a) & static_cast<std::uint32_t>(b));
}

}

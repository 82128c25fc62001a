#pragma once
#include <boost/describe/class.hpp>
#include <boost/describe/enum.hpp>
#include <string>

namespace GameFramework {

// How the store delivers a game's assets.
enum class GPAssetPackType { Disable, InstallTime, FastFollow, Ondemand };
BOOST_DESCRIBE_ENUM(GPAssetPackType, Disable, InstallTime, FastFollow, Ondemand)

struct GameInfo {
    int GameIndex = 0;
    std::string GameName;
    GameFramework::GPAssetPackType GPAssetPackType = {};
    std::string GPAssetPackName;
};
BOOST_DESCRIBE_STRUCT(GameInfo, (), (GameIndex, GameName, GPAssetPackType, GPAssetPackName))

}

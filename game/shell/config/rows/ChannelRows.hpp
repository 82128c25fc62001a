#pragma once
#include "framework/ui/Lang.hpp"
#include "game/shell/Proj_vekt.hpp"

namespace Proj_vekt {

// Which procedure the players of a platform run under: those without a test group, and those of groups A to E.
struct ChannelConfig {
    int id = 0; // an EReleasePlatform
    int noAB = 0, channelA = 0, channelB = 0, channelC = 0, channelD = 0, channelE = 0;
    int UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(ChannelConfig, (), (id, noAB, channelA, channelB, channelC, channelD, channelE))

struct ChannelProcedureConfig {
    int id = 0, UIStyle = 0, ConfigMode = 0;
    int UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(ChannelProcedureConfig, (), (id, UIStyle, ConfigMode))

struct ProductChannelConfig {
    int id = 0, channelId = 0, productId = 0;
    Lang price;
    int UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(ProductChannelConfig, (), (id, channelId, productId, price))

}

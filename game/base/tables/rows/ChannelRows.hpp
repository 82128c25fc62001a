#pragma once
#include "common/shell/ChannelConfig.hpp"
#include "framework/ui/Lang.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {

struct ChannelProcedureConfig {
    int id = 0;
    int UIStyle = 0, ConfigMode = 0; // unused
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

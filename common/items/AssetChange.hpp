#pragma once
#include "common/account/HttpProtocol.hpp"

namespace ItemModule {

// The answer of a service that keeps the player's goods: what a change cost, what it brought, and the new balance.
struct ItemNetData {
    int id = 0, number = 0;
};
BOOST_DESCRIBE_STRUCT(ItemNetData, (), (id, number))
using ItemData = ItemNetData;
struct Ace {
    std::vector<ItemNetData> costs, outputs, finals;
};
BOOST_DESCRIBE_STRUCT(Ace, (), (costs, outputs, finals))
struct AssetChangeData {
    Ace ace;
};
BOOST_DESCRIBE_STRUCT(AssetChangeData, (), (ace))

using AssetChangeResponse = GameFramework::Response<AssetChangeData>;

}

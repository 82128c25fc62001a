#pragma once
#include "common/items/ItemRows.hpp"

namespace ItemModule {

// How many of an item the player has.
struct ItemUserData {
    int itemId = 0;
    std::int64_t itemCount = 0;
    int holdTime = 0; // seconds left to keep it; -999 once they are over
};
BOOST_DESCRIBE_STRUCT(ItemUserData, (), (itemId, itemCount, holdTime))

struct ProductUserData {
    int productId = 0;
    int buyCount = 0, haveBuyTimes = 0; // purchases left and made in this period
    int lastResetTime = 0;
    std::int64_t nextRefreshTimeStamp = 0; // 0: not planned
    std::int64_t consumeItemPrice = 0;     // of the next purchase

    const GameProductConfig* Config() const;
    bool lastBuyTimesEnough() const;
};
BOOST_DESCRIBE_STRUCT(ProductUserData, (),
                      (productId, buyCount, haveBuyTimes, lastResetTime, nextRefreshTimeStamp, consumeItemPrice))

struct ItemManagerData {
    std::int64_t saveTimestamp = -1;
    int lastExitDayOfYear = -1; // of the last daily reset
    std::vector<ItemUserData> itemUserDatas;
    std::vector<ProductUserData> productUserDatas;
};
BOOST_DESCRIBE_STRUCT(ItemManagerData, (), (saveTimestamp, lastExitDayOfYear, itemUserDatas, productUserDatas))

}

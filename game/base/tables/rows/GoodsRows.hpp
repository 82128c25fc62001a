#pragma once
#include "framework/ui/Lang.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {

struct GameItemConfig {
    int id = 0;
    std::string atlasName, itemIcon, itemIcon2, itemIcon3; // small, large, for tasks
    Lang name, detail;
    int type1 = 0, type2 = 0, paramInt = 0; // common/items reads these with its own row class
    std::string item_game;
    // Unused.
    int funType = 0, itemType = 0, quality = 0, activeParam = 0, effectHours = 0;
    std::string paramString, useParam1, useParam2, useParam3;
    int UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(GameItemConfig, (),
                      (id, type1, type2, funType, itemType, atlasName, itemIcon, itemIcon2, itemIcon3, quality, name,
                       detail, item_game, paramInt, paramString, activeParam, useParam1, useParam2, useParam3,
                       effectHours))

struct GameProductConfig {
    enum StoreType { Bundle, GoldenBundle, CoinPack, LimitedItemBag, NoAdsPack, JewelPack, PiggyBank, DiamondBag };

    int id = 0, isActive = 0;
    int orderId = 0; // the order in the store
    int storeType = 0;
    Lang name, PackTag;
    int NoAds = 0;
    std::string icon;
    std::string itemConfig;                           // "1002_300;1001_500": goods and their counts
    std::string price;                                // the product's name in the platform's store
    Lang priceText;                                   // shown until that store has sent a price
    int getType = 0, buyLimit = 0, buyLimitParam = 0; // common/items reads these with its own row class
    Lang detail;                                      // unused
    int videoBtnId = 0;
    int UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(GameProductConfig, (),
                      (id, isActive, orderId, storeType, name, detail, PackTag, NoAds, icon, itemConfig, getType, price,
                       priceText, videoBtnId, buyLimit, buyLimitParam))

// The offer that starts when a certain level has been won: row 1.
struct LimitedProductConfig {
    int id = 0, productId = 0;
    bool isActive = false;
    int limitedTime = 0; // hours
    int levelId = 0;
    int UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(LimitedProductConfig, (), (id, productId, isActive, limitedTime, levelId))

struct SkinConfig {
    int id = 0;
    int skinType = 0; // 1 to 3: a SoldierType, 4: scenes
    std::string iconName;
    int prefabId = 0;
    int DiamondPrice = 0;
    int lockState = 0; // 2: every player has it
    int sortNo = 0;
    int special = 0; // soldier skins are random rewards only if this is 0, scenes unless it is 1
    std::string tag, describe;
    int price = 0; // unused
    int UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(SkinConfig, (),
                      (id, skinType, iconName, prefabId, price, DiamondPrice, lockState, sortNo, special, tag,
                       describe))

struct SkinSpecailAniConfig {
    int id = 0;
    std::string aniName;
    int UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(SkinSpecailAniConfig, (), (id, aniName))

struct MoneyConfig {
    int id = 0;
    std::string letter; // "EUR"
    std::string symbol;
    int UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(MoneyConfig, (), (id, letter, symbol))

// The symbol for a power of ten in abbreviated numbers.
struct LargeNumConfig {
    int mag = 0;
    std::string magName;
    int UniqueID() const { return mag; }
};
BOOST_DESCRIBE_STRUCT(LargeNumConfig, (), (mag, magName))

}

#pragma once
#include "framework/ui/Lang.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {

struct GameItemConfig {
    int id = 0, type1 = 0, type2 = 0, funType = 0, itemType = 0;
    std::string atlasName, itemIcon, itemIcon2, itemIcon3; // small, large, for tasks
    int quality = 0;
    Lang name, detail;
    std::string item_game;
    int paramInt = 0;
    std::string paramString;
    int activeParam = 0;
    std::string useParam1, useParam2, useParam3;
    int effectHours = 0;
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
    Lang name, detail, PackTag;
    int NoAds = 0;
    std::string icon;
    std::string itemConfig; // "1002_300;1001_500": goods and their counts
    int getType = 0;
    std::string price; // the product's name in the platform's store
    Lang priceText;    // until that store has told one
    int videoBtnId = 0, buyLimit = 0, buyLimitParam = 0;
    int UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(GameProductConfig, (),
                      (id, isActive, orderId, storeType, name, detail, PackTag, NoAds, icon, itemConfig, getType, price,
                       priceText, videoBtnId, buyLimit, buyLimitParam))

// An offer that opens when a level is won.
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
    int price = 0, DiamondPrice = 0;
    int lockState = 0; // 2: every player has it
    int sortNo = 0;
    int special = 0; // never a chance reward
    std::string tag, describe;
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

// The sign of a power of ten in short numbers.
struct LargeNumConfig {
    int mag = 0;
    std::string magName;
    int UniqueID() const { return mag; }
};
BOOST_DESCRIBE_STRUCT(LargeNumConfig, (), (mag, magName))

}

#pragma once
#include "framework/core/GameFramework.hpp"
#include "framework/core/RandomHelper.hpp"
#include "framework/ui/Lang.hpp"

// Goods that all games share. These row classes read the running game's tables; the game's own classes of the same
// names may have more columns.
namespace ItemModule {
using namespace GameFramework;

struct GameItemConfig {
    int id = 0;
    int type1 = 0, type2 = 0; // choose the class of the item, see FactoryBase
    std::string icon;
    int quality = 0;
    Lang name, detail;
    std::string item_game; // for the analytics
    int paramInt = 0;      // for a package its packageId
    std::string paramString;
    int activeParam = 0;
    std::string useParam1, useParam2, useParam3;
    int effectHours = 0;

    int UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(GameItemConfig, (),
                      (id, type1, type2, icon, quality, name, detail, item_game, paramInt, paramString, activeParam,
                       useParam1, useParam2, useParam3, effectHours))

// A line of a package: with a chance of rewardRandom percent, it draws rewardItemCount entries from a reward group.
struct GamePackageConfig {
    int packageRewardId = 0, packageId = 0, rewardId = 0, rewardRandom = 0, rewardItemCount = 0;

    int UniqueID() const { return packageRewardId; }
};
BOOST_DESCRIBE_STRUCT(GamePackageConfig, (), (packageRewardId, packageId, rewardId, rewardRandom, rewardItemCount))

// An entry of a reward group.
struct GameRewardConfig {
    int rewardItemId = 0, rewardId = 0, itemId = 0;
    int itemCountMin = 0, itemCountMax = 0; // inclusive
    int weight = 0, rewardOrder = 0;

    int UniqueID() const { return rewardItemId; }
};
BOOST_DESCRIBE_STRUCT(GameRewardConfig, (),
                      (rewardItemId, rewardId, itemId, itemCountMin, itemCountMax, weight, rewardOrder))

struct RewardRangeData : RandomObject {
    GameRewardConfig RewardConfig;
};

enum class ProductBuyType { Ad, ItemExchange, Purchasing, Free };
// How the next price is worked out from priceCalParam, whose first number is the item to pay with.
enum class PriceType { Fixed, RangeRandom, EnumSeq, EnumRandom, ArithProg, GeomProg };
// When a product can be bought again; refreshPeriod holds seconds, hours of the day or days of the week.
enum class ProductRestrictType { None, Daily, Forever, FixedCycle, DailyMoment, WeekDays };
enum class RewardState { Lock, Show, WaitGet, Get };
enum class receiveMode { Normal, Video, Item };

struct GameProductConfig {
    int id = 0;
    Lang name, detail;
    std::string icon;
    int itemId = 0, itemCount = 0;
    int getType = 0; // ProductBuyType
    Lang iapPrice;
    std::string IapGameKey, price;
    int videoBtnId = 0;
    int buyLimit = 0; // ProductRestrictType
    std::vector<int> refreshPeriod;
    int buyLimitParam = 0; // purchases per period; 0: no limit
    int storeID = 0, order = 0, fixedTag = 0, forceRefreshTag = 0, refreshType = 0;
    std::vector<std::string> refreshConditionParam;
    int randomWeight = 0;
    int priceType = 0; // PriceType
    std::vector<int> priceCalParam;
    int unEnoughShow = 0;
    Lang tag;

    int UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(GameProductConfig, (),
                      (id, name, detail, icon, itemId, itemCount, getType, iapPrice, IapGameKey, price, videoBtnId,
                       buyLimit, refreshPeriod, buyLimitParam, storeID, order, fixedTag, forceRefreshTag, refreshType,
                       refreshConditionParam, randomWeight, priceType, priceCalParam, unEnoughShow, tag))

}

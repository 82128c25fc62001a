#pragma once
#include "game/base/save/CommanderData.hpp"
#include "game/base/save/SceneMapData.hpp"
#include <cstdint>
#include <string>

namespace Proj_vekt {

// The player's progress. The field names are used in saved games. New players start with these values, and with the
// tools, skins and commanders that LocalDataManager adds from the tables.

struct ToolCount {
    int id = 0, count = 0; // a ToolType
};
BOOST_DESCRIBE_STRUCT(ToolCount, (), (id, count))

struct PlayerSkinData {
    int skinId = 0;   // a row of SkinConfig
    int skinType = 0; // the SoldierType that wears it
    bool isUnlock = false;
    int sortNo = 0, special = 0;
    bool isNew = false; // not viewed yet
};
BOOST_DESCRIBE_STRUCT(PlayerSkinData, (), (skinId, skinType, isUnlock, sortNo, special, isNew))

struct LimitedItemBagInfo {
    bool isActive = false;
    int id = 0;                   // a row of LimitedProductConfig
    int ItemBagId = 0;            // a row of GameProductConfig
    std::int64_t LimitedTime = 0; // when it ends, in milliseconds as in ServerTimeModule
};
BOOST_DESCRIBE_STRUCT(LimitedItemBagInfo, (), (isActive, id, ItemBagId, LimitedTime))

struct LocalData {
    int LevelID = 0;
    int defeatState = 0; // 0: the last level has begun, 1: it was lost, 2: it was won
    int UsedCommanderId = 1;
    int goldNum = 0, diamondsNum = 0;
    int bankNum = 0; // diamonds in the piggy bank
    std::vector<ToolCount> toolCounts;
    int skinNo_normal = 0, skinNo_defense = 0, skinNo_attack = 0; // ids of SkinConfig modulo 100
    int sceneMapSkinId = 1;
    int level_normal = 1, level_attack = 1, level_defense = 1; // of the towers
    int replayNum = 0;
    bool HasFirstCharge = false;
    std::vector<PlayerSkinData> list_playerskin;
    std::vector<int> newPSkinId; // rewritten at each save, like limitedBagInfos and newSSkinId
    std::vector<LimitedItemBagInfo> limitedBagInfos;
    std::vector<SceneMapData> sceneMapDatas;
    std::vector<int> newSSkinId;
    std::vector<CommanderData> commanderDatas;
    std::vector<std::string> PurchasedJewelKey;
    std::vector<std::string> DeliveredOrders; // all purchases whose goods are included here
    bool HasNoAds = false;                    // the player has paid to remove adverts
};
BOOST_DESCRIBE_STRUCT(LocalData, (),
                      (LevelID, defeatState, UsedCommanderId, goldNum, diamondsNum, bankNum, toolCounts, skinNo_normal,
                       skinNo_defense, skinNo_attack, sceneMapSkinId, level_normal, level_attack, level_defense,
                       replayNum, HasFirstCharge, list_playerskin, newPSkinId, limitedBagInfos, sceneMapDatas,
                       newSSkinId, commanderDatas, PurchasedJewelKey, DeliveredOrders, HasNoAds))

}

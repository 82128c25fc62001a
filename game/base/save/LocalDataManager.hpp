#pragma once
#include "engine/base/OrderedMap.hpp"
#include "framework/storage/DataManagerPool.hpp"
#include "game/base/Proj_vekt.hpp"
#include "game/base/goods/GoodsType.hpp"
#include "game/base/save/LocalData.hpp"

namespace Proj_vekt {

struct AllSkillConfig;
struct OldToolPropertyClass;
enum class SoldierType;

// The player's progress and goods.
//
//     GameModule::LocalData()->LevelID() = 12;
//     if (GameModule::LocalData()->goldNum() >= price) ...
//
// Another save can replace this one at any time, such as one from the cloud after a login. So keep ids, and look up
// records whenever you need them. Change goods through ToolControl, which notifies everyone.
class LocalDataManager : public DataManagerBase {
public:
    static constexpr ModelRegister Mark{"Proj_vekt", true};

    LocalData localData;
    // The records in localData by id, except those that are no longer in any table. Skins are ordered by sortNo.
    OrderedMap<int, PlayerSkinData*> dic_playerskin;
    OrderedMap<int, SceneMapData*> dic_sceneMapSkinData;
    OrderedMap<int, CommanderData*> dic_commanderData;
    OrderedMap<int, ToolCount*> dic_toolCount;
    // The current offers. They are added and removed here.
    OrderedMap<int, LimitedItemBagInfo> dic_limitedBagConfig;

    int& LevelID() { return localData.LevelID; }
    int& DefeatState() { return localData.defeatState; }
    int& goldNum() { return localData.goldNum; }
    int& diamondsNum() { return localData.diamondsNum; }
    int GetDiamondsNum() const { return localData.diamondsNum; }
    int& bankNum() { return localData.bankNum; }
    int& skinNo_normal() { return localData.skinNo_normal; }
    int& skinNo_defense() { return localData.skinNo_defense; }
    int& skinNo_attack() { return localData.skinNo_attack; }
    int& SceneSkinID() { return localData.sceneMapSkinId; }
    int& level_normal() { return localData.level_normal; }
    int& level_attack() { return localData.level_attack; }
    int& level_defense() { return localData.level_defense; }
    int& ReplayNum() { return localData.replayNum; }
    bool& HasFirstCharge() { return localData.HasFirstCharge; }
    int UsedCommanderId() const { return localData.UsedCommanderId; }
    void SetUsedCommander(int id) { localData.UsedCommanderId = id; }

    // Gold, diamonds and tools. A change that would go below 0 is refused, and so are tools that the save doesn't have.
    int GetToolNum(ToolType id) const;
    bool AddToolNum(ToolType id, int delta);
    // Returns false if there isn't enough. The caller has to send "ToolChange".
    bool CostGold(int cost);
    // The tools whose skills the player's level has unlocked.
    std::vector<const AllSkillConfig*> GetUnlockSkillItem() const;

    // The number of the skin worn by a kind of soldier.
    int GetSkinUse(SoldierType type) const;
    void SetSkinUse(SoldierType type, int skin);
    // The unlocked or the locked skins. `skipSpecial` leaves out those that can't be random rewards.
    std::vector<PlayerSkinData*> GetLockPlayerSkin(bool unlocked, bool skipSpecial) const;
    std::vector<SceneMapData*> GetLockSceneMap(bool unlocked, bool skipSpecial) const;
    // The first skin that a kind of soldier still lacks, leaving out those that can't be random rewards. 0 if there is
    // none.
    int FindGiftSkin(SoldierType type) const;
    void UnlockPlayerSkin(int skinId, bool markNew);
    void UnlockSceneSkin(int sceneId, bool markNew);

    // Null if there is none. Without an id, returns the commander in use.
    CommanderData* GetCommanderData(int id) const { return dic_commanderData.Get(id); }
    CommanderData& GetCommanderData() const;
    // Buys a skill level, or the commander if still locked. Returns false if there isn't enough gold.
    bool UpgradeCommander(int id, int skillIndex);
    int GetCommanderTotalLevel() const;
    int GetTowerTotalLevel() const;
    // Whether it is time to introduce the commanders to the player.
    bool ShowCommanderGuild() const;

    // Jewel packs, by product name in the platform's store. The first purchase of each gives twice as much.
    bool HasPurchasedJewelKey(const std::string& key) const;
    void SetPurchasedJewelKey(const std::string& key);
    void SuccessFirstCharge() { localData.HasFirstCharge = true; }

    void OnInit() override;
    void OnSave() override;
    void UpdateDataCallBack(const std::string& json) override;

private:
    void BuildPlayerSkinTable();
    void BuildLimitedBagTable();
    void BuildSceneSkinTable();
    void BuildCommanderTable();
    void BuildToolTable(const OldToolPropertyClass* old);
    void DropUnknownChoices();
};

}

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
//     if (GameModule::LocalData()->CostGold(price)) ...
//
// Another save can take the place of this one at any time: after a login, from the cloud. So keep ids, and look a record
// up whenever you need it. Goods change through ToolControl, which tells everybody.
class LocalDataManager : public DataManagerBase {
public:
    static constexpr ModelRegister Mark{"Proj_vekt", true};

    LocalData localData;
    // The records of localData by their ids, without those that no table knows any more. Skins are in the order of sortNo.
    OrderedMap<int, PlayerSkinData*> dic_playerskin;
    OrderedMap<int, SceneMapData*> dic_sceneMapSkinData;
    OrderedMap<int, CommanderData*> dic_commanderData;
    OrderedMap<int, ToolCount*> dic_toolCount;
    // The running bags; offers add and remove them here.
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

    // Gold, diamonds and tools. What would fall below 0 is refused, and so are tools that the save doesn't have.
    int GetToolNum(ToolType id) const;
    bool AddToolNum(ToolType id, int delta);
    // False when there is not enough.
    bool CostGold(int cost);
    // The tools of the skills that the player has come far enough for.
    std::vector<const AllSkillConfig*> GetUnlockSkillItem() const;

    // The number of the skin that a kind of soldier wears.
    int GetSkinUse(SoldierType type) const;
    void SetSkinUse(SoldierType type, int skin);
    // The unlocked skins or the locked ones; skipSpecial leaves out those that are no chance reward.
    std::vector<PlayerSkinData*> GetLockPlayerSkin(bool unlocked, bool skipSpecial) const;
    std::vector<SceneMapData*> GetLockSceneMap(bool unlocked, bool skipSpecial) const;
    // The first skin that a kind of soldier still lacks, without those that are no chance reward. 0: none.
    int FindGiftSkin(SoldierType type) const;
    void UnlockPlayerSkin(int skinId, bool markNew);
    void UnlockSceneSkin(int sceneId, bool markNew);

    // Null when there is none; without an id the one in use.
    CommanderData* GetCommanderData(int id) const { return dic_commanderData.Get(id); }
    CommanderData& GetCommanderData() const;
    // Buys a level of the skill, or the commander itself while it is locked. False when there is not enough gold.
    bool UpgradeCommander(int id, int skillIndex);
    int GetCommanderTotalLevel() const;
    int GetTowerTotalLevel() const;
    // It is time to show the player the commanders.
    bool ShowCommanderGuild() const;

    // Jewel packs, by the names of their products in the platform's store: the first purchase of each gives twice as much.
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

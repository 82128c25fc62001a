#include "engine/data/Json.hpp"
#include "framework/storage/GameDataVersionMgr.hpp"
#include "game/base/ServerTimeModule.hpp"
#include "game/base/save/LocalDataManager.hpp"
#include "game/base/save/OldToolPropertyClass.hpp"
#include "game/base/tables/ConfigMgr.hpp"
#include "game/base/tables/rows/BattleRows.hpp"
#include "game/base/tables/rows/CommanderRows.hpp"
#include "game/base/tables/rows/GoodsRows.hpp"
#include <algorithm>

// Builds the record and its tables from the saved text, and the text from them.
namespace Proj_vekt {
namespace {

// In SkinConfig.
constexpr int SceneSkins = 4;
constexpr int UnlockedFromTheStart = 2;

template<class Record>
bool Has(const std::vector<Record>& records, int Record::*id, int wanted) {
    return std::ranges::find(records, wanted, id) != records.end();
}

bool Has(const std::vector<int>& ids, int id) { return std::ranges::count(ids, id) > 0; }

bool IsFurther(const std::string& save, const std::string& other) {
    const auto mine = FromJson<LocalData>(save), theirs = FromJson<LocalData>(other);
    return mine && theirs && mine->LevelID > theirs->LevelID && mine->HasNoAds >= theirs->HasNoAds &&
           std::ranges::all_of(theirs->DeliveredOrders, [&](const std::string& order) {
               return std::ranges::count(mine->DeliveredOrders, order) > 0;
           });
}

// The records that still have a row, by id.
template<class Record, class Row>
OrderedMap<int, Record*> TableOf(std::vector<Record>& records, int Record::*id, const OrderedMap<int, Row>& rows,
                                 int Record::*order = nullptr) {
    std::vector<Record*> known;
    for (Record& record : records)
        if (rows.Has(record.*id)) known.push_back(&record);
    if (order) std::ranges::stable_sort(known, {}, [&](const Record* record) { return record->*order; });
    OrderedMap<int, Record*> table;
    for (Record* record : known) table.Add(record->*id, record);
    return table;
}

// The row's skills in its order, at the levels that the player has bought.
void TakeSkills(CommanderData& commander, const CommanderConfig& row) {
    std::vector<CommanderSkillData> skills;
    for (int id : row.skills) {
        auto saved = std::ranges::find(commander.skillsData, id, &CommanderSkillData::skillId);
        int level = saved == commander.skillsData.end() ? 1 : saved->skillLevel;
        skills.push_back({id, std::clamp(level, 1, CommanderSkillData::TopLevel)});
    }
    commander.skillsData = std::move(skills);
}

template<class Record>
std::vector<int> NewOnes(const std::vector<Record>& records, int Record::*id) {
    std::vector<int> ids;
    for (const Record& record : records)
        if (record.isNew) ids.push_back(record.*id);
    return ids;
}

}

void LocalDataManager::UpdateDataCallBack(const std::string& json) {
    localData = ReadRecord<LocalData>(json);
    std::optional<OldToolPropertyClass> old;
    if (!json.empty() && localData.toolCounts.empty()) old = FromJson<OldToolPropertyClass>(json);
    BuildPlayerSkinTable();
    BuildLimitedBagTable();
    BuildSceneSkinTable();
    BuildCommanderTable();
    BuildToolTable(old ? &*old : nullptr);
    DropUnknownChoices();
}

// What is in use may no longer be in the tables, but everything else relies on it.
void LocalDataManager::DropUnknownChoices() {
    const LocalData fresh;
    if (!dic_commanderData.Has(localData.UsedCommanderId)) localData.UsedCommanderId = fresh.UsedCommanderId;
    if (!dic_sceneMapSkinData.Has(localData.sceneMapSkinId)) localData.sceneMapSkinId = fresh.sceneMapSkinId;
    for (SoldierType type : {SoldierType::Normal, SoldierType::Defense, SoldierType::Attack})
        if (!dic_playerskin.Has(static_cast<int>(type) * 100 + GetSkinUse(type))) SetSkinUse(type, 0);
}

void LocalDataManager::BuildPlayerSkinTable() {
    const auto& rows = ConfigMgr::Instance().dicSkin;
    std::vector<PlayerSkinData>& skins = localData.list_playerskin;
    for (PlayerSkinData& skin : skins) skin.isNew = Has(localData.newPSkinId, skin.skinId);
    for (const auto& [id, row] : rows)
        if (row.skinType != SceneSkins && !Has(skins, &PlayerSkinData::skinId, id))
            skins.push_back({.skinId = id, .isUnlock = row.lockState == UnlockedFromTheStart});
    for (PlayerSkinData& skin : skins) {
        const SkinConfig* row = rows.Find(skin.skinId);
        if (!row) continue;
        skin.skinType = row->skinType;
        skin.sortNo = row->sortNo;
        skin.special = row->special;
    }
    dic_playerskin = TableOf(skins, &PlayerSkinData::skinId, rows, &PlayerSkinData::sortNo);
}

void LocalDataManager::BuildLimitedBagTable() {
    const std::int64_t now = ServerTimeModule::Now();
    dic_limitedBagConfig.Clear();
    for (const LimitedItemBagInfo& bag : localData.limitedBagInfos) {
        const GameProductConfig* product = ConfigMgr::Instance().dicGameProduct.Find(bag.ItemBagId);
        if (product && product->isActive == 1 && bag.LimitedTime > now) dic_limitedBagConfig.Add(bag.id, bag);
    }
}

void LocalDataManager::BuildSceneSkinTable() {
    const auto& rows = ConfigMgr::Instance().dicSkin;
    std::vector<SceneMapData>& scenes = localData.sceneMapDatas;
    for (SceneMapData& scene : scenes) scene.isNew = Has(localData.newSSkinId, scene.sceneId);
    for (const auto& [id, row] : rows)
        if (row.skinType == SceneSkins && !Has(scenes, &SceneMapData::sceneId, id))
            scenes.push_back({.sceneId = id, .isUnlock = row.lockState == UnlockedFromTheStart, .sortNo = row.sortNo});
    dic_sceneMapSkinData = TableOf(scenes, &SceneMapData::sceneId, rows, &SceneMapData::sortNo);
}

void LocalDataManager::BuildCommanderTable() {
    const auto& rows = ConfigMgr::Instance().dicCommander;
    std::vector<CommanderData>& commanders = localData.commanderDatas;
    for (const auto& [id, row] : rows)
        if (!Has(commanders, &CommanderData::Id, id)) commanders.push_back({.Id = id, .curLevel = 1});
    for (CommanderData& commander : commanders)
        if (const CommanderConfig* row = rows.Find(commander.Id)) TakeSkills(commander, *row);
    dic_commanderData = TableOf(commanders, &CommanderData::Id, rows);
}

void LocalDataManager::BuildToolTable(const OldToolPropertyClass* old) {
    constexpr int atFirst = 2;
    std::vector<ToolCount>& tools = localData.toolCounts;
    for (const auto& [id, row] : ConfigMgr::Instance().dicAllSkill)
        if (!Has(tools, &ToolCount::id, row.gameItem)) tools.push_back({row.gameItem, atFirst});
    dic_toolCount.Clear();
    for (ToolCount& tool : tools) {
        int count = old ? old->GetToolNum(static_cast<ToolType>(tool.id)) : -1;
        if (count != -1) tool.count = count;
        dic_toolCount.Add(tool.id, &tool);
    }
}

void LocalDataManager::OnInit() {
    GameDataVersionMgr::LeadingKey = DataKey();
    GameDataVersionMgr::IsFurther = &IsFurther;
    UpdataData(true);
}

void LocalDataManager::OnSave() {
    localData.limitedBagInfos.clear();
    for (const auto& [id, bag] : dic_limitedBagConfig) localData.limitedBagInfos.push_back(bag);
    localData.newPSkinId = NewOnes(localData.list_playerskin, &PlayerSkinData::skinId);
    localData.newSSkinId = NewOnes(localData.sceneMapDatas, &SceneMapData::sceneId);
    SaveLocalData(ToJson(localData));
}

}

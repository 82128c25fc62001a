#include "game/base/save/LocalDataManager.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/GlobalEventType.hpp"
#include "game/base/PlayedLevel.hpp"
#include "game/base/tables/rows/BattleRows.hpp"
#include "game/base/tables/rows/CommanderRows.hpp"
#include "game/base/tables/rows/GoodsRows.hpp"
#include <algorithm>

namespace Proj_vekt {

int LocalDataManager::GetToolNum(ToolType id) const {
    if (id == ToolType::Gold) return localData.goldNum;
    if (id == ToolType::Diamond) return localData.diamondsNum;
    const ToolCount* tool = dic_toolCount.Get(static_cast<int>(id));
    return tool ? tool->count : 0;
}

bool LocalDataManager::AddToolNum(ToolType id, int delta) {
    ToolCount* tool = dic_toolCount.Get(static_cast<int>(id));
    int* number = id == ToolType::Gold      ? &localData.goldNum
                  : id == ToolType::Diamond ? &localData.diamondsNum
                  : tool                    ? &tool->count
                                            : nullptr;
    if (!number) return false;
    std::int64_t sum = std::int64_t(*number) + delta;
    if (id == ToolType::Gold) CLog::Warning("添加金币：" + std::to_string(sum), sum >= 0);
    if (sum < 0) return false;
    *number = static_cast<int>(std::min<std::int64_t>(sum, std::numeric_limits<int>::max()));
    return true;
}

bool LocalDataManager::CostGold(int cost) {
    if (localData.goldNum < cost) return false;
    localData.goldNum -= cost;
    if (cost > 0) GameModule::ADHelper().ReportToolCost(static_cast<int>(ToolType::Gold), 1, cost, localData.goldNum);
    return true;
}

int LocalDataManager::GetSkinUse(SoldierType type) const {
    switch (type) {
    case SoldierType::Normal: return localData.skinNo_normal;
    case SoldierType::Defense: return localData.skinNo_defense;
    case SoldierType::Attack: return localData.skinNo_attack;
    default: return 0;
    }
}

void LocalDataManager::SetSkinUse(SoldierType type, int skin) {
    switch (type) {
    case SoldierType::Normal: localData.skinNo_normal = skin; break;
    case SoldierType::Defense: localData.skinNo_defense = skin; break;
    case SoldierType::Attack: localData.skinNo_attack = skin; break;
    default: break;
    }
}

std::vector<PlayerSkinData*> LocalDataManager::GetLockPlayerSkin(bool unlocked, bool skipSpecial) const {
    std::vector<PlayerSkinData*> skins;
    for (const auto& [id, skin] : dic_playerskin)
        if (skin->isUnlock == unlocked && !(skipSpecial && skin->special != 0)) skins.push_back(skin);
    return skins;
}

int LocalDataManager::FindGiftSkin(SoldierType type) const {
    for (const PlayerSkinData* skin : GetLockPlayerSkin(false, true))
        if (skin->skinType == static_cast<int>(type)) return skin->skinId;
    return 0;
}

std::vector<SceneMapData*> LocalDataManager::GetLockSceneMap(bool unlocked, bool skipSpecial) const {
    std::vector<SceneMapData*> scenes;
    for (const auto& [id, scene] : dic_sceneMapSkinData) {
        if (skipSpecial && ConfigMgr::Instance().dicSkin.Get(id).special == 1) continue;
        if (scene->isUnlock == unlocked) scenes.push_back(scene);
    }
    return scenes;
}

namespace {

template<class Skin>
void Unlock(Skin* skin, bool markNew, const char* alreadyUnlocked, int id) {
    if (!skin) return;
    if (skin->isUnlock) return CLog::LogByColor(CLog::Red, Format(alreadyUnlocked, id));
    skin->isUnlock = true;
    skin->isNew = markNew;
}

}

void LocalDataManager::UnlockPlayerSkin(int skinId, bool markNew) {
    Unlock(dic_playerskin.Get(skinId), markNew, "模型皮肤 {0} 已解锁", skinId);
}

void LocalDataManager::UnlockSceneSkin(int sceneId, bool markNew) {
    Unlock(dic_sceneMapSkinData.Get(sceneId), markNew, "场景 {0} 已解锁", sceneId);
}

CommanderData& LocalDataManager::GetCommanderData() const {
    CommanderData* commander = GetCommanderData(UsedCommanderId());
    if (!commander) throw Error("The save has no commander " + std::to_string(UsedCommanderId()));
    return *commander;
}

bool LocalDataManager::UpgradeCommander(int id, int skillIndex) {
    CommanderData* commander = GetCommanderData(id);
    if (!commander) return false;
    if (commander->isUnlock) {
        CommanderSkillData& skill = commander->skillsData.at(static_cast<std::size_t>(skillIndex));
        if (!CostGold(skill.NextCost())) return false;
        ++commander->curLevel;
        ++skill.skillLevel;
    } else {
        if (!CostGold(commander->NextCost())) return false;
        commander->isUnlock = true;
        commander->curLevel = 1;
    }
    MsgDispatcher::SendToAll(GlobalEventType::ToolChange, {ToolType::Gold, true});
    return true;
}

int LocalDataManager::GetCommanderTotalLevel() const {
    int sum = 0;
    for (const auto& [id, commander] : dic_commanderData) sum += commander->curLevel;
    return sum;
}

int LocalDataManager::GetTowerTotalLevel() const {
    return localData.level_defense + localData.level_attack + localData.level_normal;
}

bool LocalDataManager::ShowCommanderGuild() const {
    constexpr int first = 1;
    if (localData.LevelID < ConfigMgr::Instance().dicCommander.Get(first).unlockLevel) return false;
    for (const auto& [id, commander] : dic_commanderData)
        if (commander->isUnlock) return false;
    return dic_commanderData.Has(first);
}

bool LocalDataManager::HasPurchasedJewelKey(const std::string& key) const {
    return !key.empty() && std::ranges::count(localData.PurchasedJewelKey, key) > 0;
}

void LocalDataManager::SetPurchasedJewelKey(const std::string& key) {
    if (!key.empty() && !HasPurchasedJewelKey(key)) localData.PurchasedJewelKey.push_back(key);
}

std::vector<const AllSkillConfig*> LocalDataManager::GetUnlockSkillItem() const {
    std::vector<const AllSkillConfig*> skills;
    int level = PlayedLevel::CurLevel();
    for (const auto& [id, skill] : ConfigMgr::Instance().dicAllSkill)
        if (skill.unLockLevel < level) skills.push_back(&skill);
    return skills;
}

}

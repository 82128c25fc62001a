#include "modes/config/ConfigMgr.hpp"
#include "framework/core/CLog.hpp"
#include "framework/storage/ConfigRead.hpp"
#include "modes/start/ProcessControl.hpp"

namespace Proj_morlu {
namespace {

constexpr int TakesBTables = 2;

template<class Row, class RowB>
void ReplaceRows(OrderedMap<int, Row>& rows, const OrderedMap<int, RowB>& by) {
    CLog::Log("[AB配置] 替换为B包关卡");
    rows.Clear();
    for (const auto& [id, row] : by) rows.Add(id, row);
}

}

ConfigMgr& ConfigMgr::Instance() {
    static ConfigMgr& instance = *new ConfigMgr;
    return instance;
}

void ConfigMgr::SetConfigABRes(Own<ResourcesInfo> res) { ConfigRead::configRes = res; }

void ConfigMgr::Initialize() {
    if (IsInitialize) return;
    auto read = [](auto&... tables) { (ConfigRead::ReloadConfig(tables), ...); };
    read(dicChannel, dicChannelProcedure, dicLevel, dicCharacterPurchase, dicLevelB, dicCharacterPurchaseB, dicMap,
         dicSkill, dicSkin, dicCharacter, dicCharacterB);
    settingConfig = ConfigRead::readConfigV<SettingConfig>().value_or(SettingConfig());
    IsInitialize = true;
}

void ConfigMgr::InitChanelData() {
    if (ProcessControl::I().procedureConfig.configType != TakesBTables) return;
    ReplaceRows(dicLevel, dicLevelB);
    ReplaceRows(dicCharacterPurchase, dicCharacterPurchaseB);
    ReplaceRows(dicCharacter, dicCharacterB);
}

const CharacterConfig* ConfigMgr::GetCompound(int characterId) const {
    const CharacterConfig* row = dicCharacter.Find(characterId);
    return row ? dicCharacter.Find(row->compoundId) : nullptr;
}

}

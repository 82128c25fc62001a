#pragma once
#include "common/shell/ChannelConfig.hpp"
#include "engine/base/OrderedMap.hpp"
#include "framework/resources/ResourcesInfo.hpp"
#include "modes/config/Rows.hpp"

namespace Proj_morlu {

// All tables of this game, read once.
//
//     if (const CharacterConfig* row = ConfigMgr::Instance().dicCharacter.Find(1001)) ...
class ConfigMgr {
public:
    static ConfigMgr& Instance();

    void SetConfigABRes(Own<ResourcesInfo> res);
    void Initialize();
    // Call it once the player's variant is known: that may use the B tables.
    void InitChanelData();
    bool IsInitialize = false;

    // Read-only, in the order of the tables.
    OrderedMap<int, ChannelConfig> dicChannel;
    OrderedMap<int, ChannelProcedureConfig> dicChannelProcedure;
    OrderedMap<int, LevelConfig> dicLevel;
    OrderedMap<int, CharacterPurchaseConfig> dicCharacterPurchase;
    OrderedMap<int, LevelBConfig> dicLevelB;
    OrderedMap<int, CharacterPurchaseBConfig> dicCharacterPurchaseB;
    OrderedMap<int, MapConfig> dicMap;
    OrderedMap<int, SkillConfig> dicSkill;
    OrderedMap<int, SkinConfig> dicSkin;
    OrderedMap<int, CharacterConfig> dicCharacter;
    OrderedMap<int, CharacterBConfig> dicCharacterB;
    SettingConfig settingConfig;

    // What two of these merge into; null for the highest.
    const CharacterConfig* GetCompound(int characterId) const;
};

}

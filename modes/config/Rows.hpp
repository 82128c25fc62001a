#pragma once
#include "framework/ui/Lang.hpp"
#include "modes/Proj_morlu.hpp"

// The rows of this game's tables. A B table has the same fields as its A table.
namespace Proj_morlu {

// The variant for the players of a channel: 2 uses the B tables of levels, prices and creatures.
struct ChannelProcedureConfig {
    int id = 0, configType = 0;
    int UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(ChannelProcedureConfig, (), (id, configType))

struct LevelConfig {
    int id = 0;
    std::string enemyConfig; // the creature of each cell, see LevelConst::GetCharacterGridDatas
    std::int64_t successReward = 0;
    double characterCostMul = 0;
    std::int64_t attackToReward = 0; // for a hit by a creature of one star; each further star doubles it
    int UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(LevelConfig, (), (id, enemyConfig, successReward, characterCostMul, attackToReward))
struct LevelBConfig : LevelConfig {};
BOOST_DESCRIBE_STRUCT(LevelBConfig, (LevelConfig), ())

// The price of the first, second... creature of a kind.
struct CharacterPurchaseConfig {
    int id = 0;
    std::int64_t cost = 0;
    int UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(CharacterPurchaseConfig, (), (id, cost))
struct CharacterPurchaseBConfig : CharacterPurchaseConfig {};
BOOST_DESCRIBE_STRUCT(CharacterPurchaseBConfig, (CharacterPurchaseConfig), ())

struct CharacterConfig {
    int id = 0;
    int compoundId = 0; // what two of them merge into; without such a row, this is the highest
    Lang name;
    std::string model; // below "Prefabs"
    int type = 0;      // CharacterType
    double moveSpeed = 0;
    int attack = 0;
    double attackDis = 0; // its reach and the room that it takes
    int HP = 0;
    std::vector<int> skillIds;
    int stars = 0;
    std::string unlockIcon, lockedIcon;       // empty if the player only meets it as an enemy
    std::string showCameraPos, showCameraRot; // "x;y;z"
    int UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(CharacterConfig, (),
                      (id, compoundId, name, model, type, moveSpeed, attack, attackDis, HP, skillIds, stars, unlockIcon,
                       lockedIcon, showCameraPos, showCameraRot))
struct CharacterBConfig : CharacterConfig {};
BOOST_DESCRIBE_STRUCT(CharacterBConfig, (CharacterConfig), ())

struct MapConfig {
    int id = 0;
    std::string model, img, icon; // the place, and its pictures for the new-map screen and the battle screen
    int UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(MapConfig, (), (id, model, img, icon))

struct SkillConfig {
    int id = 0;
    int playDelay = 0;                // milliseconds from the start of the movement to the blow
    int type = 0;                     // SkillType
    int CD = 0;                       // milliseconds
    int attackPercent = 0;            // in hundredths of a percent of the creature's attack
    double moveSpeed = 0, hitDis = 0; // of a shot
    int playEID = 0, playAID = 0;     // effect and sound
    int UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(SkillConfig, (), (id, playDelay, type, CD, attackPercent, moveSpeed, hitDis, playEID, playAID))

struct SkinConfig {
    int skinID = 0, itemID = 0;
    std::string icon;
    int skinUnlockParam = 0; // the price
    std::string skinRes;     // nothing reads these
    int skinUnlockType = 0;
    int UniqueID() const { return skinID; }
};
BOOST_DESCRIBE_STRUCT(SkinConfig, (), (skinID, itemID, skinRes, icon, skinUnlockType, skinUnlockParam))

// This table has a single row.
struct SettingConfig {
    int skinUIWatchADReward = 0;

    int Character_Start_Id = 0; // the first creature of a new game and its cell, "x,y"
    std::string Character_Start_Grid;
    std::string GridIndexOrder; // the cells for new creatures, in the order in which they fill up: "x,y;x,y..."

    double Character_Rotate_Time = 0, Character_Collider_Dis = 0, Character_Touch_Time = 0;
    double Character_AttackTauntMul = 0;
    int Character_CDPercent = 0;
    int Character_AddOnceLevel = 0; // above this level a video gives two creatures
    int Character_BuyGrow = 0;
    int Character_DefendLevel = 0; // up to this level, the first blow on each of the player's creatures does nothing

    int Offline_MinHour = 0, Offline_ADMul = 0;
    std::vector<int> LevelPass_MulLevels;
    int LevelPass_Mul = 0;
    double Supply_MoveSpeed = 0;
    int Scene_LevelMax = 0; // the number of levels in each place
    int Bag_Max = 0;
    int Assassin_OpenLevel = 0;
    // Nothing reads these.
    int reliveCD = 0, levelCompleteNumberInsert = 0, levelCompleteNotSaveNumberInsert = 0, EvaluateLevel = 0;
    int Character_StarMax = 0;
    int UniqueID() const { return reliveCD; }
};
BOOST_DESCRIBE_STRUCT(SettingConfig, (),
                      (reliveCD, skinUIWatchADReward, levelCompleteNumberInsert, levelCompleteNotSaveNumberInsert,
                       EvaluateLevel, Character_Start_Id, Character_Start_Grid, GridIndexOrder, Character_Rotate_Time,
                       Character_Collider_Dis, Character_Touch_Time, Character_AttackTauntMul, Character_CDPercent,
                       Character_AddOnceLevel, Character_BuyGrow, Character_DefendLevel, Character_StarMax,
                       Offline_MinHour, Offline_ADMul, LevelPass_MulLevels, LevelPass_Mul, Supply_MoveSpeed,
                       Scene_LevelMax, Bag_Max, Assassin_OpenLevel))

}

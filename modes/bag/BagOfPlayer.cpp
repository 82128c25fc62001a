// The bag in LevelManager, and how creatures move between it and the field.
#include "framework/core/CLog.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include "modes/config/ConfigMgr.hpp"
#include "modes/fight/FightConst.hpp"
#include "modes/fight/FightControl.hpp"
#include "modes/fight/FightManager.hpp"
#include "modes/level/LevelManager.hpp"
#include "modes/services/ReportControl.hpp"
#include "modes/shared/GlobalEventType.hpp"

namespace Proj_morlu {
namespace {

using Fight::CharacterBase;
using Fight::FightControl;
using Fight::FightManager;

// Takes the creature and its record off the field.
void TakeAway(CharacterBase& character) {
    FightManager::Instance()->RemoveCharacter(character.GridIndex);
    character.Dispose();
}

}

bool LevelManager::IsBagFull() const {
    return static_cast<int>(saveData.BagCharacterIds.size()) >= ConfigMgr::Instance().settingConfig.Bag_Max;
}

bool LevelManager::HasBagPlace(int index) const {
    return index >= 0 && index < static_cast<int>(saveData.BagCharacterIds.size());
}

void LevelManager::AddBagCharacter(int characterId) {
    if (IsBagFull()) return;
    saveData.BagCharacterIds.push_back(characterId);
    MsgDispatcher::SendToAll(GlobalEventType::UI_Bag_Refresh);
    FightManager::Instance()->AddUnlockCharacter(characterId);
    SaveAll();
    CLog::Warning("存档");
}

int LevelManager::RemoveBagCharacter(int index) {
    if (!HasBagPlace(index)) return -1;
    int characterId = saveData.BagCharacterIds[index];
    saveData.BagCharacterIds.erase(saveData.BagCharacterIds.begin() + index);
    MsgDispatcher::SendToAll(GlobalEventType::UI_Bag_Refresh);
    return characterId;
}

void LevelManager::ChangeBagCharacter(int index, int characterId) {
    if (!HasBagPlace(index)) return;
    saveData.BagCharacterIds[index] = characterId;
    MsgDispatcher::SendToAll(GlobalEventType::UI_Bag_Refresh);
    FightManager::Instance()->AddUnlockCharacter(characterId);
}

void LevelManager::CharacterToBag_Add(Ref<CharacterBase> character) {
    if (IsBagFull()) return;
    int characterId = character->CharacterConfig.id;
    TakeAway(*character);
    AddBagCharacter(characterId);
}

// Changes the bag first, because placing a creature saves everything. So the save has both where they belong.
void LevelManager::CharactetToBag_Exchange(int index, Ref<CharacterBase> character) {
    if (!HasBagPlace(index)) return;
    Fight::CharacterGridData placed{saveData.BagCharacterIds[index], character->GridIndex};
    int stored = character->CharacterConfig.id;
    TakeAway(*character);
    ChangeBagCharacter(index, stored);
    FightControl::I().PurchasePlayerCharacter(placed);
}

void LevelManager::CharacterToBag_Compound(int index, Ref<CharacterBase> character) {
    int characterId = character->CharacterConfig.id;
    const CharacterConfig* merged = ConfigMgr::Instance().GetCompound(characterId);
    if (!merged) return;
    TakeAway(*character);
    ChangeBagCharacter(index, merged->id);
    ReportControl::Report_CompoundCharacter(characterId);
}

void LevelManager::BagToCharacter_Add(int index, Cell cell) {
    if (FightControl::I().CheackPlayerGridData(cell)) return;
    int characterId = RemoveBagCharacter(index);
    FightControl::I().PurchasePlayerCharacter({characterId, cell});
}

void LevelManager::BagToCharacter_Compound(int index, Ref<CharacterBase> character) {
    if (!HasBagPlace(index) || saveData.BagCharacterIds[index] != character->CharacterConfig.id) return;
    RemoveBagCharacter(index);
    FightManager::Instance()->CompoundGridCharacter(Fight::FightConst::GridTouched_Empty, character->GridIndex);
}

void LevelManager::BagToBag_Compound(int from, int to) {
    if (!HasBagPlace(from) || !HasBagPlace(to)) return;
    int characterId = saveData.BagCharacterIds[to];
    const CharacterConfig* merged = ConfigMgr::Instance().GetCompound(characterId);
    if (!merged) return;
    ChangeBagCharacter(to, merged->id);
    RemoveBagCharacter(from);
    ReportControl::Report_CompoundCharacter(characterId);
}

}

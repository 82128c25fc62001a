#include "modes/fight/FightManager.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include "modes/characters/NewCharacterUI.hpp"
#include "modes/config/ConfigMgr.hpp"
#include "modes/fight/FightConst.hpp"
#include "modes/fight/FightControl.hpp"
#include "modes/fight/characters/CharacterBase.hpp"
#include "modes/level/LevelControl.hpp"
#include "modes/level/LevelManager.hpp"
#include "modes/services/ReportControl.hpp"
#include "modes/shared/AudioDefine.hpp"
#include "modes/shared/EffectDefine.hpp"
#include "modes/shared/GlobalEventType.hpp"
#include "modes/shared/Screens.hpp"

namespace Proj_morlu::Fight {

Ref<FightManager> FightManager::Instance() { return DataManagerPool::Instance().GetModel<FightManager>(); }

// --- Buying

int* FightManager::PurchaseCounter(CharacterType type) {
    switch (type) {
    case CharacterType::MovableAttacker: return &data_.movePurchase;
    case CharacterType::UnMovableAttacker: return &data_.unMovePurchase;
    case CharacterType::Assassin: return &data_.assassinPurchase;
    }
    return nullptr;
}

std::int64_t FightManager::GetCharacterCost(CharacterType type) const {
    const int* bought = const_cast<FightManager*>(this)->PurchaseCounter(type);
    int number = bought ? *bought + 1 : 0;
    const auto& prices = ConfigMgr::Instance().dicCharacterPurchase;
    const CharacterPurchaseConfig* row = prices.Find(number);
    std::int64_t cost = row ? row->cost : 0;
    if (const auto& last = prices.At(prices.Count() - 1).second; last.id < number)
        cost = last.cost + std::int64_t(ConfigMgr::Instance().settingConfig.Character_BuyGrow) * (number - last.id);
    return static_cast<std::int64_t>(static_cast<double>(cost) * LevelControl::I().Config()->characterCostMul);
}

void FightManager::PurchasePlayerCharacterByGold(CharacterType type) {
    if (CheackPlayerCharacterFull()) return;
    std::int64_t price = GetCharacterCost(type);
    if (!LevelManager::Instance()->CheckGold(price)) return;
    if (int* bought = PurchaseCounter(type)) ++*bought;
    LevelManager::Instance()->ChangeGold(-price);
    PurchasePlayerCharacter(FightConst::GetOriginalCharacterId(type));
}

void FightManager::PurchasePlayerCharacter(int characterId) {
    if (data_.characterGridDatas.size() < FightConst::GridIndexOrder().size()) {
        std::optional<CharacterGridData> place = FightControl::I().GetPlayerGridData(characterId);
        if (!place) return;
        FightControl::I().PurchasePlayerCharacter(*place);
        EffectDefine::PlayEffect(EffectDefine::Scene_Purchase,
                                 LevelControl::I().GetGridPos(CampType::Player, place->gridIndex, false));
    } else {
        LevelManager::Instance()->AddBagCharacter(characterId);
    }
    ReportControl::Report_GetCharacter(characterId);
}

bool FightManager::CheackPlayerCharacterFull() const {
    return data_.characterGridDatas.size() >= FightConst::GridIndexOrder().size() &&
           LevelManager::Instance()->IsBagFull();
}

// --- The records

CharacterGridData* FightManager::Find(Cell cell) {
    auto found = std::ranges::find(data_.characterGridDatas, cell, &CharacterGridData::gridIndex);
    return found == data_.characterGridDatas.end() ? nullptr : &*found;
}

void FightManager::AddCharacter(const CharacterGridData& data) {
    data_.characterGridDatas.push_back(data);
    AddUnlockCharacter(data.characterId);
    LevelManager::Instance()->SaveAll();
}

void FightManager::RemoveCharacter(Cell cell) {
    if (const CharacterGridData* record = Find(cell))
        data_.characterGridDatas.erase(data_.characterGridDatas.begin() + (record - data_.characterGridDatas.data()));
}

void FightManager::AddUnlockCharacter(int characterId) {
    if (CheckCharacterUnlock(characterId)) return;
    data_.unlockCharacters.push_back(characterId);
    MsgDispatcher::SendToAll(GlobalEventType::Character_UnlockNew);
    Screens().Show<UI::MainMenu::NewCharacterUI>({characterId});
}

bool FightManager::CheckCharacterUnlock(int characterId) const {
    return std::ranges::find(data_.unlockCharacters, characterId) != data_.unlockCharacters.end();
}

int FightManager::GetCharacterCount(int characterId) const {
    return static_cast<int>(std::ranges::count(data_.characterGridDatas, characterId, &CharacterGridData::characterId) +
                            std::ranges::count(LevelManager::Instance()->BagCharacterIds(), characterId));
}

const CharacterConfig* FightManager::GetPlayerBestCharacter() const {
    const auto& rows = ConfigMgr::Instance().dicCharacter;
    const CharacterConfig* best = rows.Find(FightConst::GetOriginalCharacterId(CharacterType::MovableAttacker));
    int stars = 1;
    for (const CharacterGridData& record : data_.characterGridDatas) {
        const CharacterConfig* row = rows.Find(record.characterId);
        bool walks = row->type != static_cast<int>(CharacterType::UnMovableAttacker);
        if (row->stars < stars || (row->stars == stars && !walks)) continue;
        stars = row->stars;
        best = row;
    }
    return best;
}

// --- Moving and merging

void FightManager::MoveGridCharacter(Cell from, Cell to) {
    if (CharacterGridData* record = Find(from)) record->gridIndex = to;
    Ref<CharacterBase> character = FightControl::I().GetCharacterByGrid(from);
    if (!character) return;
    character->SetCharacterPos(to);
    MsgDispatcher::SendMessage(GlobalEventType::Character_Move, {from, to});
}

void FightManager::ExchangeGridCharacter(Cell a, Cell b) {
    CharacterGridData *atA = Find(a), *atB = Find(b);
    if (atA) atA->gridIndex = b;
    if (atB) atB->gridIndex = a;
    Ref<CharacterBase> fromA = FightControl::I().GetCharacterByGrid(a), fromB = FightControl::I().GetCharacterByGrid(b);
    if (fromA) fromA->SetCharacterPos(b);
    if (fromB) fromB->SetCharacterPos(a);
    MsgDispatcher::SendMessage(GlobalEventType::Character_Move, {a, b});
}

void FightManager::CompoundGridCharacter(Cell from, Cell to) {
    Ref<CharacterBase> source = FightControl::I().GetCharacterByGrid(from);
    Ref<CharacterBase> target = FightControl::I().GetCharacterByGrid(to);
    int merged = target->CharacterConfig.id;
    CharacterGridData result{target->CharacterConfig.compoundId, to};
    RemoveCharacter(from);
    RemoveCharacter(to);
    if (source) source->Dispose();
    target->Dispose();
    FightControl::I().PurchasePlayerCharacter(result);
    MsgDispatcher::SendMessage(GlobalEventType::Character_Compound);
    ReportControl::Report_CompoundCharacter(merged);
    EffectDefine::PlayEffect(EffectDefine::Scene_Compound, LevelControl::I().GetGridPos(CampType::Player, to, false));
    AudioDefine::PlayAudio(AudioDefine::c_compound);
}

// --- Saving

// An older version that doesn't know this creature may have given its cell to another one.
void FightManager::TakeBack(const CharacterGridData& record) {
    std::vector<Cell> cells = FightConst::GridIndexOrder();
    cells.insert(cells.begin(), record.gridIndex);
    for (Cell cell : cells)
        if (!Find(cell)) return data_.characterGridDatas.push_back({record.characterId, cell});
    LevelManager::Instance()->saveData.BagCharacterIds.push_back(record.characterId);
}

void FightManager::OnInit() {
    const SettingConfig& settings = ConfigMgr::Instance().settingConfig;
    std::string saved = ReadLocalData();
    data_ = ReadRecord<FightUserData>(saved);
    if (data_.unlockCharacters.empty())
        data_.unlockCharacters = {settings.Character_Start_Id,
                                  FightConst::GetOriginalCharacterId(CharacterType::UnMovableAttacker)};
    for (const CharacterGridData& record : std::exchange(data_.characterGridDatas, {}))
        if (ConfigMgr::Instance().dicCharacter.Has(record.characterId))
            TakeBack(record);
        else
            newer_.push_back(record);
    // Without a creature the player couldn't fight.
    if (data_.characterGridDatas.empty())
        AddCharacter({settings.Character_Start_Id, FightConst::GetGridIndex(settings.Character_Start_Grid)});
}

void FightManager::OnSave() {
    FightUserData saved = data_;
    saved.characterGridDatas.insert(saved.characterGridDatas.end(), newer_.begin(), newer_.end());
    SaveLocalData(ToJson(saved));
}

}

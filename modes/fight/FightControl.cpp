#include "modes/fight/FightControl.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include "framework/ui/UpdateManager.hpp"
#include "modes/characters/CharacterInfoUI.hpp"
#include "modes/characters/ModelShowControl.hpp"
#include "modes/config/ConfigMgr.hpp"
#include "modes/fight/FightConst.hpp"
#include "modes/fight/FightManager.hpp"
#include "modes/fight/characters/CharacterBase.hpp"
#include "modes/guide/GuideManager.hpp"
#include "modes/level/LevelConst.hpp"
#include "modes/level/LevelControl.hpp"
#include "modes/rounds/FailUI.hpp"
#include "modes/rounds/GameUI.hpp"
#include "modes/rounds/VictoryUI.hpp"
#include "modes/shared/AudioDefine.hpp"
#include "modes/shared/GlobalEventType.hpp"
#include "modes/shared/Screens.hpp"

namespace Proj_morlu::Fight {
namespace {

using namespace UI::MainMenu;

}

FightControl::FightControl() = default;
FightControl::~FightControl() = default;

void FightControl::OnInit() { ModelShowControl::Init(); }

void FightControl::OnDispose() {
    ModelShowControl::Destroy();
    Clear();
}

void FightControl::Clear() {
    drag_.Stop();
    ActiveUpdate = false;
    StopRoutine(std::exchange(ending_, nullptr));
    StopListening();
    for (const std::string& name : levelCharacters_.Keys()) levelCharacters_.Get(name)->Dispose();
    for (const Own<CharacterBase>& character : std::exchange(arriving_, {})) character->Dispose();
}

// --- The round

Routine FightControl::InitLevelCharacter() {
    for (const CharacterGridData& record : std::vector(FightManager::Instance()->CharacterGridDatas())) {
        Create(record, CampType::Player);
        co_await EndOfFrame();
    }
    for (const CharacterGridData& record : LevelConst::GetCharacterGridDatas(LevelControl::I().Config())) {
        Create(record, CampType::Enemy);
        co_await EndOfFrame();
    }
    co_await EndOfFrame();
    drag_.Start();
    Listen(GlobalEventType::Fight_Dead, {this, &FightControl::OnFightDead});
    MsgDispatcher::SendMessage(GlobalEventType::Relax_ChangeGameState, {GameState::GameState::Ready});
    ActiveUpdate = true;
    if (!std::exchange(isFirstLoad_, false)) co_return;
    if (Ref<CharacterInfoUI> info = Screens().GetUI<CharacterInfoUI>()) info->FightLoadOver();
}

void FightControl::Create(const CharacterGridData& record, CampType camp) {
    const CharacterConfig* row = ConfigMgr::Instance().dicCharacter.Find(record.characterId);
    Own<CharacterBase> character = row ? FightConst::GetCharacter(row->type) : nullptr;
    if (!character) return CLog::Error("There is no such creature", record.characterId);
    arriving_.push_back(character);
    character->GridIndex = record.gridIndex;
    character->Init(row->id, camp);
}

void FightControl::PurchasePlayerCharacter(const CharacterGridData& record) {
    const CharacterConfig* row = ConfigMgr::Instance().dicCharacter.Find(record.characterId);
    if (!row) return;
    Create(record, CampType::Player);
    FightManager::Instance()->AddCharacter(record);
    MsgDispatcher::SendMessage(GlobalEventType::Character_Create, {static_cast<CharacterType>(row->type)});
}

void FightControl::FightStart() {
    drag_.Stop();
    for (const std::string& name : levelCharacters_.Keys()) levelCharacters_.Get(name)->SetActive(true);
}

void FightControl::FightPause() {
    for (const auto& [name, character] : levelCharacters_) character->SetActive(false);
    ActiveUpdate = false;
}

void FightControl::FightOver() {
    LevelControl::I().ActiveUpdate = false;
    Clear();
    Guide::GuideManager::Instance()->FightOver();
    Screens().Close<GameUI>();
}

// --- The end of the fight

void FightControl::OnFightDead(const Values&) {
    if (!LevelControl::I().ActiveUpdate) return;
    bool won = IsBeaten(CampType::Enemy);
    if (!won && !IsBeaten(CampType::Player)) return;
    LevelControl::I().ActiveUpdate = false;
    ending_ = UpdateManager::Instance()->StartRoutine(EndFight(won));
}

// Creatures whose models are still loading will fight, too.
bool FightControl::IsBeaten(CampType camp) {
    return GetCharactersByCamp(camp, true).empty() &&
           std::ranges::none_of(arriving_, [=](const Own<CharacterBase>& each) { return each->CampType == camp; });
}

Routine FightControl::EndFight(bool won) {
    // Do this first: the player may leave while the creatures celebrate.
    Guide::GuideManager::Instance()->FightOver();
    if (won) LevelControl::I().CountVictory();
    for (const auto& [name, character] : levelCharacters_) {
        if (character->IsDead) continue;
        character->SetActive(false);
        character->PlayAnima(FightConst::Anima_Win);
    }
    AudioDefine::PlayAudio(won ? AudioDefine::ui_win : AudioDefine::ui_fail);
    co_await Seconds(GameDefine::LevelOverShowTime);
    if (won)
        LevelControl::I().Relax_LevelPass();
    else
        LevelControl::I().Relax_Fail();
    // The field stays as it is until the result has faded in over it.
    const Ref<BaseUI> result = won ? Ref<BaseUI>(Screens().GetUI<VictoryUI>()) : Screens().GetUI<FailUI>();
    if (result) co_await result->Await();
    co_await Seconds(UIModule::UIScaleInTime);
    FightOver();
}

// --- Who stands where

std::string FightControl::AddLevelCharacter(CharacterBase& character) {
    std::string name = std::to_string(++characterCounter_);
    levelCharacters_[name] = Own<CharacterBase>(&character);
    std::erase_if(arriving_, [&](const Own<CharacterBase>& each) { return each.Get() == &character; });
    return name;
}

void FightControl::RemoveLevelCharacter(CharacterBase& character) {
    levelCharacters_.Remove(character.CharacterName);
    std::erase_if(arriving_, [&](const Own<CharacterBase>& each) { return each.Get() == &character; });
}

std::optional<CharacterGridData> FightControl::GetPlayerGridData(int characterId) const {
    for (Cell cell : FightConst::GridIndexOrder())
        if (!CheackPlayerGridData(cell)) return CharacterGridData{characterId, cell};
    CLog::Error("玩家网格已经满员");
    return std::nullopt;
}

bool FightControl::CheackPlayerGridData(Cell cell) const {
    const auto& records = FightManager::Instance()->CharacterGridDatas();
    return std::ranges::find(records, cell, &CharacterGridData::gridIndex) != records.end();
}

Ref<CharacterBase> FightControl::GetCharacterByGrid(Cell cell) const {
    for (const auto& [name, character] : levelCharacters_)
        if (character->CampType == CampType::Player && character->GridIndex == cell) return character;
    return nullptr;
}

Ref<CharacterBase> FightControl::GetCharacter(Ref<SceneObject> object) const {
    for (const auto& [name, character] : levelCharacters_)
        if (character->CharacterObject == object) return character;
    return nullptr;
}

const std::vector<Ref<CharacterBase>>& FightControl::GetCharactersByCamp(CampType camp, bool same) {
    campCharacters_.clear();
    for (const auto& [name, character] : levelCharacters_)
        if (!character->IsDead && (character->CampType == camp) == same) campCharacters_.push_back(character);
    return campCharacters_;
}

// --- Screens over the field

void FightControl::CoverField(Ref<BaseUI> screen, bool open) {
    if (open) {
        openWindowUIs_.push_back(screen);
        ActiveUpdate = false;
        return;
    }
    if (screen && !openWindowUIs_.empty()) {
        openWindowUIs_.erase(openWindowUIs_.begin());
        if (!openWindowUIs_.empty()) return;
    }
    openWindowUIs_.clear();
    ActiveUpdate = true;
}

}

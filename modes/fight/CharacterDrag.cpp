#include "modes/fight/CharacterDrag.hpp"
#include "framework/core/InputManager.hpp"
#include "modes/bag/BagControl.hpp"
#include "modes/config/ConfigMgr.hpp"
#include "modes/fight/FightConst.hpp"
#include "modes/fight/FightControl.hpp"
#include "modes/fight/FightManager.hpp"
#include "modes/fight/characters/CharacterBase.hpp"
#include "modes/level/LevelControl.hpp"
#include "modes/shared/Screens.hpp"

namespace Proj_morlu::Fight {
namespace {

// The point in the player's area, at the creature's height.
Vec3 PlaceBelow(const CharacterBase& character, Vec3 ground) {
    Vec3 local = LevelControl::I().PlayerArea->transform.ToLocal(ground);
    return {local.x, character.CharacterObject->transform.LocalPosition().y, local.z};
}

}

void CharacterDrag::Start() {
    if (std::exchange(listens_, true)) return;
    InputManager::AddTouchBeginListener({this, &CharacterDrag::OnInputDown});
    InputManager::AddTouchMoveListener({this, &CharacterDrag::OnInputMove});
    InputManager::AddTouchEndListener({this, &CharacterDrag::OnInputUp});
    InputManager::AddTouchCancelListener({this, &CharacterDrag::PutBack});
}

void CharacterDrag::Stop() {
    PutBack();
    if (!std::exchange(listens_, false)) return;
    InputManager::RemoveTouchBeginListener({this, &CharacterDrag::OnInputDown});
    InputManager::RemoveTouchMoveListener({this, &CharacterDrag::OnInputMove});
    InputManager::RemoveTouchEndListener({this, &CharacterDrag::OnInputUp});
    InputManager::RemoveTouchCancelListener({this, &CharacterDrag::PutBack});
}

std::optional<Vec3> CharacterDrag::FeetAt(float x, float y) const {
    std::optional<Vec3> point = LevelControl::I().GroundPoint({x, y});
    if (point) *point -= grip_;
    return point;
}

void CharacterDrag::OnInputDown(float x, float y) {
    if (!FightControl::I().ActiveUpdate || Screens().IsCovered({x, y})) return;
    LevelControl& level = LevelControl::I();
    std::optional<Vec3> point = level.GroundPoint({x, y});
    if (!point) return;
    grip_ = {};
    Cell cell = level.GetGridIndexByPos(*point);
    if (!FightControl::I().CheackPlayerGridData(cell) && !BagControl::I().IsOpenBag) {
        grip_.z = 0.5f; // by its head, which hides the ground behind its cell
        *point -= grip_;
        cell = level.GetGridIndexByPos(*point);
    }
    if (!FightControl::I().CheackPlayerGridData(cell)) return;
    character_ = FightControl::I().GetCharacterByGrid(cell);
    if (!character_) return;
    lift_ =
        MoveLocalTo(character_->CharacterObject, PlaceBelow(*character_, *point), FightConst::Character_Touch_Time());
    level.ShowGridHeightLight(cell);
    GameDefine::Vibration();
    shown_ = Make<BagCharacterData>(false, -1, character_->CharacterConfig.id, character_->CharacterObject);
    if (BagControl::I().IsOpenBag) return BagControl::I().Bag_StartMove(shown_);
    shown_->InitCharacterStar();
    shown_->ShowCharacter(true);
}

void CharacterDrag::OnInputMove(float x, float y) {
    if (!FightControl::I().ActiveUpdate || !character_ || BagControl::I().IsOpenBag) return;
    std::optional<Vec3> point = FeetAt(x, y);
    if (!point) return;
    lift_.Kill();
    character_->SetCharacterPos(PlaceBelow(*character_, *point));
    LevelControl::I().ShowGridHeightLight(LevelControl::I().GetGridIndexNearest(*point));
}

void CharacterDrag::OnInputUp(float x, float y) {
    if (!FightControl::I().ActiveUpdate) return PutBack();
    LetGo();
    if (!character_) return;
    GameDefine::Vibration();
    bool overBag =
        BagControl::I().IsOpenBag && GameDefine::ScreenPointToLocalUI({x, y}).y < BagControl::I().BagBorderY();
    std::optional<Vec3> point = FeetAt(x, y);
    if (overBag || (point && DropOn(LevelControl::I().GetGridIndexNearest(*point))))
        character_ = nullptr;
    else
        PutBack();
}

// False if it can't stay there.
bool CharacterDrag::DropOn(Cell to) {
    FightManager& player = *FightManager::Instance();
    Cell from = character_->GridIndex;
    if (to == from) return false;
    Ref<CharacterBase> there = FightControl::I().GetCharacterByGrid(to);
    if (!there) {
        if (FightControl::I().CheackPlayerGridData(to)) return false; // its model is still being loaded
        player.MoveGridCharacter(from, to);
    } else if (there->CharacterConfig.id != character_->CharacterConfig.id) {
        player.ExchangeGridCharacter(from, to);
    } else if (ConfigMgr::Instance().GetCompound(there->CharacterConfig.id)) {
        player.CompoundGridCharacter(from, to);
    } else {
        return false;
    }
    return true;
}

void CharacterDrag::LetGo() {
    lift_.Kill();
    if (Own<BagCharacterData> shown = std::exchange(shown_, nullptr)) shown->Dispose();
    LevelControl::I().ShowGridHeightLight(FightConst::GridTouched_Empty);
}

void CharacterDrag::PutBack() {
    if (!character_ && !shown_) return;
    LetGo();
    if (character_) character_->SetCharacterPos(character_->GridIndex);
    character_ = nullptr;
}

}

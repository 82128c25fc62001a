#include "modes/bag/BagItem.hpp"
#include "engine/animation/Tween.hpp"
#include "framework/core/InputManager.hpp"
#include "framework/resources/ResLoadHelper.hpp"
#include "framework/ui/UIExtension.hpp"
#include "modes/bag/BagControl.hpp"
#include "modes/config/ConfigMgr.hpp"
#include "modes/fight/FightConst.hpp"
#include "modes/level/LevelControl.hpp"
#include "modes/rounds/GameUI.hpp"
#include "modes/shared/Screens.hpp"
#include "modes/shared/UIAtlas.hpp"

namespace Proj_morlu::UI::MainMenu {

void BagItem::SetData(bool isBagCell, Own<BagCharacterData> data) {
    if (!sceneObject) return;
    CancelDrag();
    data_ = data;
    Refresh();
    if (isBagCell)
        AddDown(sceneObject, {this, &BagItem::OnPressBagCell});
    else
        BeginDrag();
}

void BagItem::Refresh() {
    const CharacterConfig& row = *ConfigMgr::Instance().dicCharacter.Find(data_->characterId);
    Get<Text>("textStar")->SetText(std::to_string(row.stars));
    // Not SetSprite: cells are created again after each change, and would first show the template's creature.
    SetSpriteNow(Get<Image>("imgIcon"), row.unlockIcon, UIAtlas::Character);
    SetMask(false);
    sceneObject->SetActive(true);
}

void BagItem::SetMask(bool gray) {
    for (Ref<Graphic> graphic : sceneObject->GetAllInTree<Graphic>(Inactive::Include))
        graphic->SetColor(gray ? Color(0.5f, 0.5f, 0.5f) : Color());
    Get<Image>("objInfo")->SetColor({0, 0, 0, 0});
}

void BagItem::OnPressBagCell() {
    if (!sceneObject) return; // a reward has changed the bag in this frame
    SetMask(true);
    BagControl::I().Bag_StartMove(Make<BagCharacterData>(true, data_->index, data_->characterId, nullptr));
}

// ---- The drag

void BagItem::BeginDrag() {
    isDragging_ = true;
    InputManager::AddTouchMoveListener({this, &BagItem::OnDragMove});
    InputManager::AddTouchEndListener({this, &BagItem::OnDragEnd});
    InputManager::AddTouchCancelListener({this, &BagItem::CancelDrag});
    Get<Image>("objInfo")->SetCatchesTaps(false);
    rectTransform().SetAnchoredPosition(GameDefine::ScreenPointToLocalUI(GameDefine::PointerPosition()));
    if (!data_->isInBag) {
        data_->InitCharacterStar();
        data_->ShowCharacter(true);
        return sceneObject->SetActive(false);
    }
    ResLoadHelper::LoadPrefab(ConfigMgr::Instance().dicCharacter.Find(data_->characterId)->model,
                              {this, [data = data_](Own<ResourcesInfo> model) {
                                   if (data->IsDisposed()) return; // the drag has already ended
                                   data->characterObject = model->Instantiate(false);
                                   data->InitCharacterStar();
                                   data->ShowCharacter(false);
                               }});
}

void BagItem::OnDragMove(float x, float y) {
    const Vec2 place = GameDefine::ScreenPointToLocalUI({x, y});
    rectTransform().SetAnchoredPosition(place);
    if (!data_->characterObject) return;
    const bool overField = place.y >= BagControl::I().BagBorderY();
    Carry(LevelControl::I().GroundPoint({x, y}), overField);
    data_->ShowCharacter(overField);
    sceneObject->SetActive(!overField);
}

// Moves the creature over the ground, and lights up the cell that would take it.
void BagItem::Carry(std::optional<Vec3> ground, bool overField) {
    LevelControl& level = LevelControl::I();
    Cell cell = Fight::FightConst::GridTouched_Empty;
    if (ground) {
        KillTweens(data_->characterObject); // it may still be on its way to the finger
        Transform& creature = data_->characterObject->transform;
        creature.SetPosition({ground->x, creature.Position().y, ground->z});
        if (data_->isInBag)
            cell = level.GetGridIndexByPos(*ground);
        else if (overField)
            cell = level.GetGridIndexNearest(*ground);
    } else if (!data_->isInBag) {
        return;
    }
    level.ShowGridHeightLight(cell);
}

void BagItem::OnDragEnd(float, float) {
    EndDrag();
    BagControl::I().Bag_EndMove(data_);
}

void BagItem::CancelDrag() {
    if (!isDragging_) return;
    EndDrag();
    LevelControl::I().ShowGridHeightLight(Fight::FightConst::GridTouched_Empty);
    if (Ref<GameUI> screen = Screens().GetUI<GameUI>()) screen->RecoverBagItem();
}

void BagItem::EndDrag() {
    isDragging_ = false;
    InputManager::RemoveTouchMoveListener({this, &BagItem::OnDragMove});
    InputManager::RemoveTouchEndListener({this, &BagItem::OnDragEnd});
    InputManager::RemoveTouchCancelListener({this, &BagItem::CancelDrag});
    sceneObject->SetActive(false);
    data_->Dispose();
}

}

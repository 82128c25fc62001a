#include "modes/bag/BagCharacterData.hpp"
#include "framework/ui/UpdateManager.hpp"
#include "modes/fight/FightConst.hpp"
#include "modes/level/LevelControl.hpp"

namespace Proj_morlu {

void BagCharacterData::InitCharacterStar() {
    if (disposed_ || star_ || !characterObject) return;
    star_ = LevelControl::I().GetCharacterStar(characterId);
    showPoint_ = characterObject->FindBelow(Fight::FightConst::ShowPoint);
    PlaceStar();
    updateId_ = UpdateManager::AddHandle({this, &BagCharacterData::PlaceStar});
}

void BagCharacterData::PlaceStar() {
    constexpr Vec2 above{0, 50};
    if (!star_ || !showPoint_) return;
    star_->transform.Rect().SetAnchoredPosition(GameDefine::WorldPosToUI(showPoint_->transform.Position()) + above);
    star_->SetActive(starVisible_);
}

void BagCharacterData::ShowCharacter(bool visible) {
    starVisible_ = visible;
    if (characterObject) characterObject->SetActive(visible);
}

void BagCharacterData::Dispose() {
    if (std::exchange(disposed_, true)) return;
    if (isInBag) Destroy(characterObject);
    Destroy(star_);
    if (updateId_ != -1) UpdateManager::RemoveHandleById(updateId_);
}

}

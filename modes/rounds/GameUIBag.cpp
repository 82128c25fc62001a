// The bag of the battle screen.
#include "engine/animation/Tween.hpp"
#include "framework/core/HostServices.hpp"
#include "framework/ui/UIExtension.hpp"
#include "modes/bag/BagCharacterData.hpp"
#include "modes/bag/BagControl.hpp"
#include "modes/bag/BagGuideUI.hpp"
#include "modes/config/ConfigMgr.hpp"
#include "modes/guide/GuideManager.hpp"
#include "modes/level/LevelControl.hpp"
#include "modes/level/LevelManager.hpp"
#include "modes/rounds/GameUI.hpp"
#include "modes/shared/Screens.hpp"

namespace Proj_morlu::UI::MainMenu {

void GameUI::OnBagClick() {
    if (Guide::GuideManager::Instance()->GuideBag())
        OpenBag();
    else
        Screens().Show<BagGuideUI>(); // which opens the bag when it closes
}

void GameUI::OpenBag() {
    ShowBag(true);
    Get<Text>("textBagMax")->SetText(std::to_string(ConfigMgr::Instance().settingConfig.Bag_Max));
    if (!dragItem_) {
        dragItem_ = Make<BagItem>();
        dragItem_->Instantiate(Get("BagItem"), Get("objBottom"));
        dragItem_->sceneObject->SetActive(false);
    }
    RebuildBagItems();
}

void GameUI::CloseBag() {
    ShowBag(false);
    Dispose(bagItems_);
}

void GameUI::OnSysBackkeyClick() {
    if (!IsFieldInSight()) return; // the key is meant for a screen that is still opening above this one
    BagControl::I().IsOpenBag ? CloseBag() : Host().ShowExitDialog();
}

void GameUI::ShowBag(bool open) {
    Ref<SceneObject> camera = &LevelControl::I().LevelCamera->Node();
    constexpr float time = GameDefine::SceneCameraAnimaTime;
    MoveTo(camera, open ? GameDefine::SceneCameraBagPos : GameDefine::SceneCameraPos, time);
    RotateTo(camera, open ? GameDefine::SceneCameraBagRotate : GameDefine::SceneCameraRoate, time);
    BagControl::I().IsOpenBag = open;
    Get("objBag")->SetActive(open);
    for (const char* other : {"btnCharacterList", "btnBag", "objStart", "objLevelInfo"}) Get(other)->SetActive(!open);
}

void GameUI::RebuildBagItems() {
    RefreshPanel();
    Dispose(bagItems_);
    int index = 0;
    for (int characterId : LevelManager::Instance()->BagCharacterIds()) {
        Own<BagItem> item = bagItems_.emplace_back(Make<BagItem>());
        item->Instantiate(Get("BagItem"), Get("objBagList"));
        item->SetData(true, Make<BagCharacterData>(true, index++, characterId, nullptr));
    }
}

// ---- For drags

void GameUI::SetDragItemData(Own<BagCharacterData> data) {
    if (dragItem_) dragItem_->SetData(false, data);
}

void GameUI::RecoverBagItem() {
    for (const Own<BagItem>& item : bagItems_) item->SetMask(false);
}

int GameUI::GetBagItemIndexByUIRaycast() const {
    const std::vector<Ref<Graphic>> hits = GameDefine::RayCastToUI<GameUI>();
    auto isHit = [&](const Own<BagItem>& item) {
        return std::ranges::any_of(hits,
                                   [&](Ref<Graphic> hit) { return &hit->Node() == item->OnlyRaycastTarget().Get(); });
    };
    auto found = std::ranges::find_if(bagItems_, isHit);
    return found == bagItems_.end() ? -1 : static_cast<int>(found - bagItems_.begin());
}

int GameUI::GetBagItemCharactetId(int index) const {
    if (index < 0 || index >= static_cast<int>(bagItems_.size())) return -1;
    return bagItems_[index]->bagCharacter()->characterId;
}

}

#include "modes/characters/CharacterListUI.hpp"
#include "engine/animation/Tween.hpp"
#include "framework/ui/UIExtension.hpp"
#include "modes/characters/CharacterItem.hpp"
#include "modes/config/ConfigMgr.hpp"
#include "modes/fight/FightControl.hpp"
#include "modes/fight/FightManager.hpp"
#include "modes/shared/AudioDefine.hpp"
#include "modes/shared/UIAtlas.hpp"
#include "modes/start/ProcessControl.hpp"

namespace Proj_morlu::UI::MainMenu {
namespace {

using Fight::CharacterType;

constexpr std::pair<CharacterType, const char*> Tabs[] = {{CharacterType::MovableAttacker, "objMoveCharacterType"},
                                                          {CharacterType::UnMovableAttacker, "objUnMoveCharacterType"},
                                                          {CharacterType::Assassin, "objAssassinCharacterType"}};

}

void CharacterItem::SetDate(const CharacterConfig& row) {
    CharacterId = row.id;
    const bool isKnown = Fight::FightManager::Instance()->CheckCharacterUnlock(row.id);
    Get("objUnlock")->SetActive(isKnown);
    Get("objLocked")->SetActive(!isKnown);
    if (!isKnown) return SetSprite(Get<Image>("imgLockedIcon"), row.lockedIcon, UIAtlas::Character);
    SetSprite(Get<Image>("imgUnlockIcon"), row.unlockIcon, UIAtlas::Character);
    Get<Text>("textName")->SetText(row.name.Value());
    Get<Text>("textAttack")->SetText(std::to_string(row.attack));
    Get<Text>("textHP")->SetText(std::to_string(row.HP));
    Get<Text>("textStar")->SetText(std::to_string(row.stars));
}

void CharacterListUI::InitializeComponent() {
    Fight::FightControl::I().CharacterControlByUI<CharacterListUI>(true);
    AddClick(Get<Button>("btnClose"), this, &CharacterListUI::CloseSelf);
    Get("objTypeLocked")->GetInTree<Text>(Inactive::Include)->SetText(ProcessControl::I().GetAssassinTypeTip());
    ShowKind(CharacterType::MovableAttacker);
}

void CharacterListUI::OpenLater() {
    for (auto [kind, name] : Tabs) {
        Ref<SceneObject> tab = Get(name);
        AddClick(tab, this, &CharacterListUI::ShowKind, kind);
        AddDown(tab, [tab] { ScaleTo(tab, 1.2f, 0.2); });
        AddUp(tab, [tab] { ScaleTo(tab, 1, 0.2); });
    }
}

void CharacterListUI::OnDispose() {
    AudioDefine::PlayAudio(AudioDefine::ui_openClose);
    Fight::FightControl::I().CharacterControlByUI<CharacterListUI>(false);
}

void CharacterListUI::ShowKind(CharacterType kind) {
    if (kind == std::exchange(kind_, kind)) return;
    for (auto [each, name] : Tabs) {
        Get(name)->Find("objShow")->SetActive(each == kind);
        Get(name)->Find("objHide")->SetActive(each != kind);
    }
    const bool isReached = kind != CharacterType::Assassin || ProcessControl::I().IsReachAssassin();
    Get("objTypeLocked")->SetActive(!isReached);
    Get("scvCharacterList")->SetActive(isReached);
    if (isReached) FillCharacterList();
}

void CharacterListUI::FillCharacterList() {
    Ref<SceneObject> list = Get<ScrollView>("scvCharacterList")->content;
    for (Ref<SceneObject> cell : GetChildrenTransform(list)) Destroy(cell); // this also disposes of the cell
    for (const auto& [id, row] : ConfigMgr::Instance().dicCharacter) {
        if (row.type != static_cast<int>(kind_) || row.unlockIcon.empty()) continue;
        Own<CharacterItem> item = Make<CharacterItem>();
        item->Instantiate(Get("CharacterItem"), list);
        item->sceneObject->SetActive(true);
        item->SetDate(row);
    }
}

}

// What is declared already and follows.
#include "modes/bag/BagGuideUI.hpp"
#include "modes/rounds/GameUI.hpp"
#include "modes/rounds/PauseUI.hpp"
#include "modes/characters/CharacterInfoUI.hpp"
#include "modes/characters/CharacterListUI.hpp"
#include "modes/characters/ModelShowControl.hpp"
#include "modes/characters/NewCharacterUI.hpp"
#include "modes/guide/GuideManager.hpp"
#include "modes/level/NewMapUI.hpp"
#include "modes/level/OfflineUI.hpp"
#include "modes/rounds/FailUI.hpp"
#include "modes/rounds/VictoryUI.hpp"
#include "modes/settings/SettingUI.hpp"
#include "modes/skins/SkinControl.hpp"
#include "modes/skins/SkinUI.hpp"
#include "modes/supply/SupplyControl.hpp"
#include "modes/supply/SupplyUI.hpp"

namespace Proj_morlu {

class BagCharacterData : public Counted {};

namespace UI::MainMenu {

void GameUI::SetGuideActive(bool, Vec2) {}
void GameUI::SetGuideFingerAnima(bool) {}
Ref<SceneObject> GameUI::ShowSupplyGuide(bool) { return nullptr; }
Vec2 GameUI::BtnCharacterUIPos() const { return {}; }
void GameUI::ShowGoldEffect() {}
void GameUI::SetDragItemData(Own<BagCharacterData>) {}
void GameUI::RecoverBagItem() {}
int GameUI::GetBagItemIndexByUIRaycast() const { return -1; }
int GameUI::GetBagItemCharactetId(int) const { return -1; }
void CharacterInfoUI::FightLoadOver() {}
void CharacterInfoUI::ShowHurt(Vec3, std::int64_t) {}
Ref<SceneObject> CharacterInfoUI::GetCharacterStar(int) { return nullptr; }
Ref<SceneObject> CharacterInfoUI::GetCharacterHP(Fight::CampType) { return nullptr; }

}
namespace Guide {

GuideStep GuideManager::CurrentGuideStep() const { return {}; }
bool GuideManager::IsGuideOver() const { return false; }
void GuideManager::FightOver() {}
void GuideManager::CheckGuide() {}
void GuideManager::CheckGuideGameUI() {}
void GuideManager::OnInit() {}
void GuideManager::OnSave() {}
void GuideManager::OnRelease() {}

}
namespace Skin {

void SkinManager::OnInit() {}
void SkinManager::OnSave() {}
void SkinControl::OnInit() {}
const SkinConfig* SkinControl::GetSkinConfig(int) const { return nullptr; }
bool SkinControl::GetAreUnlocked(int) const { return false; }
const std::vector<int>& SkinControl::choosedSkinList() const { return manager_->skinData.choosedSkinList; }
const OrderedMap<int, OrderedMap<int, const SkinConfig*>>& SkinControl::type_id_configMapping() const {
    return manager_->type_id_configMapping;
}
void SkinControl::Skin_Unlock(const SkinConfig*) {}
void SkinControl::Skin_Use(const SkinConfig*) {}
void SkinControl::SetChosenSkin(int) {}

}

void SupplyControl::InitSupply() {}
void ModelShowControl::Init() {}
void ModelShowControl::Destroy() {}
void ModelShowControl::ShowModel() {}
void ModelShowControl::Close() {}
Ref<RenderTexture> ModelShowControl::FighterTexture() { return nullptr; }

}

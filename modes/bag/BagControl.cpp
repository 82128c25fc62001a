#include "modes/bag/BagControl.hpp"
#include "engine/input/Input.hpp"
#include "framework/core/HostServices.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include "framework/storage/GlobalData.hpp"
#include "framework/ui/Lang.hpp"
#include "modes/bag/BagGuideUI.hpp"
#include "modes/config/ConfigMgr.hpp"
#include "modes/fight/FightConst.hpp"
#include "modes/fight/FightControl.hpp"
#include "modes/fight/FightManager.hpp"
#include "modes/fight/characters/CharacterBase.hpp"
#include "modes/level/LevelControl.hpp"
#include "modes/level/LevelManager.hpp"
#include "modes/rounds/GameUI.hpp"
#include "modes/shared/GlobalEventType.hpp"
#include "modes/shared/Screens.hpp"

namespace Proj_morlu {
namespace {

using Fight::CharacterBase;
using Fight::FightControl;
using Fight::FightManager;
using UI::MainMenu::GameUI;

Ref<GameUI> Screen() { return Screens().GetUI<GameUI>(); }

bool Merges(int a, int b) { return a == b && ConfigMgr::Instance().GetCompound(a); }

void SpringBack(CharacterBase& character) { character.SetCharacterPos(character.GridIndex); }

}

void BagControl::OnInit() { Listen(GlobalEventType::Fight_Start, {this, &BagControl::OnFightStart}); }

void BagControl::OnFightStart(const Values&) { ActiveUpdate = false; }

void BagControl::Updata(float, float) {
    if (!GlobalData::IsReleaseVersion() && TheInput().KeyDown(Key::P)) Screens().Show<UI::MainMenu::BagGuideUI>();
}

float BagControl::BagBorderY() const {
    Ref<GameUI> screen = Screen();
    return screen ? screen->Get("objBagBorder")->transform.LocalPosition().y : 0;
}

void BagControl::Bag_StartMove(Own<BagCharacterData> data) {
    ActiveUpdate = true;
    if (Ref<GameUI> screen = Screen()) screen->SetDragItemData(data);
}

void BagControl::Bag_EndMove(Own<BagCharacterData> data) {
    if (data->isInBag)
        DropFromBag(*data);
    else
        DropFromField(*data);
}

void BagControl::DropFromBag(const BagCharacterData& data) {
    LevelControl::I().ShowGridHeightLight(Fight::FightConst::GridTouched_Empty);
    LevelManager& player = *LevelManager::Instance();
    std::optional<Vec3> point = LevelControl::I().GroundPoint(GameDefine::PointerPosition());
    Cell cell = point ? LevelControl::I().GetGridIndexByPos(*point) : Cell();
    Ref<CharacterBase> there = FightControl::I().GetCharacterByGrid(cell);
    bool isArriving = !there && FightControl::I().CheackPlayerGridData(cell);
    if (cell != Cell() && !isArriving) {
        if (!there)
            player.BagToCharacter_Add(data.index, cell);
        else if (Merges(there->CharacterConfig.id, data.characterId))
            player.BagToCharacter_Compound(data.index, there);
        else
            player.CharactetToBag_Exchange(data.index, there);
        return;
    }
    Ref<GameUI> screen = Screen();
    int other = screen ? screen->GetBagItemIndexByUIRaycast() : -1;
    if (other != -1 && other != data.index && Merges(screen->GetBagItemCharactetId(other), data.characterId))
        return player.BagToBag_Compound(data.index, other);
    if (screen) screen->RecoverBagItem();
    MsgDispatcher::SendMessage(GlobalEventType::Input_MouseUp);
}

// Handles only what is dropped on the bag; CharacterDrag does the rest.
void BagControl::DropFromField(const BagCharacterData& data) {
    if (GameDefine::ScreenPointToLocalUI(GameDefine::PointerPosition()).y >= BagBorderY()) return;
    Ref<CharacterBase> character = FightControl::I().GetCharacter(data.characterObject);
    if (!character) return;
    if (FightManager::Instance()->CharacterGridDatas().size() < 2) {
        Host().ShowToast(Lang{TipLast}.Value());
        SpringBack(*character);
        return MsgDispatcher::SendMessage(GlobalEventType::Input_MouseUp);
    }
    LevelManager& player = *LevelManager::Instance();
    Ref<GameUI> screen = Screen();
    int place = screen ? screen->GetBagItemIndexByUIRaycast() : -1;
    if (place == -1 && player.IsBagFull())
        SpringBack(*character);
    else if (place == -1)
        player.CharacterToBag_Add(character);
    else if (Merges(screen->GetBagItemCharactetId(place), data.characterId))
        player.CharacterToBag_Compound(place, character);
    else
        player.CharactetToBag_Exchange(place, character);
}

}

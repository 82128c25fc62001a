#include "modes/characters/NewCharacterUI.hpp"
#include "engine/animation/Tween.hpp"
#include "engine/ui/CanvasGroup.hpp"
#include "framework/ui/LangModule.hpp"
#include "framework/ui/UIExtension.hpp"
#include "modes/config/ConfigMgr.hpp"
#include "modes/fight/FightControl.hpp"
#include "modes/rounds/GameUI.hpp"
#include "modes/shared/AudioDefine.hpp"
#include "modes/shared/EffectDefine.hpp"
#include "modes/shared/Screens.hpp"
#include "modes/shared/UIAtlas.hpp"

namespace Proj_morlu::UI::MainMenu {
namespace {

constexpr double FlyTime = 0.5;

std::string GetKindTitle(int kind) {
    LangModule& lang = GameFrameEntry::GetModule<LangModule>();
    switch (static_cast<Fight::CharacterType>(kind)) {
    case Fight::CharacterType::MovableAttacker: return lang.Get("CharacterListUI.NewReptile");
    case Fight::CharacterType::UnMovableAttacker: return lang.Get("CharacterListUI.NewFly");
    case Fight::CharacterType::Assassin: return lang.Get("CharacterListUI.NewAssassin");
    }
    return {};
}

}

void NewCharacterUI::InitializeComponent() {
    Fight::FightControl::I().CharacterControlByUI<NewCharacterUI>(true);
    AddClick(Get<Button>("btnClose"), this, &NewCharacterUI::FlyToListButton);
    const CharacterConfig* row = ConfigMgr::Instance().dicCharacter.Find(GetArg<int>());
    if (!row) return;
    SetSprite(Get<Image>("imgUnlockIcon"), row->unlockIcon, UIAtlas::Character);
    Get<Text>("textName")->SetText(row->name.Value());
    Get<Text>("textAttack")->SetText(std::to_string(row->attack));
    Get<Text>("textHP")->SetText(std::to_string(row->HP));
    Get<Text>("textTitle")->SetText(GetKindTitle(row->type));
    Get<Text>("textStar")->SetText(std::to_string(row->stars));
}

void NewCharacterUI::OpenLater() {
    lightId_ = EffectDefine::PlayEffect(EffectDefine::UI_NewCharacter_Light, {}, Get("objCenter"));
}

void NewCharacterUI::FlyToListButton() {
    Ref<GameUI> screen = Screens().GetUI<GameUI>();
    if (!screen || !screen->sceneObject) return CloseSelf(); // it may still be loading
    Ref<SceneObject> card = Get("objCharacterInfo");
    ScaleTo(card, 0.1f, FlyTime);
    MoveAnchoredTo(card, screen->BtnCharacterUIPos(), FlyTime).OnDone({this, &NewCharacterUI::CloseSelf});
    ColorTo(Get<Image>("imgMask"), {1, 1, 1, 0}, FlyTime);
    FadeTo(Get<CanvasGroup>("objInfo"), 0, FlyTime);
}

void NewCharacterUI::CloseBefore() {
    AudioDefine::PlayAudio(AudioDefine::ui_openClose);
    GameFrameEntry::GetModule<EffectModule>().Close(lightId_);
    Fight::FightControl::I().CharacterControlByUI<NewCharacterUI>(false);
}

}

#include "game/home/activities/race/RaceActivitySetleUI.hpp"
#include "framework/ui/UIExtension.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/GlobalEventType.hpp"
#include "game/base/goods/EffectControl.hpp"
#include "game/battle/scene/EffectID.hpp"

namespace Proj_vekt::UI::ActivityMenu {

void RaceActivitySetleUI::InitializeComponent() {
    outcome_ = GetArg<Outcome>();
    effects_.push_back(GameModule::Effect().Show(EffectID::RaceCaiDaiEffect, sceneObject));
    outcome_.golds > 0 ? ShowWon() : ShowLost();
    AddClick(Get<Button>("ReceiveBtn"), this, &RaceActivitySetleUI::OnReceiveClick);
    AddClick(Get<Button>("OkBtn"), this, &RaceActivitySetleUI::CloseSelf);
}

void RaceActivitySetleUI::ShowWon() {
    ShowTitle("Title1");
    Get("WinBody")->SetActive(true);
    Get<Text>("TipsText")->SetText(GameModule::Lang().Get("raceAct/winEndnote"));
    Get<Text>("GoldNum")->SetText(Format("+{0}", outcome_.golds));
    Get("Icons")->Child(outcome_.rank)->SetActive(true);
    effects_.push_back(GameModule::Effect().Show(EffectID::RaceAwardEffect, Get("Icons")->Find("Effect")));
}

void RaceActivitySetleUI::ShowLost() {
    ShowTitle("Title2");
    Get("FailBody")->SetActive(true);
    Get<Text>("FailRank")->SetText(std::to_string(outcome_.rank));
    Get<Text>("TipsText")->SetText(GameModule::Lang().Get("raceAct/failEndnote"));
}

// Both titles stay below all screens until one is needed.
void RaceActivitySetleUI::ShowTitle(const char* title) {
    Get<Canvas>(title)->sortingLayer = sceneObject->Parent()->GetUpwards<Canvas>()->sortingLayer;
}

void RaceActivitySetleUI::OnReceiveClick() {
    Ref<Button> button = Get<Button>("ReceiveBtn");
    if (!button->Interactable()) return;
    button->SetInteractable(false);
    if (outcome_.golds == 0) return CloseSelf();
    EffectControl::I().FlyMoney(outcome_.golds, nullptr, Get("GoldNum")->transform.Position(), false,
                                {this, &RaceActivitySetleUI::CloseSelf});
}

void RaceActivitySetleUI::OnSysBackkeyClick() { OnReceiveClick(); }

void RaceActivitySetleUI::OnDispose() {
    for (int effect : effects_) GameModule::Effect().Close(effect);
    MsgDispatcher::SendMessage(GlobalEventType::CheckUISortAfterStartUIShow);
}

}

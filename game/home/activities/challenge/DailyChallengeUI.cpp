#include "game/home/activities/challenge/DailyChallengeUI.hpp"
#include "framework/ui/UIExtension.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/tools/Extension.hpp"
#include "game/home/TopInfoUI.hpp"
#include "game/home/UIControl.hpp"
#include "game/home/activities/challenge/DailyChallengeControl.hpp"

namespace Proj_vekt::UI::ActivityMenu {
namespace {

constexpr const char* Atlas = "DailyChallengeUI";
DailyChallengeControl& Challenges() { return DailyChallengeControl::I(); }

}

void DailyChaallengeItem::InitializeComponent() {
    const bool isGM = Challenges().gm_unlcokAll, isCurrent = Index == Challenges().CurChallengeId() || isGM;
    const bool isLocked = Index > Challenges().CurChallengeId() && !isGM;
    const bool canWin = Challenges().GetAwardState(Index) || isGM;
    Get<Text>("txtLevel")->SetText(Format("{0} {1}", GameModule::Lang().Get("startUI/level"), Index));
    auto [sprite, atlas] = Challenges().GetAwardImg(Index, false);
    SetSprite(Get("trfPopup")->Child(0)->Get<Image>(), sprite, atlas);
    Get("goMask")->SetActive(isLocked);
    Ref<Image> box = Get<Image>("imgBox");
    box->Node().SetActive(!isLocked);
    Ref<Button> start = Get<Button>("btnClaim");
    if (isLocked) {
        start->SetInteractable(false);
        return SetSprite(start->Get<Image>(), "anniudiban04", "PublicBtn");
    }
    start->Node().SetActive(canWin);
    if (!canWin) {
        SetSprite(box, "Mrtz_icon_bx02", Atlas, true);
        Get("trfPopup")->SetActive(false);
    } else if (isCurrent) {
        SetSprite(box, "Mrtz_icon_bx01", Atlas, true);
        AddClick(start, this, &DailyChaallengeItem::OnStartClick);
    }
}

void DailyChaallengeItem::OnStartClick() {
    GameModule::UI().Close<DailyChallengeUI>();
    Challenges().StartChallenge(Index);
    Extension::PlayClick();
}

void DailyChallengeUI::InitializeComponent() {
    AddClick(Get<Button>("btnClose"), {this, [this] {
                                           Extension::PlayClick();
                                           CloseSelf();
                                       }});
    GameModule::ADHelper().Report_activity_complete(DailyChallengeControl::Name, PlayedLevel::CurLevelText());
    RefreshCountDown();
    EachFrame({this, &DailyChallengeUI::RefreshCountDown});
    for (SceneObject* cell : Get("trfContent")->Children()) {
        Own<DailyChaallengeItem> item = items_.emplace_back(Make<DailyChaallengeItem>());
        item->Index = static_cast<int>(items_.size());
        item->InstantiateNoNewItem(cell);
    }
}

void DailyChallengeUI::RefreshCountDown() { Get<Text>("txtTime")->SetText(Challenges().CountDown); }

void DailyChallengeUI::CloseBefore() {
    if (auto top = UIControl::I().TopInfoUI()) top->RendererPart(MainMenu::TopInfoUI::ALL);
}

}

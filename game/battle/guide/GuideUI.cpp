#include "game/battle/guide/GuideUI.hpp"
#include "framework/storage/GlobalData.hpp"
#include "framework/ui/UIExtension.hpp"
#include "game/base/GlobalEventType.hpp"
#include "game/base/ads/ADHelper.hpp"
#include "game/base/tables/rows/LevelRows.hpp"
#include "game/base/tools/Extension.hpp"
#include "game/battle/commanders/SkillControl.hpp"
#include "game/battle/field/lines/WayLineControl.hpp"
#include "game/battle/level/LevelControl.hpp"
#include "game/battle/screens/SkillItem.hpp"

namespace Proj_vekt::UI::MainMenu {
namespace {

using Constant::PlayStateEnum;

constexpr int Pulses = 15;

GuideStage Stage() { return GuideControl::I().curGuideStage; }
void Report(bool isStart, bool isPopup) { GameModule::ADHelper().ReportGuideState(Stage(), isStart, isPopup); }

// Null if the player has none left: the hand would lead to a video.
Ref<SkillItem> OwnedSkill(int place) {
    Ref<SkillItem> skill = SkillControl::I().GetItem(place);
    return skill && skill->Owned() > 0 ? skill : nullptr;
}

}

void GuideUI::InitializeComponent() {
    AddClick(Get<Button>("OKBtn"), this, &GuideUI::OnOKBtn);
    namespace Event = Constant::Event;
    Listen(Event::GamePlayState, {this, &GuideUI::OnGamePlayState});
    Listen(Event::LineAdd, {this, &GuideUI::OnLineAdd});
    Listen(Event::LineCut, {this, &GuideUI::OnLineCut});
    Listen(Event::StarOccupy, {this, &GuideUI::OnStarOccupy});
    for (auto [message, stage] : {std::pair(Event::UseIceOrUp, GuideStage::IceOrUp),
                                  {Event::UseFireOrDown, GuideStage::FireOrDown},
                                  {Event::UseLightOrRevert, GuideStage::LightOrRevert}})
        Listen(message, {this, [this, stage](const Values&) { OnSkillUsed(stage); }});
    Listen(GlobalEventType::SetGuideActive, {this, &GuideUI::OnSetGuideActive});
    Listen(GlobalEventType::AddLoopTime, {this, [this](const Values&) { check = StartRoutine(CheckTower()); }});
    Listen(GlobalEventType::RemoveLoop, {this, [this](const Values&) { StopRoutine(check); }});
}

void GuideUI::CloseBefore() {
    handTween.Kill();
    GuideControl::I().ClearState();
}

// ---- The panel

void GuideUI::ShowUI() {
    const GuideConfig* config = GuideControl::I().curConfig;
    if (!config) return;
    HideHand();
    ShowPanel(true);
    if (LevelControl::I().CurPlayState == PlayStateEnum::Running) GlobalData::PauseGame(true);
    Report(true, true);
    LangModule& lang = GameModule::Lang();
    Get<Text>("guideTittle")->SetText(lang.Get(WithSkill(config->title)));
    Get<Text>("guideContent")->SetText(config->explain.empty() ? "" : lang.Get(WithSkill(config->explain)));
    const bool isScene = Stage() == GuideStage::LineConnect; // this picture moves
    Get("guideIcon")->Child(0)->SetActive(isScene);
    Get<Image>("guideIcon")->SetEnabled(!isScene);
    if (!config->picture.empty()) SetSpriteNow(Get<Image>("guideIcon"), WithSkill(config->picture), OwnAtlas);
    const bool hasFacts = Stage() == GuideStage::DesfenseTower || Stage() == GuideStage::AttackTower;
    Get("guideContent")->Child(0)->SetActive(hasFacts);
    if (hasFacts) ShowFacts(config->param);
    StopRoutine(countdown);
    countdown = StartRoutine(UnlockOK(lang.Get(config->button)));
    if (config->title.empty()) OnOKBtn();
}

std::string GuideUI::WithSkill(const std::string& text) const {
    int place = static_cast<int>(Stage()) - static_cast<int>(GuideStage::IceOrUp);
    if (place < 0 || place > 2) return text;
    return Format(text, 3 * SkillControl::I().curCommanderId - 2 + place);
}

void GuideUI::ShowFacts(const std::string& param) {
    Get<Text>("guideContent")->SetText("");
    Ref<SceneObject> facts = Get("guideContent")->Child(0);
    std::vector<std::string> values = Split(param, ";");
    for (std::size_t i = 0; i < values.size() && i < facts->ChildCount(); ++i)
        facts->Child(i)->Child(2)->Get<Text>()->SetText(values[i]);
}

// The battle is paused, so this uses real time.
Routine GuideUI::UnlockOK(std::string label) {
    Get<Button>("OKBtn")->SetInteractable(false);
    Get<Text>("OKText")->SetText(Format("{0} ({1}s)", label, 1));
    co_await RealSeconds(1);
    Get<Text>("OKText")->SetText(label);
    Get<Button>("OKBtn")->SetInteractable(true);
}

void GuideUI::ShowPanel(bool on) {
    Get("imageBg")->SetActive(on);
    Get("mainbg")->SetActive(on);
    if (on) return;
    Get("guideContent")->Child(0)->SetActive(false);
    Get("guideIcon")->Child(0)->SetActive(false);
}

void GuideUI::OnOKBtn() {
    Extension::PlayClick();
    Report(false, true);
    ShowPanel(false);
    HideHand();
    if (LevelControl::I().CurPlayState != PlayStateEnum::Running)
        LevelControl::I().SetPlaySate(PlayStateEnum::Running, false);
    if (GlobalData::IsGamePause()) GlobalData::PauseGame(false);
    if (Stage() != GuideStage::LineCut && Stage() != GuideStage::WinTarget && Stage() != GuideStage::MaxShow &&
        Stage() != GuideStage::Bartizan)
        LevelControl::I().ShowMyCampEffect();
    Report(true, false);
    ShowHand();
}

// ---- The hand

void GuideUI::ShowHand() {
    GuideControl& guide = GuideControl::I();
    switch (Stage()) {
    case GuideStage::LineConnect:
        path = guide.GetStartAndEndInConnect();
        LoopHand();
        break;
    case GuideStage::LineCut: LoopHand(); break;
    case GuideStage::WinTarget:
    case GuideStage::CampShow:
    case GuideStage::DesfenseTower:
    case GuideStage::AttackTower: CloseSelf(); break;
    case GuideStage::TowerUpgrade:
        guide.SetTowerUpgradeStage();
        path = guide.GetStartAndEndInUpgrade();
        LoopHand();
        MsgDispatcher::SendMessage(GlobalEventType::AddLoopTime);
        break;
    case GuideStage::IceOrUp: PulseHand(0); break;
    case GuideStage::FireOrDown: PulseHand(1); break;
    case GuideStage::LightOrRevert: {
        std::optional<GuideControl::HandTarget> target = guide.GetEndPosInSkill();
        Ref<SkillItem> skill = OwnedSkill(2);
        if (!target || !skill) break;
        path = {{{skill->sceneObject}, *target}};
        LoopHand();
        handTween.SetLoops(Pulses).OnDone({this, &GuideUI::HideHand});
        break;
    }
    default: break;
    }
}

void GuideUI::LoopHand() {
    HideHand();
    Get("guideHand")->SetActive(true);
    handTween = Animate(this, 0, 1, 2, [this](float way) { PlaceHand(way); }).SetLoops(Tween::Endless);
}

void GuideUI::PulseHand(int place) {
    Ref<SkillItem> skill = OwnedSkill(place);
    if (!skill) return;
    path.fill({skill->sceneObject});
    Get("guideHand")->SetActive(true);
    auto pulse = [this](float scale) {
        PlaceHand(0);
        Get("guideHand")->transform.SetLocalScale(Vec3(scale));
    };
    handTween = Animate(this, 1, 1.2f, 1, pulse).SetLoops(Pulses).OnDone({this, &GuideUI::HideHand});
}

void GuideUI::PlaceHand(float way) {
    if (!path[0].node || !path[1].node) return;
    Vec3 from = path[0].Place(), to = path[1].Place();
    if (Stage() == GuideStage::LineCut) {
        // Across the middle of the line that was drawn.
        const Vec3 middle = (from + to) / 2.0f, half = FromEuler({0, 0, -90}) * (to - middle);
        from = middle - half;
        to = middle + half;
    }
    Get("guideHand")->transform.SetPosition(Lerp(from, to, way));
}

void GuideUI::HideHand() {
    handTween.Kill();
    Get("guideHand")->SetActive(false);
    Get("guideHand")->transform.SetLocalScale(Vec3(1));
}

// ---- What the player does

// The player may still be reading when the pause screen closes.
void GuideUI::OnGamePlayState(const Values& args) {
    if (ValueAt<PlayStateEnum>(args, 0) == PlayStateEnum::Running && Get("mainbg")->ActiveSelf())
        GlobalData::PauseGame(true);
}

void GuideUI::OnLineAdd(const Values&) {
    if (Stage() == GuideStage::LineConnect)
        Report(false, false);
    else if (Stage() != GuideStage::TowerUpgrade)
        return;
    HideHand();
    WayLineControl::I().CanDraw = false;
}

void GuideUI::OnStarOccupy(const Values&) {
    if (Stage() == GuideStage::LineConnect) GuideControl::I().GuildeCanDraw();
}

void GuideUI::OnSkillUsed(GuideStage stage) {
    if (Stage() == stage) GuideControl::I().EnterNextStage();
}

void GuideUI::OnSetGuideActive(const Values& args) {
    if (args[0].ToBool())
        Get("guideHand")->SetActive(true);
    else
        HideHand();
}

Routine GuideUI::CheckTower() {
    while (true) {
        co_await Seconds(1);
        GuideControl::I().OnStarMaxScore();
    }
}

}

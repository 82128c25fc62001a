#pragma once
#include "engine/animation/Tween.hpp"
#include "framework/ui/BaseUI.hpp"
#include "game/battle/guide/GuideControl.hpp"

namespace Proj_vekt::UI::MainMenu {

// A lesson in the battle, which is paused: title, text, picture and a button that works after a second. Then a hand
// shows on the field what to do.
class GuideUI : public BaseUI {
public:
    GuideUI() : BaseUI(EUINode::UIPopup, EUIAnim::FadeIn, EUIAnim::FadeOut) { OwnAtlas = "GuideSprite"; }

    // Shows the current stage of GuideControl.
    void ShowUI();
    void OnOKBtn();

private:
    void InitializeComponent() override;
    void InitializeLater() override { ShowUI(); }
    void CloseBefore() override;

    // Puts the number of the skill that the lesson is about into its texts and pictures.
    std::string WithSkill(const std::string& text) const;
    void ShowFacts(const std::string& param);
    Routine UnlockOK(std::string label);
    void ShowPanel(bool on);

    void ShowHand();
    void LoopHand();
    void PulseHand(int skill);
    // `way` is how far along its path the hand is, from 0 to 1.
    void PlaceHand(float way);
    void HideHand();

    void OnGamePlayState(const Values& args);
    void OnLineAdd(const Values&);
    void OnLineCut(const Values&) { GuideControl::I().OnLineCutEvent(); }
    void OnStarOccupy(const Values&);
    void OnSkillUsed(GuideStage stage);
    void OnSetGuideActive(const Values& args);
    Routine CheckTower();

    GuideControl::HandPath path{};
    Tween handTween;
    Ref<RunningRoutine> countdown, check;
};

}

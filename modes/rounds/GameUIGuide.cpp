// How the battle screen points at things.
#include "engine/animation/Animator.hpp"
#include "engine/animation/Tween.hpp"
#include "engine/time/Clock.hpp"
#include "engine/ui/Layout.hpp"
#include "modes/fight/FightControl.hpp"
#include "modes/fight/characters/CharacterBase.hpp"
#include "modes/guide/GuideConst.hpp"
#include "modes/guide/GuideManager.hpp"
#include "modes/level/LevelControl.hpp"
#include "modes/rounds/GameUI.hpp"

namespace Proj_morlu::UI::MainMenu {

using Guide::GuideConst;
using Guide::GuideManager;
using Guide::GuideStep;

void GameUI::SetGuideActive(bool active, Ref<SceneObject> button) {
    Ref<SceneObject> finger = Get("imgGuideFinger");
    KillTweens(finger);
    finger->transform.Rect().SetAnchoredPosition({});
    finger->Parent()->SetActive(active);
    finger->Get<Animator>()->SetEnabled(active);
    pointedAt_ = button;
    if (button) RebuildLayout(sceneObject); // it may have just opened
    UpdateGuideFinger();
}

// The button moves when the display changes its size. The finger is towards its lower right.
void GameUI::UpdateGuideFinger() {
    if (!pointedAt_) return;
    const Vec2 size = pointedAt_->transform.Rect().Size();
    Get("imgGuideFinger")
        ->transform.Rect()
        .SetAnchoredPosition(GameDefine::WorldPosToUI(pointedAt_) + 0.3f * Vec2(size.x, -size.y));
}

void GameUI::SetGuideFingerAnima(bool on) {
    BtnAddMove_Gold()->SetActive(false);
    BtnAddUnMove_Gold()->SetActive(false);
    Get("imgArrow")->SetActive(on);
    SetGuideActive(on);
    if (on) {
        Get<Animator>("imgGuideFinger")->SetEnabled(false);
        Get("imgGuideFinger")->transform.SetLocalScale(Vec3(1));
        guideTimer_ = GuideConst::GuideAnimaTime; // start immediately
    }
    isArrowShown_ = on;
    if (GuideManager::Instance()->IsGuideOver()) BtnBag()->SetActive(true);
}

Ref<SceneObject> GameUI::ShowSupplyGuide(bool show) {
    isArrowShown_ = false;
    Get("imgArrow")->SetActive(false);
    SetGuideActive(show);
    return Get("imgGuideFinger");
}

Vec2 GameUI::BtnCharacterUIPos() const { return GameDefine::WorldPosToUI(Get("btnCharacterList")); }

void GameUI::UpdateGuideArrow() {
    if (!isArrowShown_) return;
    guideTimer_ += Time().DeltaTime();
    const std::vector<Vec2> points = GetGuideArrowPoints();
    Get("objGuide")->SetActive(points.size() == 2);
    if (points.size() != 2) return;
    const Vec2 way = points[1] - points[0];
    Ref<SceneObject> arrow = Get("imgArrow");
    arrow->transform.Rect().SetSizeDelta({GuideConst::GuideArrowSize.x, way.Length()});
    arrow->transform.Rect().SetAnchoredPosition((points[0] + points[1]) / 2.0f);
    arrow->transform.SetLocalEuler({0, 0, glm::degrees(std::atan2(-way.x, way.y))});
    if (guideTimer_ < GuideConst::GuideAnimaTime) return;
    guideTimer_ = 0;
    Ref<SceneObject> finger = Get("imgGuideFinger");
    KillTweens(finger); // after a long frame, the last movement may still be running
    finger->transform.Rect().SetAnchoredPosition(points[0]);
    MoveAnchoredTo(finger, points[1], GuideConst::GuideAnimaTime);
}

// The two ends of the arrow. Any other number of points means that there isn't exactly one way to show.
std::vector<Vec2> GameUI::GetGuideArrowPoints() const {
    const GuideStep step = GuideManager::Instance()->CurrentGuideStep();
    if (step != GuideStep::Move_MoveCharacter && step != GuideStep::Compound_MoveCharacter) return {};
    std::vector<Vec2> points;
    for (Ref<Fight::CharacterBase> character :
         Fight::FightControl::I().GetCharactersByCamp(Fight::CampType::Player, true))
        if (character->CharacterConfig.type == static_cast<int>(Fight::CharacterType::MovableAttacker))
            points.push_back(GameDefine::WorldPosToUI(character->CharacterObject->transform.Position()));
    if (step == GuideStep::Move_MoveCharacter)
        points.push_back(GameDefine::WorldPosToUI(
            LevelControl::I().GetGridPos(Fight::CampType::Player, GuideConst::GuideMoveEnd, false)));
    else
        std::ranges::reverse(points);
    return points;
}

}

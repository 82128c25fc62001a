#pragma once
#include "framework/ui/BaseUI.hpp"
#include "game/battle/screens/SkillItem.hpp"

namespace engine {
class Animator;
}

namespace Proj_vekt::UI::MainMenu {

// The skill bar: the player's commander and a cell for each of his skills, which it hands to SkillControl.
class SkillUI : public BaseUI {
public:
    SkillUI() : BaseUI(EUINode::UIWindow, EUIAnim::FadeIn, EUIAnim::FadeOut) {}
    void Refresh() override;
    // How high the bar stands. A banner lifts it.
    float Height() const { return Get("commandRoot")->Parent()->transform.Rect().AnchoredPosition().y; }

private:
    void InitializeLater() override;
    void OpenLater() override;
    void CloseBefore() override;
    void OnDispose() override;
    Routine MakeRoomForBanner();
    void MakeItems();
    void ShowCommander();
    void OnToolChange(const Values& args);
    void OnUseSkill(const Values& args);

    std::vector<Own<SkillItem>> items;
    Ref<SceneObject> commander_;
    Ref<engine::Animator> commanderAnimator, skillAnimator; // only some commanders have the second one
};

}

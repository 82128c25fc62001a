#pragma once
#include "engine/ui/Canvas.hpp"
#include "engine/ui/Raycaster.hpp"
#include "framework/ui/BaseUI.hpp"
#include "game/home/commanders/CommanderItem.hpp"
#include "game/home/commanders/CommanderSkillItem.hpp"
#include "game/home/commanders/SkillDetail.hpp"
#include <map>

namespace Proj_vekt::UI::MainMenu {

// The commanders' page on the home screen. Here the player views commanders, chooses one for battle, unlocks them and
// upgrades their skills.
class CommanderUI : public BaseUI {
public:
    CommanderUI() : BaseUI(EUINode::UIWindow, EUIAnim::Customize) {}

    void SelectedItem(Ref<CommanderItem> item);
    void RefreshSelectedCommanderInfo();
    // Opens the bubble for this skill; -1 refreshes the open one.
    void RefreshSelectedSkillInfo(int skillIndex);
    void RefreshUpgradeBtn();
    void RefreshUseCommanderItem();
    void RefreshSkillItemUnlockState();
    void ChechAllCommanderReddot();

    // The first lesson: lifts the button to this layer and order, above the mask, until it is pressed.
    void ShowCommanderGuild(int layerId, int sortingOrder);
    void CloseCommanderTabGuild();

private:
    void InitializeComponent() override;
    void InitializeLater() override;
    void OpenLater() override;
    void VisibleImp(bool visible) override;
    void OnDispose() override;

    Routine InitCommanderItem();
    Routine HighlightButton(int layerId, int sortingOrder);
    // Selects the first commander if the save doesn't have this one.
    void Select(int commanderId);
    void ShowSelected();
    void SkipUselessSkill();
    void UseCommander(const CommanderData& commander);
    void RefreshCostText();
    // Returns true, and tells the player, if their level is too low for this commander.
    bool TellsOfLevel() const;
    void UpdateModelDrag();
    const CommanderData& Selected() const { return selected_->CommanderData(); }
    // Null if this commander has fewer skills.
    const CommanderSkillData* SelectedSkill() const;

    void OnUpgradeClick();
    void OnNoUpgradeClick();
    void OnBackgroundClick();
    void OnToolChange(const Values& args);
    void DoUpgrade();

    std::vector<Own<CommanderItem>> commanders_;
    std::vector<Own<CommanderSkillItem>> skills_;
    Ref<CommanderItem> selected_;
    int skillIndex_ = 0;
    int wantedSkill_ = 0; // the skill the player tapped last; some commanders may show another one
    SkillDetail detail_{*this};

    std::map<int, Ref<SceneObject>> models_;
    struct {
        bool on = false;
        float startX = 0;
        Quat startRotation{1, 0, 0, 0};
    } drag_;

    Ref<Canvas> guideCanvas_;
    Ref<Raycaster> guideRaycaster_;
    int guideEffect_ = -1;
};

}

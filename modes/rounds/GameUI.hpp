#pragma once
#include "common/shell/SysBackKeyHandleControl.hpp"
#include "modes/bag/BagItem.hpp"
#include "modes/shared/Enums.hpp"

namespace Proj_morlu::UI::MainMenu {

// The screen of a round: while the player places his creatures it sells new ones, shows the bag and starts the fight;
// then it shows his gold. It also points at things for the guide.
class GameUI : public BaseUI, public ISysBackKeyHandle {
public:
    GameUI() : BaseUI(EUINode::UIWindow, EUIAnim::FadeIn) {}
    void OnSysBackkeyClick() override; // closes the bag, else the host asks whether to leave

    // The finger, on a button, or where others move it.
    void SetGuideActive(bool active, Ref<SceneObject> button = nullptr);
    // An arrow and a finger that goes along it, from a creature to where it belongs, on and on.
    void SetGuideFingerAnima(bool on);
    // Answers the finger, which follows the supply.
    Ref<SceneObject> ShowSupplyGuide(bool show);
    Ref<SceneObject> BtnAddMove_Gold() const { return Get("btnAddMove_Gold"); }
    Ref<SceneObject> BtnAddUnMove_Gold() const { return Get("btnAddUnMove_Gold"); }
    Ref<SceneObject> BtnFightStart() const { return Get("btnStart"); }
    Ref<SceneObject> BtnBag() const { return Get("btnBag"); }
    // Of the button that opens the list of creatures, on the canvas.
    Vec2 BtnCharacterUIPos() const;

    void ShowGoldEffect();

    // Nothing lies over the field or is about to: a window that was just asked for may still be loading.
    static bool IsFieldInSight();

    // The cell that hangs on the finger takes this creature and begins its drag. Without effect until the bag was open.
    void SetDragItemData(Own<BagCharacterData> data);
    // No cell is grey any more.
    void RecoverBagItem();
    // The bag's cell under the pointer, -1 without one, and the creature in it.
    int GetBagItemIndexByUIRaycast() const;
    int GetBagItemCharactetId(int index) const;

private:
    void InitializeComponent() override;
    void OpenLater() override;
    void OnDispose() override;

    void RefreshPanel();
    void RefreshLevelInfo();
    void RefreshSkins();
    void OnVideo(Fight::CharacterType type, bool watched);
    void OnStartClick();
    void OnHomeClick();
    void OnFightStart(const Values& args);

    void OnBagClick();
    void OpenBag();
    void CloseBag();
    void ShowBag(bool open);
    void RebuildBagItems();

    void UpdateGuideFinger();
    void UpdateGuideArrow();
    std::vector<Vec2> GetGuideArrowPoints() const;

    std::vector<Own<BagItem>> bagItems_;
    Own<BagItem> dragItem_;      // from the first opening of the bag on
    Ref<SceneObject> pointedAt_; // the button
    bool isArrowShown_ = false;
    float guideTimer_ = 0;
};

}

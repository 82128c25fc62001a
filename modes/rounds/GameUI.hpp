#pragma once
#include "common/shell/SysBackKeyHandleControl.hpp"
#include "modes/bag/BagItem.hpp"
#include "modes/shared/Enums.hpp"

namespace Proj_morlu::UI::MainMenu {

// The screen of a round. While the player places creatures, it sells new ones, shows the bag and starts the fight;
// after that it shows the player's gold. It also points at things for the guide.
class GameUI : public BaseUI, public ISysBackKeyHandle {
public:
    GameUI() : BaseUI(EUINode::UIWindow, EUIAnim::FadeIn) {}
    void OnSysBackkeyClick() override; // closes the bag; otherwise the host asks whether to leave

    // Shows the finger: on a button, or where others move it.
    void SetGuideActive(bool active, Ref<SceneObject> button = nullptr);
    // An arrow from a creature to where it should go, with a finger that moves along it again and again.
    void SetGuideFingerAnima(bool on);
    // Returns the finger, which follows the supply.
    Ref<SceneObject> ShowSupplyGuide(bool show);
    Ref<SceneObject> BtnAddMove_Gold() const { return Get("btnAddMove_Gold"); }
    Ref<SceneObject> BtnAddUnMove_Gold() const { return Get("btnAddUnMove_Gold"); }
    Ref<SceneObject> BtnFightStart() const { return Get("btnStart"); }
    Ref<SceneObject> BtnBag() const { return Get("btnBag"); }
    // Where the button for the list of creatures is on the canvas.
    Vec2 BtnCharacterUIPos() const;

    void ShowGoldEffect();

    // Whether nothing covers the field or is about to: a window that was just asked for may still be loading.
    static bool IsFieldInSight();

    // The cell under the finger takes this creature and begins its drag. Does nothing until the bag has been open.
    void SetDragItemData(Own<BagCharacterData> data);
    // Removes the grey from all cells.
    void RecoverBagItem();
    // The bag's cell under the pointer, or -1; and the creature in it.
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
    Own<BagItem> dragItem_;      // created when the bag is first opened
    Ref<SceneObject> pointedAt_; // the button that the finger points at
    bool isArrowShown_ = false;
    float guideTimer_ = 0;
};

}

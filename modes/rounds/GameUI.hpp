#pragma once
#include "framework/ui/BaseUI.hpp"
#include "modes/bag/BagItem.hpp"

namespace Proj_morlu::UI::MainMenu {

// The screen of a round: while the player places his creatures it sells new ones, shows the bag and starts the fight;
// then it shows his gold. It also points at things for the guide.
class GameUI : public BaseUI {
public:
    GameUI() {
        UINode = EUINode::UIWindow;
        OpenAnim = EUIAnim::FadeIn;
    }

    // The finger, at a place on the canvas.
    void SetGuideActive(bool active, Vec2 position = {});
    // A finger that goes on and on from one creature to where it belongs, along an arrow.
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

    // The cell that hangs on the finger takes this creature and begins its drag. Without effect until the bag was open.
    void SetDragItemData(Own<BagCharacterData> data);
    // No cell is grey any more.
    void RecoverBagItem();
    // The bag's cell under the pointer, -1 without one, and the creature in it.
    int GetBagItemIndexByUIRaycast() const;
    int GetBagItemCharactetId(int index) const;
};

}

#pragma once
#include "engine/base/OrderedMap.hpp"
#include "engine/scene/SceneObject.hpp"
#include "engine/time/Routine.hpp"
#include "framework/core/IControl.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {

// The soldiers on the home screen, in the player's chosen skins. The three kinds (1 normal, 2 defence, 3 attack) stand
// on a roundabout, which the player's finger turns while the shop for skins is open.
//
//     MsgDispatcher::SendMessage("RotateSoldier", {2});      // defence comes to the front
//     AddEventListener("ChooseSoldier", ...)                 // the player has turned this kind to the front
class PlayerControl : public ControlBase<PlayerControl> {
public:
    // Shows and saves the skin. Its number is its prefabId modulo 100.
    void ChangeSkinUse(int troopType, int skinNo);
    // Moves the soldiers onto the stands for upgrades, or back.
    void MoveMenuSoldier(bool on);

    // The models of soldiers in battle: the player's (skin 0: the chosen one), and those of other camps.
    int GetSkinEntityByType(int troopType, int skinNo) const;
    int GetSkinEntityByRandomType(int troopType, int campId) const;

    // The kind in front.
    int curSelectNo = 3;

    // For the shop: the first skin of each kind that a video unlocks.
    int firstAds_1 = 0, firstAds_2 = 0, firstAds_3 = 0;
    // Resets it for one kind, or with 0 for all.
    void InitFirstAdsItem(int troopType);

    void OnInit() override;
    void Updata(float elapseSeconds, float realElapseSeconds) override;

private:
    void OnLoadGameScreen(const Values&);
    void OnRotateSoldier(const Values& args);
    Routine LoadModel();
    void AddModel(int troopType, int skinId);
    int UsedSkin(int troopType) const;
    int ShownSkin(int troopType, int skinNo);

    // Turns the roundabout this far, from -1 (left) to 1 (right). At either end the neighbouring kind is in front.
    void Turn(float part);
    void FinishTurn(bool right);

    struct Troop {
        Ref<SceneObject> group, stand;            // on the roundabout, and for the upgrades
        Vec3 place;                               // where the group began
        OrderedMap<int, Ref<SceneObject>> models; // by the skin's number
    };
    Troop& TroopOf(int troopType) { return troops_[static_cast<std::size_t>(troopType - 1)]; }
    std::array<Troop, 3> troops_;
    bool swiping_ = false;
    float swipeStart_ = 0, swipe_ = 0; // pixels
};

}

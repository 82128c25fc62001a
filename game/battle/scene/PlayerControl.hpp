#pragma once
#include "engine/base/OrderedMap.hpp"
#include "engine/scene/SceneObject.hpp"
#include "engine/time/Routine.hpp"
#include "framework/core/IControl.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {

// The soldiers of the home screen, in the skins that the player has chosen. Their three kinds (1 normal, 2 defence,
// 3 attack) stand on a roundabout, which turns with the player's finger while the shop for skins is open.
//
//     MsgDispatcher::SendMessage("RotateSoldier", {2});      // defence comes to the front
//     AddEventListener("ChooseSoldier", ...)                 // a finger has brought this kind there
class PlayerControl : public ControlBase<PlayerControl> {
public:
    // Shows and saves it. A skin's number is its prefabId modulo 100.
    void ChangeSkinUse(int troopType, int skinNo);
    // Onto the stands of the upgrades, or back.
    void MoveMenuSoldier(bool on);

    // The models of soldiers in battle: the player's (skin 0: the chosen one), and those of other camps.
    int GetSkinEntityByType(int troopType, int skinNo) const;
    int GetSkinEntityByRandomType(int troopType, int campId) const;

    // The kind in front.
    int curSelectNo = 3;

    // For the shop: the first skin of each kind that a video opens.
    int firstAds_1 = 0, firstAds_2 = 0, firstAds_3 = 0;
    // Of one kind, or of all with 0.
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

    // How far the roundabout has turned, from -1 (left) to 1 (right), where the next kind stands in front.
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

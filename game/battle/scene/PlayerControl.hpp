#pragma once
#include "framework/core/IControl.hpp"
#include "game/shell/Proj_vekt.hpp"

namespace Proj_vekt {

// The soldiers of the home screen, in the skins that the player has chosen. Their three kinds (1 normal, 2 defence,
// 3 attack) stand on a roundabout, which turns with the player's finger while the shop is open.
class PlayerControl : public ControlBase<PlayerControl> {
public:
    // Shows and saves it. A skin's number is its prefabId modulo 100.
    void ChangeSkinUse(int troopType, int skinNo);
    // Onto the stands of the upgrades, or back.
    void MoveMenuSoldier(bool on);

    // The models of soldiers in battle: the player's (skin 0: the chosen one), and those of other camps.
    int GetSkinEntityByType(int troopType, int skinNo, bool flag = false) const;
    int GetSkinEntityByRandomType(int troopType, int campId) const;

    // The kind in front.
    int curSelectNo = 3;

    // For the shop: the first skin of each kind that a video opens.
    int firstAds_1 = 0, firstAds_2 = 0, firstAds_3 = 0;
    // Of one kind, or of all with 0.
    void InitFirstAdsItem(int troopType);

    void OnInit() override {}
    void Updata(float elapseSeconds, float realElapseSeconds) override {}
    void OnDispose() override {}
};

}

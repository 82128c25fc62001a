#pragma once
#include "engine/animation/Tween.hpp"
#include "framework/ui/BaseItem.hpp"
#include "game/ranking/RankData.hpp"

namespace Proj_vekt {

// A row of the leaderboard that the victory screen shows. While RankControl lets the player climb, the rows slide down past
// him; one that leaves at the bottom comes in again at the top with the next name.
class RankItem : public BaseItem {
public:
    RankItem() { ownsObject_ = false; } // it goes back to the pool

    void SetData(std::shared_ptr<RankItemData> data, bool isPlayer, bool moving);
    const std::shared_ptr<RankItemData>& Data() const { return data_; }
    bool IsPlayer() const { return isPlayer_; }

    void MoveDownOne(int places);
    // The player's row: lifts out, or arrives at a height; -1 stands for where it is.
    void PlayerAnim(bool arrived, float targetY);
    void StopSlider();
    void KillTweener();
    void Recycle();

private:
    std::shared_ptr<RankItemData> data_;
    bool isPlayer_ = false;
};

}

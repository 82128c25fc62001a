#pragma once
#include "engine/animation/Tween.hpp"
#include "framework/ui/BaseItem.hpp"
#include "game/base/ranking/RankData.hpp"

namespace Proj_vekt {

// A leaderboard row on the victory screen. While the player climbs, the other rows slide down past the player's row;
// one that leaves at the bottom comes back at the top with the next name. The row's object belongs to a pool.
class RankItem : public BaseItem {
public:
    RankItem() { ownsObject_ = false; }

    void SetData(std::shared_ptr<RankItemData> data, bool isPlayer, bool moving);
    const std::shared_ptr<RankItemData>& Data() const { return data_; }
    bool IsPlayer() const { return isPlayer_; }

    // Heights are measured from the bottom of the list. The player's row ignores everything except its own animation.
    void StartSlider();
    void Slide(float seconds);
    // If the row has left the list, it takes the next name.
    void StopSlider();
    void PlaceAt(float y);
    void MoveDownOne(int places);
    // Lifts the player's row out of the list, or puts it in place; with -1 it stays at its height.
    void PlayerAnim(bool arrived, float targetY);
    void KillTweener();

private:
    void OnDispose() override;
    void ShowTexts();
    void ShowRank();
    void ShowPlayerCountry();
    bool HasLeft() const;
    bool Refill();
    void SlideFrom(float y);
    float Height() const;
    void SetHeight(float y);

    std::shared_ptr<RankItemData> data_;
    bool isPlayer_ = false;
    float targetY_ = 0, curPosY_ = 0, tempT_ = 0;
    Tween moveTween_, scaleTween_;
};

}

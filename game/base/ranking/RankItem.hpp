#pragma once
#include "engine/animation/Tween.hpp"
#include "framework/ui/BaseItem.hpp"
#include "game/base/ranking/RankData.hpp"

namespace Proj_vekt {

// A row of the leaderboard that the victory screen shows. While RankControl lets the player climb, the rows slide down past
// him; one that leaves at the bottom comes in again at the top with the next name. Its object belongs to a pool.
class RankItem : public BaseItem {
public:
    RankItem() { ownsObject_ = false; }

    void SetData(std::shared_ptr<RankItemData> data, bool isPlayer, bool moving);
    const std::shared_ptr<RankItemData>& Data() const { return data_; }
    bool IsPlayer() const { return isPlayer_; }

    // Heights count from the bottom of the list. The player's row ignores all but its own animation.
    void StartSlider();
    void Slide(float seconds);
    // A row that has left the list takes the next name.
    void StopSlider();
    void PlaceAt(float y);
    void MoveDownOne(int places);
    // The player's row lifts out or arrives; at -1 it stays where it is.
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

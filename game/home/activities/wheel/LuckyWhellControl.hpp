#pragma once
#include "framework/core/IControl.hpp"
#include "framework/core/TimeExtend.hpp"
#include "game/home/activities/wheel/LuckyWhellManager.hpp"

namespace Proj_vekt {

struct LuckWhellConfig;

// The lucky wheel: a free spin every 12 hours, and others for a video.
class LuckyWhellControl : public ControlBase<LuckyWhellControl> {
public:
    static constexpr std::int64_t HELFDAY_TIME_MS = TimeExtend::Day / 2;

    bool FreeState = false;     // a free spin waits
    std::int64_t CountDown = 0; // milliseconds until the next one

    // Draws what the next spin wins.
    void RandomReward();
    int RandomRewardId() const { return drawnId_; } // the row
    const LuckWhellConfig& Reward() const;
    // The goods of all rows, in their order.
    std::vector<int> GetRewardArray() const;
    // Gives it, once for each call.
    void ReceiveReward() const;
    // A spin begins. After a free one the player waits for the next.
    void SetLastReciveTime(bool isFree);

    // For developers: this many milliseconds until the next free spin.
    void SetFreeSpinTimeOffset(std::int64_t offset);

    void Updata(float elapseSeconds, float realElapseSeconds) override;

private:
    Ref<LuckyWhellManager> Manager() const { return DataManagerPool::Instance().GetModel<LuckyWhellManager>(); }

    int drawnId_ = 0;
    float tick_ = 1;
};

}

#pragma once
#include "framework/core/IControl.hpp"
#include "framework/core/TimeExtend.hpp"
#include "game/home/activities/wheel/LuckyWhellManager.hpp"

namespace Proj_vekt {

struct LuckWhellConfig;

// The lucky wheel: a free spin every 12 hours, and more for watching videos.
class LuckyWhellControl : public ControlBase<LuckyWhellControl> {
public:
    static constexpr std::int64_t HELFDAY_TIME_MS = TimeExtend::Day / 2;

    bool FreeState = false;     // a free spin is available
    std::int64_t CountDown = 0; // milliseconds until the next one

    // Draws the next spin's reward.
    void RandomReward();
    int RandomRewardId() const { return drawnId_; } // the drawn row
    const LuckWhellConfig& Reward() const;
    // The goods of all rows, in order.
    std::vector<int> GetRewardArray() const;
    // Gives the reward, once per call.
    void ReceiveReward() const;
    // Call this when a spin begins. A free spin starts the wait for the next one.
    void SetLastReciveTime(bool isFree);

    // For developers: sets the time until the next free spin, in milliseconds.
    void SetFreeSpinTimeOffset(std::int64_t offset);

    void Updata(float elapseSeconds, float realElapseSeconds) override;

private:
    Ref<LuckyWhellManager> Manager() const { return DataManagerPool::Instance().GetModel<LuckyWhellManager>(); }

    int drawnId_ = 0;
    float tick_ = 1;
};

}

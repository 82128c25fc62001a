#pragma once
#include "engine/time/Date.hpp"
#include "framework/core/IControl.hpp"
#include "framework/storage/DataManagerPool.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {

struct GrandActivityData {
    bool isActive = false, isOver = false;
    std::int64_t activityStartTime = 0, activityEndTime = 0;
    int GrandLevel = 0, nextRewardId = 1;
};

// A reward box every few levels (table GrandRewardsConfig). Nothing runs this activity yet: its record is neither
// loaded nor saved.
class GrandActivityManager : public DataManagerBase {
public:
    GrandActivityData ActivitySaveData;
    Date startTime, endTime;

    bool isActive() const { return ActivitySaveData.isActive; }
    bool isOver() const { return ActivitySaveData.isOver; }

    void OnInit() override {}
    void OnSave() override {}
};

class GrandActivityControl : public ControlBase<GrandActivityControl> {};

}

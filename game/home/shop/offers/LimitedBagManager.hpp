#pragma once
#include "framework/storage/DataManagerPool.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {

struct DiamondBagData {
    bool hasBuy = false;         // and so it never comes again
    int count = 0;               // visits of the store without a purchase, on the day curDayIndex
    std::int64_t startTime = -1; // of the last offer, as ServerTimeModule counts; -1: none
    int curDayIndex = -1;        // of the year
};
BOOST_DESCRIBE_STRUCT(DiamondBagData, (), (hasBuy, count, startTime, curDayIndex))

// Keeps what the limited diamond bag needs to know. DiamondLimitedControl changes it.
class LimitedBagManager : public DataManagerBase {
public:
    static constexpr ModelRegister Mark{"Proj_vekt"};

    bool HasBuyStatus() const { return data_.hasBuy; }
    std::int64_t LastStartTime() const { return data_.startTime; }

    void StartDiamondBag();
    void EndDiamondBag() { data_ = {.hasBuy = true}; }
    // True at the third visit of a day: the bag has started.
    bool AddShopOpenCount();
    // A clock that was set back makes nothing last longer.
    void LimitStart(std::int64_t now) { data_.startTime = std::min(data_.startTime, now); }

    void OnInit() override { UpdataData(true); }
    void OnSave() override;
    void UpdateDataCallBack(const std::string& json) override;

private:
    DiamondBagData data_;
};

}

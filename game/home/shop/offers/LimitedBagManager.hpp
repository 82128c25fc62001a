#pragma once
#include "framework/storage/DataManagerPool.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {

struct DiamondBagData {
    bool hasBuy = false;         // then the bag is never offered again
    int count = 0;               // visits to the store without a purchase, on the day curDayIndex
    std::int64_t startTime = -1; // of the last offer, in milliseconds as in ServerTimeModule; -1: none
    int curDayIndex = -1;        // of the year
};
BOOST_DESCRIBE_STRUCT(DiamondBagData, (), (hasBuy, count, startTime, curDayIndex))

// Stores the state of the limited diamond bag. DiamondLimitedControl changes it.
class LimitedBagManager : public DataManagerBase {
public:
    static constexpr ModelRegister Mark{"Proj_vekt"};

    bool HasBuyStatus() const { return data_.hasBuy; }
    std::int64_t LastStartTime() const { return data_.startTime; }

    void StartDiamondBag();
    void EndDiamondBag() { data_ = {.hasBuy = true}; }
    // Returns true on the third visit in a day, which starts the offer.
    bool AddShopOpenCount();
    // Ensures that the offer doesn't last longer if the clock is set back.
    void LimitStart(std::int64_t now) { data_.startTime = std::min(data_.startTime, now); }

    void OnInit() override { UpdataData(true); }
    void OnSave() override;
    void UpdateDataCallBack(const std::string& json) override;

private:
    DiamondBagData data_;
};

}

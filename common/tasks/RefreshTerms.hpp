#pragma once
#include "common/items/RewardData.hpp"

namespace CommonGameModule::Task {

// How often a list, or each task of a group, can be renewed on demand, and what that costs.
struct RefreshTerms {
    enum Cost { Items = 1, Videos };
    static constexpr int Unlimited = -1;

    // From the row of the list or the group.
    template<class Row>
    RefreshTerms(int id, const Row& row)
        : id(id), freeTimes(row.freeRefreshTimes), extraTimes(row.extraRefreshTimes), cost(row.extraCondition),
          params(row.extraParams) {}

    bool CanFreeRefresh(int used) const { return freeTimes == Unlimited || used < freeTimes; }
    bool CanExtraRefresh(int used, int watchedVideos) const;
    // "1001_50;1002_3". What can't be read is left out, with a line in the log.
    std::vector<ItemModule::RewardData> ExtraConsume() const;
    int ArriveVideoTimes() const;
    // It costs items, and the player has them.
    bool CanItemRefresh() const { return cost == Items && CanPay(); }
    // Takes them, if there are any: an unlimited renewal doesn't need them.
    void Pay() const;

    bool CanPay() const;

    int id, freeTimes, extraTimes, cost;
    std::string params;
};

}

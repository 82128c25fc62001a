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
    // Parses "1001_50;1002_3". Entries that can't be read are logged and left out.
    std::vector<ItemModule::RewardData> ExtraConsume() const;
    int ArriveVideoTimes() const;
    // Whether it costs items and the player has them.
    bool CanItemRefresh() const { return cost == Items && CanPay(); }
    // Takes the items if the player has them; an unlimited renewal works without.
    void Pay() const;

    bool CanPay() const;

    int id, freeTimes, extraTimes, cost;
    std::string params;
};

}

#include "common/tasks/RefreshTerms.hpp"
#include "common/items/GlobalItemManager.hpp"
#include "engine/base/Text.hpp"
#include "framework/core/CLog.hpp"

namespace CommonGameModule::Task {
using namespace GameFramework;

using ItemModule::GlobalItemManager, ItemModule::RewardData;

bool RefreshTerms::CanExtraRefresh(int used, int watchedVideos) const {
    if (extraTimes == Unlimited) return true;
    if (used >= extraTimes) return false;
    return CanItemRefresh() || (cost == Videos && watchedVideos >= ArriveVideoTimes());
}

bool RefreshTerms::CanPay() const {
    return std::ranges::all_of(ExtraConsume(), [](const RewardData& each) {
        return GlobalItemManager::Instance().CheckItemCount(each.itemId, each.itemCount);
    });
}

void RefreshTerms::Pay() const {
    if (CanItemRefresh()) GlobalItemManager::Instance().ExpendReward(ExtraConsume());
}

std::vector<RewardData> RefreshTerms::ExtraConsume() const {
    std::vector<RewardData> costs;
    if (params.empty()) {
        CLog::Error("参数为空", id);
        return costs;
    }
    for (const std::string& part : Split(params, ";")) {
        const std::vector<std::string> pieces = Split(part, "_");
        const auto item = ParseInt(pieces[0]), count = ParseInt(pieces.back());
        if (pieces.size() == 2 && item && count)
            costs.push_back({static_cast<int>(*item), *count});
        else
            CLog::Error("刷新参数格式错误", id);
    }
    return costs;
}

int RefreshTerms::ArriveVideoTimes() const {
    const auto count = ParseInt(params);
    if (!count || *count < 0) CLog::Error("刷新参数错误", id);
    return static_cast<int>(count.value_or(0));
}

}

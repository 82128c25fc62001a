#include "common/items/RewardData.hpp"
#include "engine/base/Text.hpp"
#include "framework/core/CLog.hpp"

namespace ItemModule {
namespace {

// Parses exactly this many numbers, separated by ";".
std::optional<std::vector<int>> Numbers(const std::string& text, std::size_t count) {
    constexpr const char* failed = "通过配置字符串转奖励数据失败, ";
    auto fail = [&](const char* reason) {
        CLog::Error(std::string(failed) + reason);
        return std::nullopt;
    };
    if (text.empty()) return fail("数据为空");
    std::vector<int> numbers;
    std::vector<std::string> parts = Split(text, ";");
    if (parts.size() != count) return fail("数据有误");
    for (const std::string& part : parts) {
        std::optional<int> number = ParseInt(part);
        if (!number) return fail("数据转换有误");
        numbers.push_back(*number);
    }
    return numbers;
}

}

std::optional<RewardData> ItemConst::GetRewardDataByStr(const std::string& text) {
    auto numbers = Numbers(text, 2);
    return numbers ? std::optional(RewardData{(*numbers)[0], (*numbers)[1]}) : std::nullopt;
}

int ItemConst::GetRewardItemID(const std::string& text) {
    auto numbers = Numbers(text, 1);
    return numbers ? numbers->front() : 0;
}

}

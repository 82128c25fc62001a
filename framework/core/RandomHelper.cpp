#include "framework/core/RandomHelper.hpp"
#include "engine/base/Text.hpp"
#include "framework/core/Utils.hpp"

namespace GameFramework {

int RandomHelper::Draw(int from, int to) { return TheRandom().Range(from, to); }

int RandomHelper::Random(int min, int max) {
    if (max < min - 1) throw Error(Format("There is nothing between {0} and {1}", min, max));
    return Draw(min, max + 1);
}

int RandomHelper::RandomInRange(const std::vector<int>& range) {
    return range.size() < 2 ? range.at(0) : Random(range[0], range[1]);
}

std::vector<int> RandomHelper::Randoms(int count, int from, int to) {
    if (to - from < count) {
        Utils::LogForMat("随机次数[{0}]大于区间值[{1}]", count, to - from);
        return {};
    }
    if (to < from) {
        Utils::LogForMat("随机区间值错误[{0}]小于[{1}]", to, from);
        return {};
    }
    std::vector<int> pool, picked;
    for (int number = from; number < to; ++number) pool.push_back(number);
    for (int i = 0; i < count; ++i) {
        auto at = pool.begin() + Draw(0, static_cast<int>(pool.size()));
        picked.push_back(*at);
        pool.erase(at);
    }
    return picked;
}

}

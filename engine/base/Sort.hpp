#pragma once
#include <algorithm>
#include <vector>

namespace engine {

// Sorts and keeps the order of equal elements. A comparison that contradicts itself gives some order, but never hangs or
// leaves the list, as the standard sorts may.
template<class T, class Before>
void StableSort(std::vector<T>& list, const Before& before) {
    // Merges neighbouring stretches that are in order already, each twice as long as in the round before.
    for (std::size_t length = 1; length < list.size(); length *= 2) {
        std::vector<T> merged;
        merged.reserve(list.size());
        while (merged.size() < list.size()) {
            std::size_t left = merged.size();
            const std::size_t middle = std::min(left + length, list.size()),
                              end = std::min(middle + length, list.size());
            for (std::size_t right = middle; merged.size() < end;) {
                const bool takeRight = left == middle || (right < end && before(list[right], list[left]));
                merged.push_back(std::move(list[takeRight ? right++ : left++]));
            }
        }
        list = std::move(merged);
    }
}

}

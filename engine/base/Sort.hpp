#pragma once
#include <algorithm>
#include <vector>

namespace engine {

// Sorts and keeps the order of equal elements. A comparison that contradicts itself gives some order, but never hangs or
// leaves the list, as the standard sorts may.
template<class T, class Before>
void StableSort(std::vector<T>& list, Before before) {
    for (std::size_t width = 1; width < list.size(); width *= 2) {
        std::vector<T> merged;
        merged.reserve(list.size());
        for (std::size_t start = 0; start < list.size(); start += 2 * width) {
            auto at = [&](std::size_t index) {
                return std::move_iterator(list.begin() + static_cast<std::ptrdiff_t>(std::min(index, list.size())));
            };
            std::merge(at(start), at(start + width), at(start + width), at(start + 2 * width),
                       std::back_inserter(merged), before);
        }
        list = std::move(merged);
    }
}

}

#pragma once
#include <vector>

namespace Proj_vekt {

struct Algorithm {
    // Finds the value among the first `count` elements of a descending list. Returns its index, or where it would fit
    // between two elements, or else -1.
    template<class T>
    static int BinarySerch(const std::vector<T>& list, const T& value, int count) {
        int low = 0, high = count - 1;
        while (low <= high) {
            int mid = (low + high) / 2;
            if (list[mid] == value) return mid;
            if (list[mid] < value) {
                if (mid > 0 && list[mid - 1] > value) return mid;
                if (low >= mid) return -1;
                high = mid - 1;
            } else {
                if (mid + 1 < static_cast<int>(list.size()) && list[mid + 1] < value) return mid + 1;
                if (mid >= high) return -1;
                low = mid + 1;
            }
        }
        return -1;
    }
};

}

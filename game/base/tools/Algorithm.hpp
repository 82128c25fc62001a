#pragma once
#include <vector>

namespace Proj_vekt {

struct Algorithm {
    // Where the value stands among the first `count` elements of a falling list, or where it fits between two of them.
    // -1: nowhere.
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

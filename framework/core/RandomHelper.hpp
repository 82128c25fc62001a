#pragma once
#include "engine/base/Fields.hpp"
#include "engine/base/Random.hpp"
#include "framework/core/GameFramework.hpp"
#include <algorithm>

namespace GameFramework {

// An entry of a weighted pick.
struct RandomObject {
    int Weight = 0;
};

// One of several adverts.
struct AdvertEntity : RandomObject {
    int index = 0;
};

// The dice of the games. Ranges include both ends; picking from an empty list raises an error.
struct RandomHelper {
    static int Random(int min, int max);
    // From {min, max}, as tables write it; one number stands for itself.
    static int RandomInRange(const std::vector<int>& range);
    // True in this many of a hundred cases.
    static bool RandomPercent(int percent) { return Draw(0, 100) < percent; }
    template<class T>
    static const T& Random(const std::vector<T>& list) {
        return list.at(Draw(0, static_cast<int>(list.size())));
    }
    template<class E>
    static E RandomEnum() {
        auto values = TypeOf<E>().values;
        return static_cast<E>(values[Draw(0, static_cast<int>(values.size()))].value);
    }

    // This many different numbers of [from, to). None, and a line in the log, when there are not as many.
    static std::vector<int> Randoms(int count, int from, int to);

    // Up to this many different elements. Without copy the list itself serves as scratch paper and is spoilt.
    template<class T>
    static std::vector<T> RandomGetNum(std::vector<T>& list, int count, bool copy) {
        std::vector<T> scratch;
        if (copy) scratch = list;
        std::vector<T>& rest = copy ? scratch : list;
        std::vector<T> picked;
        for (int last = static_cast<int>(rest.size()) - 1; last >= 0 && count > 0; --last, --count) {
            T& slot = rest[Random(0, last)];
            picked.push_back(slot);
            slot = rest[last];
        }
        return picked;
    }

    // Different entries, the heavier the more likely and the earlier; none when the list has fewer. Entries are
    // RandomObjects or references to them. All of them come in the order of the list.
    template<class T>
    static std::vector<T> GetRandomWeight(const std::vector<T>& list, int count) {
        if (count <= 0 || list.size() < static_cast<std::size_t>(count)) return {};
        if (list.size() == static_cast<std::size_t>(count)) return list;
        int total = 0;
        for (const T& entry : list) total += WeightOf(entry) + 1;
        std::vector<std::pair<int, const T*>> scores;
        for (const T& entry : list) scores.emplace_back(WeightOf(entry) + Draw(0, total) + 1, &entry);
        std::ranges::sort(scores, std::greater(), [](const auto& score) { return score.first; });
        std::vector<T> picked;
        for (int i = 0; i < count; ++i) picked.push_back(*scores[i].second);
        return picked;
    }

    // Leaves the order of the first two as chance has it there: a list of two stays.
    template<class T>
    static void Shuffle(std::vector<T>& list) {
        for (int i = static_cast<int>(list.size()) - 1; i >= 2; --i) std::swap(list[i], list[Random(0, i - 1)]);
    }

private:
    // Of [from, to)
    static int Draw(int from, int to);
    template<class T>
    static int WeightOf(const T& entry) {
        if constexpr (std::is_base_of_v<RandomObject, T>)
            return entry.Weight;
        else
            return entry->Weight;
    }
};

}

#pragma once
#include "engine/base/Fields.hpp"
#include "engine/base/Random.hpp"
#include "framework/core/GameFramework.hpp"
#include <algorithm>

namespace GameFramework {

// An entry for a weighted pick.
struct RandomObject {
    int Weight = 0;
};

// One of several adverts.
struct AdvertEntity : RandomObject {
    int index = 0;
};

// The games' random numbers. Ranges include both ends; picking from an empty list throws.
struct RandomHelper {
    static int Random(int min, int max);
    // Takes {min, max}, as tables write it; a single number is returned as it is.
    static int RandomInRange(const std::vector<int>& range);
    // True in this many percent of cases.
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

    // This many different numbers from [from, to). If there aren't enough, logs that and returns none.
    static std::vector<int> Randoms(int count, int from, int to);

    // Up to this many different elements. Without copy, the list itself is used as scratch space and left in disorder.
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

    // Picks different entries; heavier ones are likelier, and likelier to come early. A weight of 0 still has a chance.
    // Returns none if the list is too short, and the list in its own order if all are wanted. Entries are RandomObjects
    // or references to them.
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

    // Never swaps the first two directly, so a list of two keeps its order.
    template<class T>
    static void Shuffle(std::vector<T>& list) {
        for (int i = static_cast<int>(list.size()) - 1; i >= 2; --i) std::swap(list[i], list[Random(0, i - 1)]);
    }

private:
    // From [from, to).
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

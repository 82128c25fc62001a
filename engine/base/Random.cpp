#include "engine/base/Random.hpp"
#include <optional>

namespace engine {
namespace {

std::optional<std::mt19937> fixedSeeds;

}

std::int32_t Random::Range(std::int32_t from, std::int32_t to) {
    if (to <= from) return from;
    const auto count = static_cast<std::uint64_t>(std::int64_t(to) - from);
    return static_cast<std::int32_t>(from + static_cast<std::int64_t>(numbers_() % count));
}

float Random::Range(float from, float to) {
    constexpr std::uint64_t steps = (1 << 24) - 1;
    return from + (to - from) * (static_cast<float>(numbers_() >> 40) / static_cast<float>(steps));
}

Random& TheRandom() {
    static Random random(NewSeed());
    return random;
}

std::uint32_t NewSeed() { return fixedSeeds ? (*fixedSeeds)() : std::random_device()(); }

void FixSeeds(std::uint32_t seed) {
    TheRandom().Seed(seed);
    fixedSeeds.emplace(seed);
}

}

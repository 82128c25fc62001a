#pragma once
#include <cstdint>
#include <random>

namespace engine {

// A source of random numbers. The same seed gives the same sequence on every system.
class Random {
public:
    explicit Random(std::uint64_t seed) : numbers_(seed) {}
    void Seed(std::uint64_t seed) { numbers_.seed(seed); }

    // `to` itself is excluded; an empty range gives `from`.
    std::int32_t Range(std::int32_t from, std::int32_t to);
    // Both ends are included.
    float Range(float from, float to);

private:
    std::mt19937_64 numbers_;
};

// The engine's own source, for effects and everything else that doesn't need a separate one.
Random& TheRandom();

// A seed for another source: four random bytes from the operating system.
std::uint32_t NewSeed();
// Makes a run repeatable: seeds the engine's source, and NewSeed's results follow from this seed, too.
void FixSeeds(std::uint32_t seed);

}

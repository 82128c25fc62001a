#pragma once
#include <cstdint>
#include <random>

namespace engine {

// A source of random numbers; the same seed gives the same row on every system.
class Random {
public:
    explicit Random(std::uint64_t seed) : numbers_(seed) {}
    void Seed(std::uint64_t seed) { numbers_.seed(seed); }

    // The upper end is left out; an empty range gives its lower end.
    std::int32_t Range(std::int32_t from, std::int32_t to);
    // Both ends can come.
    float Range(float from, float to);

private:
    std::mt19937_64 numbers_;
};

// The source of the engine, for effects and whatever else asks for no source of its own.
Random& TheRandom();

// A seed for another source: four bytes of the operating system.
std::uint32_t NewSeed();
// Makes a run repeatable: seeds the engine's source, and new seeds follow from this one too.
void FixSeeds(std::uint32_t seed);

}

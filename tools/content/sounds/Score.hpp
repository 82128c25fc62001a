#pragma once
#include "tools/content/SourceText.hpp"
#include "tools/content/sounds/Instruments.hpp"

namespace content {

// Music as described in its file; content/README.md explains the words. It repeats forever.
struct Score {
    std::vector<Voice> voices;
    double seconds = 0;    // of one round
    double loudness = -18; // LUFS
};

Score ReadScore(std::string_view text);

// One round. What still sounds at its end continues at its beginning.
Sound PlayLoop(const Score& score);

}

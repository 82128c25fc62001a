#pragma once
#include "tools/content/SourceText.hpp"
#include "tools/content/sounds/Instruments.hpp"

namespace content {

// Music as it is written down; content/README.md explains the words. It goes round without an end.
struct Score {
    std::vector<Voice> voices;
    double seconds = 0;    // of one round
    double loudness = -18; // LUFS
};

Score ReadScore(std::string_view text);

// One round, whose end leads into its beginning with all that still sounds.
Sound PlayLoop(const Score& score);

}

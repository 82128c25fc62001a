#pragma once
#include "tools/content/SourceText.hpp"
#include "tools/content/sounds/Instruments.hpp"
#include "tools/content/sounds/Tone.hpp"

namespace content {

// A short sound as described in its file; content/README.md explains the words.
struct Effect {
    struct Play {
        Voice voice;
        double volume = 0.5; // its peak
    };
    std::vector<Tone> tones;
    std::vector<Play> plays;
    double room = 0;
    double loudness = -18; // LUFS, at its loudest moment
    bool loop = false;     // its end leads into its beginning
};

Effect ReadEffect(std::string_view text);

Sound MakeEffect(const Effect& effect);

}

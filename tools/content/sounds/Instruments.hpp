#pragma once
#include "tools/content/sounds/Sound.hpp"

// The instruments of the free sound font that tools/packages.txt installs.
namespace content {

struct Note {
    double start = 0, length = 0; // seconds
    int key = 60;                 // 60 is the middle C; a kit has one drum on each key
    double strength = 0.8;        // 0 to 1
};

struct Voice {
    std::string instrument; // by its name in the sound font: "Marimba"
    double loudness = -24;  // in LUFS, while it plays
    double pan = 0;         // -1 left, 1 right
    double room = 0.3;      // how much the room echoes
    std::vector<Note> notes;
};

// One voice alone, in stereo, at the instrument's own volume. Throws Error if the font doesn't have the instrument.
Sound PlayVoice(const Voice& voice, double seconds);

// All voices together, in stereo. Each is brought to its loudness: instruments differ too much to be mixed by volume.
Sound PlayVoices(const std::vector<Voice>& voices, double seconds);

// "C4" is 60, "F#2", "Bb5"; -1 for anything else.
int KeyOf(std::string_view name);

}

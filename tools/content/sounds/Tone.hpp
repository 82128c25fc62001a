#pragma once
#include "tools/content/sounds/Sound.hpp"
#include <cstdint>

namespace content {

enum class Wave { Sine, Triangle, Saw, Bell, Noise };

// Two values, from the beginning to the end of a tone. 0: not used.
struct Glide {
    double from = 0, to = 0;
};

// A made sound: a wave, its way through pitch and loudness, and what is filtered out of it.
struct Tone {
    Wave wave = Wave::Sine;
    double start = 0, length = 0.2; // seconds
    double volume = 0.5;
    Glide pitch{440, 440};                // Hertz
    double bend = 1;                      // below 1: the pitch hurries at first
    double attack = 0.004, hold = 0;      // seconds until it fades
    Glide low, high, band;                // keeps what is below, above or round these Hertz
    double narrow = 1;                    // how sharply the band is cut out
    double vibrato = 0, vibratoDepth = 0; // times a second, half tones
    double ratio = 3.5, shine = 2;        // of a bell: its second tone, and how much of it there is
    int repeat = 1;                       // this many,
    double every = 0.1;                   // one after this many seconds,
    double step = 0;                      // each this many half tones higher,
    double slower = 1;                    // the pause growing by this factor,
    double softer = 1;                    // and the volume shrinking by this one
};

// Adds the tone to mono samples, as far as they reach.
void AddTone(Sound& sound, const Tone& tone, std::uint32_t seed);

// How long it sounds with all its repeats.
double EndOf(const Tone& tone);

// Adds the echo of a small room; its tail needs free space at the end.
void AddRoom(Sound& sound, double amount);

}

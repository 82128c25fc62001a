#pragma once
#include "tools/content/sounds/Sound.hpp"
#include <cstdint>

namespace content {

enum class Wave { Sine, Triangle, Saw, Bell, Noise };

// A value at the beginning and at the end of a tone. 0: not used.
struct Glide {
    double from = 0, to = 0;
};

// A synthetic sound: a wave, how its pitch and loudness change, and what is filtered out of it.
struct Tone {
    Wave wave = Wave::Sine;
    double start = 0, length = 0.2; // seconds
    double volume = 0.5;
    Glide pitch{440, 440};                // Hertz
    double bend = 1;                      // below 1: the pitch changes faster at first
    double attack = 0.004, hold = 0;      // seconds until it fades
    Glide low, high, band;                // keeps what is below, above or round these Hertz
    double narrow = 1;                    // how sharply the band is cut out
    double vibrato = 0, vibratoDepth = 0; // times a second; semitones
    double ratio = 3.5, shine = 2;        // of a bell: its second tone, and how much of it there is
    int repeat = 1;                       // plays it this many times,
    double every = 0.1;                   // this many seconds apart,
    double step = 0;                      // each time this many semitones higher,
    double slower = 1;                    // the pause growing by this factor,
    double softer = 1;                    // and the volume shrinking by this one
};

// Mixes the tone into mono samples, as far as they reach.
void AddTone(Sound& sound, const Tone& tone, std::uint32_t seed);

// When the tone ends, with all its repeats.
double EndOf(const Tone& tone);

// Adds the echo of a small room. Leave silence at the end of the sound for it to fade out.
void AddRoom(Sound& sound, double amount);

}

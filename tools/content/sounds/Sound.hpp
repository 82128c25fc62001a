#pragma once
#include <string>
#include <vector>

namespace content {

constexpr int SampleRate = 44100;

// Samples from -1 to 1, with the channels interleaved.
struct Sound {
    int channels = 1;
    std::vector<float> samples;

    std::size_t Frames() const { return samples.size() / static_cast<std::size_t>(channels); }
    double Seconds() const { return static_cast<double>(Frames()) / SampleRate; }
};

// Reads a recording in any common format. Throws Error if it can't be read or is silent.
Sound ReadRecording(const std::string& file);

// Makes the end lead into the beginning: a jump between them would click.
void JoinEnds(Sound& sound);

// How loud a sound seems to people, in LUFS: as a whole, and at its loudest moment.
struct Loudness {
    double whole = -100, moment = -100;
};
Loudness MeasureLoudness(const Sound& sound);

// Makes a sound louder or softer by this many decibels, but keeps its peak at -1 dB or below.
void ChangeVolume(Sound& sound, double decibels);

// As the content of an Ogg Vorbis file.
std::string EncodeVorbis(const Sound& sound);

}

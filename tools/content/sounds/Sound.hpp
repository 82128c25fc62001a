#pragma once
#include <string>
#include <vector>

namespace content {

constexpr int SampleRate = 44100;

// Samples from -1 to 1, those of all channels side by side.
struct Sound {
    int channels = 1;
    std::vector<float> samples;

    std::size_t Frames() const { return samples.size() / static_cast<std::size_t>(channels); }
    double Seconds() const { return static_cast<double>(Frames()) / SampleRate; }
};

// A recording in any usual format. Raises Error for what can't be read or heard.
Sound ReadRecording(const std::string& file);

// Lets the end lead into the beginning: a step between them would click.
void JoinEnds(Sound& sound);

// How loud people hear a sound, in LUFS: as a whole, or its loudest moment.
struct Loudness {
    double whole = -100, moment = -100;
};
Loudness MeasureLoudness(const Sound& sound);

// Louder or softer by this many decibels, but never above -1 dB at its peak.
void ChangeVolume(Sound& sound, double decibels);

// As the content of an Ogg Vorbis file.
std::string EncodeVorbis(const Sound& sound);

}

#include "engine/base/Object.hpp"
#include "tools/content/sounds/Sound.hpp"
#include <algorithm>
#include <cmath>
#include <samplerate.h>
#include <sndfile.hh>

namespace content {

Sound ReadRecording(const std::string& path) {
    SndfileHandle file(path);
    if (file.error()) throw engine::Error("is damaged, or no WAV, FLAC, Ogg or MP3");
    if (file.channels() > 2) throw engine::Error("has more than two channels");
    Sound read{file.channels(), std::vector<float>(static_cast<std::size_t>(file.frames() * file.channels()))};
    read.samples.resize(static_cast<std::size_t>(file.read(read.samples.data(), std::ssize(read.samples))));
    if (std::ranges::all_of(read.samples, [](float sample) { return std::abs(sample) < 1e-4f; }))
        throw engine::Error("is silent");

    const double ratio = double(SampleRate) / file.samplerate();
    const long frames = static_cast<long>(read.Frames()), wanted = std::lround(double(frames) * ratio);
    Sound sound{read.channels, std::vector<float>(static_cast<std::size_t>(wanted * read.channels))};
    SRC_DATA all{read.samples.data(), sound.samples.data(), frames, wanted, 0, 0, 0, ratio};
    if (int fault = src_simple(&all, SRC_SINC_BEST_QUALITY, read.channels)) throw engine::Error(src_strerror(fault));
    sound.samples.resize(static_cast<std::size_t>(all.output_frames_gen * read.channels));
    return sound;
}

void JoinEnds(Sound& sound) {
    const std::size_t channels = static_cast<std::size_t>(sound.channels), last = sound.samples.size() - channels;
    const std::size_t joint = std::min<std::size_t>(sound.Frames(), SampleRate / 100);
    for (std::size_t channel = 0; channel < channels; ++channel) {
        const float step = sound.samples[last + channel] - sound.samples[channel];
        for (std::size_t i = 0; i < joint; ++i)
            sound.samples[i * channels + channel] += step * (1 - static_cast<float>(i) / static_cast<float>(joint));
    }
}

}

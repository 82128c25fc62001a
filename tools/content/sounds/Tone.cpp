#include "tools/content/sounds/Tone.hpp"
#include <algorithm>
#include <array>
#include <cmath>

namespace content {

namespace {

double At(const Glide& glide, double share) { return glide.from * std::pow(glide.to / glide.from, share); }

// Splits a sound into what lies below, around and above a frequency, which may change.
class Filter {
public:
    void Next(double x, double hertz, double narrow) {
        double g = std::tan(M_PI * std::min(hertz, SampleRate * 0.45) / SampleRate), k = 1 / narrow;
        high = (x - (g + k) * band_ - low_) / (1 + g * (g + k));
        band = g * high + band_;
        low = g * band + low_;
        band_ = g * high + band;
        low_ = g * band + low;
    }
    double low = 0, band = 0, high = 0;

private:
    double band_ = 0, low_ = 0;
};

class Random {
public:
    explicit Random(std::uint32_t seed) : state_(seed * 2654435761u + 1) {}
    double Next() { // -1 to 1
        state_ = state_ * 1664525 + 1013904223;
        return state_ / 2147483648.0 - 1;
    }

private:
    std::uint32_t state_;
};

// Overtones that our sample rate can't hold are left out, so that nothing whistles.
double SumOvertones(double phase, double hertz, int step, double falls) {
    double sum = 0;
    for (int n = 1; n <= 24 && n * hertz < SampleRate * 0.4; n += step) sum += std::sin(phase * n) / std::pow(n, falls);
    return sum;
}

void AddOnce(Sound& sound, const Tone& tone, std::uint32_t seed, double start, double higher, double volume) {
    Random random(seed);
    Filter lowPass, highPass, bandPass;
    double phase = 0;
    std::size_t first = static_cast<std::size_t>(start * SampleRate);
    std::size_t count = static_cast<std::size_t>(tone.length * SampleRate);
    for (std::size_t i = 0; i < count && first + i < sound.samples.size(); ++i) {
        double time = double(i) / SampleRate, share = time / tone.length;
        double hertz = At(tone.pitch, std::pow(share, tone.bend)) *
                       std::pow(2, (higher + tone.vibratoDepth * std::sin(2 * M_PI * tone.vibrato * time)) / 12);
        phase += 2 * M_PI * hertz / SampleRate;

        double value = 0;
        switch (tone.wave) {
        case Wave::Sine: value = std::sin(phase); break;
        case Wave::Triangle: value = SumOvertones(phase, hertz, 2, 2); break;
        case Wave::Saw: value = SumOvertones(phase, hertz, 1, 1) * 0.6; break;
        case Wave::Bell:
            value = std::sin(phase + tone.shine * std::exp(-5 * share) * std::sin(phase * tone.ratio));
            break;
        case Wave::Noise: value = random.Next(); break;
        }
        if (tone.low.from > 0) lowPass.Next(value, At(tone.low, share), 0.7), value = lowPass.low;
        if (tone.high.from > 0) highPass.Next(value, At(tone.high, share), 0.7), value = highPass.high;
        if (tone.band.from > 0) bandPass.Next(value, At(tone.band, share), tone.narrow), value = bandPass.band;

        // Soft at both ends: a rounded rise, then fading by 60 dB.
        double rise = time < tone.attack ? 0.5 - 0.5 * std::cos(M_PI * time / tone.attack) : 1;
        double fading = time - tone.attack - tone.hold;
        double fall = fading > 0 ? std::pow(10, -3 * fading / (tone.length - tone.attack - tone.hold)) : 1;
        double end = std::min(1.0, (tone.length - time) / 0.005);
        sound.samples[first + i] += static_cast<float>(value * rise * fall * end * volume);
    }
}

}

void AddTone(Sound& sound, const Tone& tone, std::uint32_t seed) {
    double start = tone.start, pause = tone.every, volume = tone.volume;
    for (int i = 0; i < tone.repeat; ++i) {
        AddOnce(sound, tone, seed + std::uint32_t(i) * 7919, start, tone.step * i, volume);
        start += pause, pause *= tone.slower, volume *= tone.softer;
    }
}

double EndOf(const Tone& tone) {
    double end = tone.start + tone.length, pause = tone.every;
    for (int i = 1; i < tone.repeat; ++i) end += pause, pause *= tone.slower;
    return end;
}

void AddRoom(Sound& sound, double amount) {
    // Eight echoes that go round and grow duller, then three that blur them.
    struct Echo {
        std::vector<double> line;
        std::size_t at = 0;
        double dull = 0;
    };
    std::array<Echo, 8> rounds;
    constexpr int delays[] = {1116, 1188, 1277, 1356, 1422, 1491, 1557, 1617};
    for (std::size_t i = 0; i < rounds.size(); ++i) rounds[i].line.resize(delays[i]);
    std::array<Echo, 3> blurs{Echo{std::vector<double>(556)}, Echo{std::vector<double>(441)},
                              Echo{std::vector<double>(341)}};
    for (float& sample : sound.samples) {
        double sum = 0;
        for (Echo& echo : rounds) {
            double& slot = echo.line[echo.at];
            sum += slot;
            echo.dull += (slot - echo.dull) * 0.6;
            slot = sample * 0.06 + echo.dull * 0.78;
            echo.at = (echo.at + 1) % echo.line.size();
        }
        for (Echo& echo : blurs) {
            double& slot = echo.line[echo.at];
            double out = slot - sum * 0.5;
            slot = sum + slot * 0.5;
            sum = out;
            echo.at = (echo.at + 1) % echo.line.size();
        }
        sample += static_cast<float>(sum * amount);
    }
}

}

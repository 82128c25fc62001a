#include "tools/content/sounds/Sound.hpp"
#include <algorithm>
#include <cmath>

namespace content {

namespace {

// ITU-R BS.1770: what the head and the ear do to a sound, as two filters in a row. They are defined for 48 kHz, and
// fitted to our rate by the bilinear transform.
struct Biquad {
    double b0, b1, b2, a1, a2;
    double x1 = 0, x2 = 0, y1 = 0, y2 = 0;

    double Next(double x) {
        double y = b0 * x + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2;
        x2 = x1, x1 = x, y2 = y1, y1 = y;
        return y;
    }
};

Biquad MakeShelf() {
    double k = std::tan(M_PI * 1681.974450955533 / SampleRate), q = 0.7071752369554196;
    double high = std::pow(10, 3.999843853973347 / 20), middle = std::pow(high, 0.4996667741545416);
    double a0 = 1 + k / q + k * k;
    return {(high + middle * k / q + k * k) / a0, 2 * (k * k - high) / a0, (high - middle * k / q + k * k) / a0,
            2 * (k * k - 1) / a0, (1 - k / q + k * k) / a0};
}

Biquad MakeHighPass() {
    double k = std::tan(M_PI * 38.13547087602444 / SampleRate), q = 0.5003270373238773;
    double a0 = 1 + k / q + k * k;
    return {1, -2, 1, 2 * (k * k - 1) / a0, (1 - k / q + k * k) / a0};
}

double ToLufs(double power) { return power > 1e-12 ? -0.691 + 10 * std::log10(power) : -100; }

double Mean(const std::vector<double>& powers, double above) {
    double sum = 0, count = 0;
    for (double power : powers)
        if (ToLufs(power) > above) sum += power, ++count;
    return count > 0 ? sum / count : 0;
}

}

Loudness MeasureLoudness(const Sound& sound) {
    // The power of blocks of 0.4 s, one every 0.1 s. A shorter sound counts as one block with silence.
    constexpr std::size_t Step = SampleRate / 10;
    std::vector<double> steps(std::max<std::size_t>(4, (sound.Frames() + Step - 1) / Step));
    for (int channel = 0; channel < sound.channels; ++channel) {
        Biquad shelf = MakeShelf(), highPass = MakeHighPass();
        for (std::size_t i = 0; i < sound.Frames(); ++i) {
            double heard =
                highPass.Next(shelf.Next(sound.samples[i * std::size_t(sound.channels) + std::size_t(channel)]));
            steps[i / Step] += heard * heard / Step;
        }
    }
    std::vector<double> blocks;
    for (std::size_t i = 0; i + 4 <= steps.size(); ++i)
        blocks.push_back((steps[i] + steps[i + 1] + steps[i + 2] + steps[i + 3]) / 4);
    // One loudspeaker more or less does not matter here: a mono sound comes from both.
    if (sound.channels == 1)
        for (double& block : blocks) block *= 2;
    double loud = ToLufs(Mean(blocks, -70)) - 10;
    return {ToLufs(Mean(blocks, loud)), ToLufs(*std::max_element(blocks.begin(), blocks.end()))};
}

void ChangeVolume(Sound& sound, double decibels) {
    double peak = 1e-9, highest = std::pow(10, -1 / 20.0);
    for (float sample : sound.samples) peak = std::max(peak, std::abs(double(sample)));
    float factor = static_cast<float>(std::min(std::pow(10, decibels / 20), highest / peak));
    for (float& sample : sound.samples) sample *= factor;
}

}

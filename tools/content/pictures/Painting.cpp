#include "tools/content/pictures/Painting.hpp"
#include <algorithm>
#include <cmath>

namespace content {

using engine::Pixel;

namespace {

// Sums up colours, weighted by opacity, so that transparent pixels don't count.
class Mixer {
public:
    void Add(Pixel pixel, double weight = 1) {
        double share = pixel.a * weight;
        r_ += pixel.r * share, g_ += pixel.g * share, b_ += pixel.b * share;
        alpha_ += share, weight_ += weight;
    }
    bool Any() const { return alpha_ > 0; }
    Pixel Mean() const {
        if (!Any()) return {};
        auto channel = [](double value) { return static_cast<std::uint8_t>(value + 0.5); };
        return {channel(r_ / alpha_), channel(g_ / alpha_), channel(b_ / alpha_), channel(alpha_ / weight_)};
    }

private:
    double r_ = 0, g_ = 0, b_ = 0, alpha_ = 0, weight_ = 0;
};

}

Picture EmptyPicture(int width, int height) {
    return {width, height, std::vector<Pixel>(static_cast<std::size_t>(width) * static_cast<std::size_t>(height))};
}

void Paint(Picture& ground, const Picture& picture, int left, int bottom) {
    for (int y = 0; y < picture.height; ++y)
        for (int x = 0; x < picture.width; ++x) {
            if (!ground.Contains(left + x, bottom + y)) continue;
            Pixel over = picture.At(x, y);
            Pixel& under = ground.At(left + x, bottom + y);
            if (over.a == 255 || under.a == 0) {
                under = over;
            } else if (over.a > 0) {
                Mixer mix;
                mix.Add(over);
                mix.Add(under, (255 - over.a) / 255.0);
                Pixel mean = mix.Mean();
                mean.a = static_cast<std::uint8_t>(over.a + under.a * (255 - over.a) / 255.0 + 0.5);
                under = mean;
            }
        }
}

Picture Shrink(const Picture& picture, int factor) {
    Picture small = EmptyPicture(picture.width / factor, picture.height / factor);
    for (int y = 0; y < small.height; ++y)
        for (int x = 0; x < small.width; ++x) {
            Mixer mix;
            for (int i = 0; i < factor * factor; ++i)
                mix.Add(picture.At(x * factor + i % factor, y * factor + i / factor));
            small.At(x, y) = mix.Mean();
        }
    return small;
}

void RoundCorners(Picture& picture, double radius) {
    for (int y = 0; y < picture.height; ++y)
        for (int x = 0; x < picture.width; ++x) {
            double outX = std::max({radius - x - 0.5, x + 0.5 - (picture.width - radius), 0.0});
            double outY = std::max({radius - y - 0.5, y + 0.5 - (picture.height - radius), 0.0});
            double inside = std::clamp(radius + 0.5 - std::hypot(outX, outY), 0.0, 1.0);
            picture.At(x, y).a = static_cast<std::uint8_t>(picture.At(x, y).a * inside + 0.5);
        }
}

void MultiplyColors(Picture& picture) {
    for (Pixel& p : picture.pixels) {
        auto multiplied = [&](std::uint8_t value) { return static_cast<std::uint8_t>((value * p.a + 127) / 255); };
        p = {multiplied(p.r), multiplied(p.g), multiplied(p.b), p.a};
    }
}

}

#pragma once
#include "engine/assets/Png.hpp"
#include "engine/data/Files.hpp"
#include "engine/render/Screen.hpp"
#include <gtest/gtest.h>

// A third as wide and high: that keeps files small, and single pixels count little.
inline engine::Picture Shrunk(const engine::Picture& picture) {
    constexpr int By = 3;
    engine::Picture small{picture.width / By, picture.height / By, {}};
    for (int y = 0; y < small.height; ++y)
        for (int x = 0; x < small.width; ++x) {
            int r = 0, g = 0, b = 0;
            for (int i = 0; i < By * By; ++i) {
                engine::Pixel pixel =
                    picture.pixels[static_cast<std::size_t>((y * By + i / By) * picture.width + x * By + i % By)];
                r += pixel.r;
                g += pixel.g;
                b += pixel.b;
            }
            auto mean = [](int sum) { return static_cast<std::uint8_t>(sum / (By * By)); };
            small.pixels.push_back({mean(r), mean(g), mean(b), 255});
        }
    return small;
}

// Compares the screen with tests/pictures/NAME.png, which a person has checked. If they differ, the screen is saved as
// build/pictures/NAME.png: look at it, and if it is right, copy it over the reference. It is black if the screen was
// opened without Surface::Offscreen, as HomeTest does.
inline void ExpectPicture(const std::string& name) {
    engine::Screen& screen = engine::TheScreen();
    const engine::Picture shown = Shrunk({screen.Width(), screen.Height(), screen.ReadPixels()});
    const std::string reference = "tests/pictures/" + name + ".png", found = "build/pictures/" + name + ".png";

    std::size_t different = 0;
    if (engine::FileExists(reference)) {
        const engine::Picture wanted = engine::DecodePng(engine::ReadFile(reference));
        ASSERT_EQ(wanted.pixels.size(), shown.pixels.size());
        for (std::size_t i = 0; i < shown.pixels.size(); ++i) {
            engine::Pixel a = wanted.pixels[i], b = shown.pixels[i];
            different += std::abs(a.r - b.r) > 20 || std::abs(a.g - b.g) > 20 || std::abs(a.b - b.b) > 20;
        }
        if (different * 1000 <= shown.pixels.size()) return;
    }
    engine::WriteFile(found, engine::EncodePng(shown));
    ADD_FAILURE() << "The screen differs from " << reference << " in " << different << " of " << shown.pixels.size()
                  << " pixels; see " << found;
}

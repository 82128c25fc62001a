#pragma once
#include "engine/data/Files.hpp"
#include "engine/text/Font.hpp"

// Those of the game's fonts that tests need. They are loaded once and kept.
struct TestFonts {
    engine::Ref<engine::Font> latin = Load("baloo", "baloo-2/800ExtraBold/Baloo2_800ExtraBold.ttf", 1.12f, 0.61f);
    engine::Ref<engine::Font> arabic =
        Load("bhaijaan", "baloo-bhaijaan-2/800ExtraBold/BalooBhaijaan2_800ExtraBold.ttf", 1.08f, 0.61f);
    engine::Ref<engine::Font> thai = Load("mitr", "mitr/600SemiBold/Mitr_600SemiBold.ttf", 1, 0.68f);
    engine::Ref<engine::Font> chinese = Load("notoSC", "noto-sans-sc/900Black/NotoSansSC_900Black.ttf", 0.9f, 0.745f);
    // All of them.
    engine::Ref<engine::Font> display =
        new engine::Font("all", {}, {.fallbacks = {"baloo", "bhaijaan", "mitr", "notoSC"}});

    static TestFonts& Get() {
        static auto& fonts = *new TestFonts;
        return fonts;
    }

private:
    static engine::Ref<engine::Font> Load(const std::string& name, const std::string& file, float scale,
                                          float capitals) {
        return new engine::Font(name, engine::ReadTextFile("content/node_modules/@expo-google-fonts/" + file),
                                {.scale = scale, .capHeight = capitals});
    }
};

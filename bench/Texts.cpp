// A screen where 200 texts change in every frame: what the canvas does for it, compared with the lower bound: shaping
// the same texts and writing as many vertices.
#include "engine/app/Frame.hpp"
#include "engine/data/Files.hpp"
#include "engine/render/Screen.hpp"
#include "engine/text/GlyphAtlas.hpp"
#include "engine/ui/Canvas.hpp"
#include "engine/ui/Text.hpp"
#include <benchmark/benchmark.h>

using namespace engine;

namespace {

constexpr int Texts = 200;

std::string FontFile() {
    return ReadTextFile("content/node_modules/@expo-google-fonts/baloo-2/800ExtraBold/Baloo2_800ExtraBold.ttf");
}

// Mostly numbers, like most texts that change in a game.
std::string TextFor(int number, int frame) {
    int value = number * 7919 + frame * 104729;
    return "Level " + std::to_string(value % 100) + ": " + std::to_string(value % 100000) + " gold";
}

void ChangedTexts(benchmark::State& state) {
    ResetEngine();
    TheScreen().Open(Surface::None, 1080, 1920);
    static Ref<Font> font = new Font("baloo", FontFile());
    Ref<SceneObject> root = NewObject("Canvas");
    root->Add<Canvas>();
    std::vector<Ref<Text>> texts;
    for (int i = 0; i < Texts; ++i) {
        Ref<SceneObject> node = NewObject("Text", root);
        RectTransform& rect = node->transform.MakeRect();
        rect.SetSize({340, 40});
        rect.SetAnchoredPosition({static_cast<float>(i % 3 - 1) * 350, static_cast<float>(i / 3 - 33) * 28});
        texts.push_back(node->Add<Text>());
        texts.back()->SetFont(font);
    }
    int frame = 0;
    for (auto _ : state) {
        ++frame;
        for (int i = 0; i < Texts; ++i) texts[i]->SetText(TextFor(i, frame));
        UpdateCanvases();
    }
}
BENCHMARK(ChangedTexts)->Unit(benchmark::kMicrosecond);

void PlainLoop(benchmark::State& state) {
    FontFace face(FontFile(), "baloo");
    hb_buffer_t* buffer = hb_buffer_create();
    std::vector<UIVertex> vertices;
    int frame = 0;
    for (auto _ : state) {
        ++frame;
        vertices.clear();
        for (int i = 0; i < Texts; ++i) {
            std::string text = TextFor(i, frame);
            hb_buffer_clear_contents(buffer);
            hb_buffer_add_utf8(buffer, text.data(), static_cast<int>(text.size()), 0, -1);
            hb_buffer_guess_segment_properties(buffer);
            hb_shape(face.Shaper(), buffer, nullptr, 0);
            unsigned count = 0;
            const hb_glyph_info_t* infos = hb_buffer_get_glyph_infos(buffer, &count);
            const hb_glyph_position_t* positions = hb_buffer_get_glyph_positions(buffer, &count);
            float x = 0;
            for (unsigned glyph = 0; glyph < count; ++glyph) {
                const GlyphAtlas::Entry& entry = TheGlyphAtlas().Get(face, infos[glyph].codepoint);
                for (int corner = 0; corner < 4; ++corner) {
                    UIVertex& vertex = vertices.emplace_back();
                    vertex.position = {x + entry.area.x + (corner % 3 ? entry.area.width : 0),
                                       entry.area.y + (corner < 2 ? entry.area.height : 0)};
                    vertex.uv0 = entry.texels.Min();
                }
                x += static_cast<float>(positions[glyph].x_advance) * face.EmPerUnit();
            }
        }
        benchmark::DoNotOptimize(vertices.data());
    }
    hb_buffer_destroy(buffer);
}
BENCHMARK(PlainLoop)->Unit(benchmark::kMicrosecond);

}

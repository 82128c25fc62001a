// What a screen of 150 nodes costs when it is copied from its template, stands still, moves and is touched.
#include "engine/app/Frame.hpp"
#include "engine/render/Screen.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Canvas.hpp"
#include "engine/ui/Raycaster.hpp"
#include <benchmark/benchmark.h>

using namespace engine;

namespace {

// Ten rows, each a panel with six pictures and two buttons of three signs each: 150 nodes.
Ref<SceneObject> MakeTemplate() {
    Ref<Texture> texture = new Texture("parts", 64, 64);
    auto sprite = [&](float x) {
        return Ref<Sprite>(new Sprite("part", texture, {x, 0, 32, 32}, Vec2(0.5f),
                                      {.left = 10, .bottom = 10, .right = 10, .top = 10}));
    };
    Ref<Sprite> panel = sprite(0), button = sprite(32);
    Ref<SceneObject> screen = NewTemplate("screen");
    screen->transform.MakeRect().Stretch();
    auto add = [&](Ref<SceneObject> parent, Rect place, Ref<Sprite> look) {
        Ref<SceneObject> node = NewObject("node", parent);
        RectTransform& rect = node->transform.MakeRect();
        rect.SetAnchoredPosition(place.Center());
        rect.SetSizeDelta(place.Size());
        node->Add<Image>()->SetSprite(look);
        return node;
    };
    for (int row = 0; row < 10; ++row) {
        Ref<SceneObject> card = add(screen, {-500, static_cast<float>(row) * 180 - 900, 1000, 170}, panel);
        for (int i = 0; i < 6; ++i) add(card, {static_cast<float>(i) * 60 - 480, -50, 50, 100}, panel);
        for (int i = 0; i < 2; ++i) {
            Ref<SceneObject> press = add(card, {static_cast<float>(i) * 180 + 100, -60, 160, 120}, button);
            press->Add<Button>();
            for (int sign = 0; sign < 3; ++sign) add(press, {static_cast<float>(sign) * 40 - 60, -20, 36, 36}, panel);
        }
    }
    return screen;
}

struct Screen {
    Ref<SceneObject> root, source;
    Screen() {
        ResetEngine();
        TheScreen().Open(Surface::None, 1080, 1920);
        root = NewObject("Canvas");
        root->Add<Canvas>();
        root->Add<Raycaster>();
        source = MakeTemplate();
    }
};

void CopyAScreen(benchmark::State& state) {
    Screen screen;
    for (auto _ : state) {
        Ref<SceneObject> copy = Instantiate(screen.source, screen.root);
        state.PauseTiming();
        DestroyNow(copy);
        CollectBuried();
        state.ResumeTiming();
    }
}
BENCHMARK(CopyAScreen)->Unit(benchmark::kMicrosecond);

void FirstFrame(benchmark::State& state) {
    Screen screen;
    for (auto _ : state) {
        state.PauseTiming();
        Ref<SceneObject> copy = Instantiate(screen.source, screen.root);
        state.ResumeTiming();
        UpdateCanvases();
        state.PauseTiming();
        DestroyNow(copy);
        CollectBuried();
        state.ResumeTiming();
    }
}
BENCHMARK(FirstFrame)->Unit(benchmark::kMicrosecond);

void StandStill(benchmark::State& state) {
    Screen screen;
    Instantiate(screen.source, screen.root);
    for (auto _ : state) UpdateCanvases();
}
BENCHMARK(StandStill)->Unit(benchmark::kMicrosecond);

void Slide(benchmark::State& state) {
    Screen screen;
    Ref<SceneObject> copy = Instantiate(screen.source, screen.root);
    float x = 0;
    for (auto _ : state) {
        copy->transform.Rect().SetAnchoredPosition({x += 0.1f, 0});
        UpdateCanvases();
    }
}
BENCHMARK(Slide)->Unit(benchmark::kMicrosecond);

void Touch(benchmark::State& state) {
    Screen screen;
    Instantiate(screen.source, screen.root);
    for (auto _ : state) benchmark::DoNotOptimize(RaycastAll({700, 900}));
}
BENCHMARK(Touch)->Unit(benchmark::kMicrosecond);

}

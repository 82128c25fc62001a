// Bundles and templates, compared with reading the same file and making the same objects.
#include "engine/app/Components.hpp"
#include "engine/app/Frame.hpp"
#include "engine/assets/Bundle.hpp"
#include "engine/assets/BundleFile.hpp"
#include "engine/assets/Sprite.hpp"
#include "engine/assets/Template.hpp"
#include "engine/assets/TextAsset.hpp"
#include "engine/scene/SceneObject.hpp"
#include "engine/time/Background.hpp"
#include "engine/ui/Button.hpp"
#include "KeepMemory.hpp"
#include <benchmark/benchmark.h>
#include <filesystem>
#include <fstream>

using namespace engine;
namespace {

std::string Write(const std::string& name, std::span<const BundleAsset> assets) {
    RegisterEngineClasses();
    std::string path = (std::filesystem::temp_directory_path() / ("bench-" + name)).string();
    std::ofstream(path, std::ios::binary) << PackBundle(name, assets);
    return path;
}

// A screen of 150 nodes: 30 rows, each a picture with two icons and a button with its sign.
TemplateNode Screen() {
    auto node = [](const std::string& name, bool button) {
        TemplateNode node{.name = name, .rect = RectTransform::Shape{.sizeDelta = {100, 40}}};
        node.components.push_back({"Image", true, {{"sprite", {TemplateValue::Asset{{"icons", "Icons", name}}}}}});
        if (button)
            node.components.push_back({"Button", true, {{"sink", {10.0}}}});
        return node;
    };
    TemplateNode screen{.name = "Screen", .active = false, .rect = RectTransform::Shape{}};
    for (int i = 0; i < 30; ++i) {
        TemplateNode row = node("row", false), buy = node("buy", true);
        buy.children = {node("sign", false)};
        row.children = {node("icon", false), node("medal", false), buy};
        screen.children.push_back(row);
    }
    return screen;
}

void CopyScreenOf150Nodes(benchmark::State& state) {
    std::vector<BundleAsset> assets{{"template", "Screen", WriteTemplate(Screen())}};
    std::string path = Write("screen", assets);
    Ref<SceneObject> stored = OpenBundleNow(path)->Load<SceneObject>("Screen");
    for (auto _ : state) {
        Ref<SceneObject> copy = Instantiate(stored);
        state.PauseTiming();
        DestroyNow(copy);
        CollectBuried();
        state.ResumeTiming();
    }
    ResetEngine();
}
BENCHMARK(CopyScreenOf150Nodes);

// The lower bound: as many nodes and components made one by one, without any values.
void MakeAsManyObjects(benchmark::State& state) {
    for (auto _ : state) {
        Ref<SceneObject> screen = NewTemplate("Screen");
        for (int i = 0; i < 150; ++i) {
            Ref<SceneObject> node = NewObject("node", screen);
            node->transform.MakeRect();
            node->Add<Image>();
            if (i % 5 == 0) node->Add<Button>();
        }
        state.PauseTiming();
        DestroyNow(screen);
        CollectBuried();
        state.ResumeTiming();
    }
    ResetEngine();
}
BENCHMARK(MakeAsManyObjects);

// A page of 2048 x 2048 pixels, as an atlas has it, and 300 small texts.
std::string Mixed() {
    std::vector<Pixel> pixels(2048 * 2048);
    for (std::size_t i = 0; i < pixels.size(); ++i) {
        auto shade = static_cast<std::uint8_t>(i / 64 % 97 + i / 200000);
        if (i / 700 % 3 != 0) pixels[i] = {shade, static_cast<std::uint8_t>(shade * 2), 90, 255};
    }
    std::vector<BundleAsset> assets{{"texture", "page", WriteTexture(2048, 2048, pixels)}};
    for (int i = 0; i < 300; ++i)
        assets.push_back(
            {"text", "t" + std::to_string(i), WriteText("A text of the game, number " + std::to_string(i))});
    return Write("mixed", assets);
}

void OpenAndLoadAll(benchmark::State& state) {
    std::string path = Mixed();
    for (auto _ : state) {
        Ref<Bundle> bundle = OpenBundleNow(path);
        std::vector<Loading<Ref<Object>>> loading;
        for (const std::string& name : bundle->AssetNames()) loading.push_back(bundle->LoadLater(name));
        while (!std::ranges::all_of(loading, [](const auto& each) { return each.Done(); })) {
            FinishBackground();
            RunPosted();
        }
        state.PauseTiming();
        bundle->Unload();
        CollectBuried();
        state.ResumeTiming();
    }
}
BENCHMARK(OpenAndLoadAll)->Unit(benchmark::kMillisecond)->UseRealTime();

// The lower bounds: reading the file, and filling as much memory as its content takes.
void ReadTheFile(benchmark::State& state) {
    std::string path = Mixed();
    for (auto _ : state) {
        std::string bytes(std::filesystem::file_size(path), '\0');
        std::ifstream(path, std::ios::binary).read(bytes.data(), static_cast<std::streamsize>(bytes.size()));
        benchmark::DoNotOptimize(bytes.data());
    }
}
BENCHMARK(ReadTheFile)->Unit(benchmark::kMillisecond)->UseRealTime();

void FillTheMemory(benchmark::State& state) {
    std::vector<Pixel> source(2048 * 2048, Pixel{1, 2, 3, 4});
    for (auto _ : state) {
        std::vector<Pixel> pixels = source;
        benchmark::DoNotOptimize(pixels.data());
    }
}
BENCHMARK(FillTheMemory)->Unit(benchmark::kMillisecond)->UseRealTime();

}

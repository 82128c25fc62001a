// Starting the content modules with few and many bundles in the game's list; and loading 1,000 small assets in one
// frame, compared with taking them from the open bundle.
#include "engine/base/Log.hpp"
#include "framework/resources/AssetBundleManager.hpp"
#include "support/TestContent.hpp"
#include <benchmark/benchmark.h>

namespace {

using namespace GameFramework;

struct Content : ContentTest {
    void TestBody() override {}
    Content() {
        engine::SetConsoleLog(engine::ConsoleLog::Nothing);
        CLog::SetIsShowLog(false);
    }
};

void StartByBundles(benchmark::State& state) {
    for (auto _ : state) {
        state.PauseTiming();
        auto content = std::make_unique<Content>();
        for (int i = 0; i < state.range(0); ++i)
            content->AddBundle("texts/t" + std::to_string(i), {Content::Text("T", "text")});
        state.ResumeTiming();
        content->OpenContent();
        state.PauseTiming();
        content.reset();
        state.ResumeTiming();
    }
}
BENCHMARK(StartByBundles)->Arg(1)->Arg(500)->Unit(benchmark::kMillisecond)->UseRealTime();

constexpr int Assets = 1000;
std::string AssetName(int i) { return "t" + std::to_string(i); }

struct SmallAssets : Content {
    SmallAssets() {
        std::vector<engine::BundleAsset> texts;
        for (int i = 0; i < ::Assets; ++i) texts.push_back(Text(AssetName(i), "A text of the game"));
        AddBundle("small", texts);
        OpenContent();
    }
    void LoadAll() {
        auto& bundles = GameFrameEntry::GetModule<AssetbundleModule>();
        std::vector<Result<Ref<TextAsset>>> loading;
        for (int i = 0; i < ::Assets; ++i) loading.push_back(bundles.LoadAsset<TextAsset>("small", AssetName(i)));
        RunUntil([&] { return std::ranges::all_of(loading, [](const auto& each) { return each.Done(); }); });
    }
};

void AskForSmallAssets(benchmark::State& state) {
    SmallAssets content;
    for (auto _ : state) {
        content.LoadAll();
        state.PauseTiming();
        AssetBundleManager::ForceUnload("small.vessa3d");
        Content::Frame();
        state.ResumeTiming();
    }
}
BENCHMARK(AskForSmallAssets)->Unit(benchmark::kMillisecond)->UseRealTime();

void TakeSmallAssets(benchmark::State& state) {
    SmallAssets content;
    std::string path =
        GameFrameEntry::GetModule<ResourcesModule>().bundleServices->GetAssetBundleInfo("small.vessa3d").LocalPath;
    for (auto _ : state) {
        Ref<Bundle> bundle = OpenBundleNow(path);
        for (int i = 0; i < ::Assets; ++i) benchmark::DoNotOptimize(bundle->Load<TextAsset>(AssetName(i)));
        state.PauseTiming();
        bundle->Unload();
        state.ResumeTiming();
    }
}
BENCHMARK(TakeSmallAssets)->Unit(benchmark::kMillisecond)->UseRealTime();

}

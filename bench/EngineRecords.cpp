// Reading a table of 20,000 rows into records, compared with a library that parses the same text into its tree.
#include "bench/KeepMemory.hpp"
#include "engine/data/Json.hpp"
#include <benchmark/benchmark.h>
#include <boost/json/src.hpp>

using namespace engine;

namespace {

struct LevelRow {
    int id = 0, chapter = 0, towers = 0, reward = 0, next = 0;
    float speed = 0, growth = 0;
    double weight = 0;
    bool boss = false;
    std::string name, scene;
    std::vector<int> items;
    std::int64_t opens = 0;
};
BOOST_DESCRIBE_STRUCT(LevelRow, (),
                      (id, chapter, towers, reward, next, speed, growth, weight, boss, name, scene, items, opens))

const std::string& Table() {
    static const std::string text = [] {
        std::vector<LevelRow> rows(20'000);
        for (int i = 0; i < 20'000; ++i) {
            auto f = static_cast<float>(i);
            rows[static_cast<std::size_t>(i)] = {i,
                                                 i / 50,
                                                 3 + i % 9,
                                                 i * 10,
                                                 i + 1,
                                                 1 + f / 7,
                                                 f / 1000,
                                                 f / 3,
                                                 i % 10 == 9,
                                                 "LevelName_" + std::to_string(i),
                                                 "Level_" + std::to_string(i),
                                                 {1000, i, 5},
                                                 1700000000000 + i};
        }
        return ToJson(rows);
    }();
    return text;
}

void Library(benchmark::State& state) {
    for (auto _ : state) benchmark::DoNotOptimize(boost::json::parse(Table()));
    state.SetBytesProcessed(state.iterations() * static_cast<std::int64_t>(Table().size()));
}
BENCHMARK(Library)->Unit(benchmark::kMillisecond)->MinWarmUpTime(0.1);

void Records(benchmark::State& state) {
    for (auto _ : state) {
        auto rows = FromJson<std::vector<LevelRow>>(Table());
        if (rows->size() != 20'000) state.SkipWithError("rows are missing");
    }
    state.SetBytesProcessed(state.iterations() * static_cast<std::int64_t>(Table().size()));
}
BENCHMARK(Records)->Unit(benchmark::kMillisecond)->MinWarmUpTime(0.1);

void LooseValues(benchmark::State& state) {
    for (auto _ : state) benchmark::DoNotOptimize(Json::Parse(Table()));
}
BENCHMARK(LooseValues)->Unit(benchmark::kMillisecond)->MinWarmUpTime(0.1);

void Writing(benchmark::State& state) {
    auto rows = FromJson<std::vector<LevelRow>>(Table());
    for (auto _ : state) benchmark::DoNotOptimize(ToJson(*rows));
}
BENCHMARK(Writing)->Unit(benchmark::kMillisecond)->MinWarmUpTime(0.1);

}

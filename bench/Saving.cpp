// The cipher of saved games, compared with copying the bytes and with the cipher as it was published; a save in which
// nothing has changed, compared with making its text and digest; and how much of a frame in a battle the save every
// five seconds takes.
#include "bench/RunningHome.hpp"
#include "common/statistics/GameStatisticsExpansion.hpp"
#include "engine/base/Log.hpp"
#include "engine/data/Json.hpp"
#include "engine/data/Saves.hpp"
#include "framework/core/MD5Utils.hpp"
#include "framework/storage/XXTEAHelper.hpp"
#include "support/StorageTest.hpp"
#include <benchmark/benchmark.h>

namespace Bench::Saving {
using namespace GameFramework;

struct Level {
    int id = 0, stars = 3;
    double bestTime = 31.25;
    std::string commander = "Ferdinand";
};
BOOST_DESCRIBE_STRUCT(Level, (), (id, stars, bestTime, commander))

struct Levels : DataManagerBase {
    std::vector<Level> all;
    Levels() {
        for (int i = 0; i < 1000; ++i) all.push_back({i});
    }
    void OnInit() override {}
    void OnSave() override { SaveLocalData(ToJson(all)); }
};

}

namespace {

using namespace Bench::Saving;

const std::string plain(1 << 20, 'x');

void Copy(benchmark::State& state) {
    for (auto _ : state) {
        std::string copy = plain;
        benchmark::DoNotOptimize(copy.data());
    }
    state.SetBytesProcessed(state.iterations() * static_cast<std::int64_t>(plain.size()));
}
BENCHMARK(Copy);

void PublishedCipher(benchmark::State& state) {
    const std::uint32_t key[4] = {1, 2, 3, 4};
    for (auto _ : state) {
        std::vector<std::uint32_t> v(plain.size() / 4);
        std::memcpy(v.data(), plain.data(), plain.size());
        const std::size_t n = v.size();
        std::uint32_t y, z = v[n - 1], sum = 0, e;
        std::size_t p;
        auto mix = [&] { return ((z >> 5 ^ y << 2) + (y >> 3 ^ z << 4)) ^ ((sum ^ y) + (key[(p & 3) ^ e] ^ z)); };
        for (std::size_t rounds = 6 + 52 / n; rounds > 0; --rounds) {
            sum += 0x9E3779B9;
            e = sum >> 2 & 3;
            for (p = 0; p < n - 1; ++p) {
                y = v[p + 1];
                z = v[p] += mix();
            }
            y = v[0];
            z = v[n - 1] += mix();
        }
        benchmark::DoNotOptimize(v.data());
    }
    state.SetBytesProcessed(state.iterations() * static_cast<std::int64_t>(plain.size()));
}
BENCHMARK(PublishedCipher);

void Encipher(benchmark::State& state) {
    for (auto _ : state) benchmark::DoNotOptimize(XXTEAHelper::Encrypt(plain, "a key").data());
    state.SetBytesProcessed(state.iterations() * static_cast<std::int64_t>(plain.size()));
}
BENCHMARK(Encipher);

void Decipher(benchmark::State& state) {
    std::string bytes = XXTEAHelper::Encrypt(plain, "a key");
    for (auto _ : state) benchmark::DoNotOptimize(XXTEAHelper::Decrypt(bytes, "a key").data());
    state.SetBytesProcessed(state.iterations() * static_cast<std::int64_t>(plain.size()));
}
BENCHMARK(Decipher);

void MakeTextAndDigest(benchmark::State& state) {
    Levels levels;
    for (auto _ : state) benchmark::DoNotOptimize(MD5Utils::MD5(ToJson(levels.all)).data());
}
BENCHMARK(MakeTextAndDigest);

struct Device : StorageTest {
    void TestBody() override {}
};

void SaveWithoutChange(benchmark::State& state) {
    engine::SetConsoleLog(engine::ConsoleLog::Nothing);
    Device device;
    CLog::SetIsShowLog(false);
    Levels levels;
    levels.OnSave();
    for (auto _ : state) levels.OnSave();
}
BENCHMARK(SaveWithoutChange);

// The save of a player with many counters, who has won gold since the last one.
void SaveInABattle(benchmark::State& state) {
    RunningHome game;
    game.host.server = true;
    game.host.type = 12;
    CLog::SetIsShowLog(false);
    constexpr int statistic = 110003, items = 600;
    for (int item = 0; item < items; ++item) GameStatisticsExpansion::AddEventCount(statistic, item, 1);
    game.Enter(12);
    DataManagerPool::Instance().SaveData();
    for (auto _ : state) {
        state.PauseTiming();
        engine::FinishSaves();
        PlayedLevelTest::Run(0.1);
        GameStatisticsExpansion::AddEventCount(statistic, 1, 1);
        Proj_vekt::GameModule::LocalData()->goldNum() += 1;
        state.ResumeTiming();
        DataManagerPool::Instance().SaveData();
    }
}
BENCHMARK(SaveInABattle)->Iterations(100);

}

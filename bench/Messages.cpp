#include "framework/core/MsgDispatcher.hpp"
#include <benchmark/benchmark.h>

// 10,000 messages to 10 handlers each, compared with as many virtual calls.
namespace {

using namespace GameFramework;

struct Listener : Object {
    std::int64_t sum = 0;
    virtual void OnMessage(const Values& args) { sum += args[0].As<int>(); }
};

struct Listeners {
    std::vector<std::unique_ptr<Listener>> all;
    Listeners() {
        for (int i = 0; i < 10; ++i) all.push_back(std::make_unique<Listener>());
    }
};

void VirtualCalls(benchmark::State& state) {
    Listeners listeners;
    for (auto _ : state)
        for (int i = 0; i < 10'000; ++i) {
            Values args{i};
            for (auto& listener : listeners.all) listener->OnMessage(args);
            benchmark::ClobberMemory();
        }
}
BENCHMARK(VirtualCalls)->Unit(benchmark::kMicrosecond);

void SentMessages(benchmark::State& state) {
    Listeners listeners;
    for (auto& listener : listeners.all)
        MsgDispatcher::AddEventListener(GlobalEventType::GameFocus, {listener.get(), &Listener::OnMessage});
    for (int i = 0; i < 50; ++i) MsgDispatcher::AddEventListener("GF_Other" + std::to_string(i), [](const Values&) {});
    for (auto _ : state)
        for (int i = 0; i < 10'000; ++i) MsgDispatcher::SendMessage(GlobalEventType::GameFocus, {i});
    MsgDispatcher::ClearEvent();
}
BENCHMARK(SentMessages)->Unit(benchmark::kMicrosecond);

}

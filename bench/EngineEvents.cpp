// An event with eight handlers of three classes, compared with eight virtual calls.
#include "engine/base/Event.hpp"
#include <benchmark/benchmark.h>

using namespace engine;

namespace {

struct Listener : Object {
    virtual void OnHit(int power) = 0;
    int sum = 0;
};
struct Tower : Listener {
    void OnHit(int power) override { sum += power; }
};
struct Soldier : Listener {
    void OnHit(int power) override { sum -= power; }
};
struct Sound : Listener {
    void OnHit(int power) override { sum ^= power; }
};

struct Listeners {
    Tower towers[3];
    Soldier soldiers[3];
    Sound sounds[2];
    Listener* all[8] = {&towers[0],   &soldiers[0], &sounds[0], &towers[1],
                        &soldiers[1], &sounds[1],   &towers[2], &soldiers[2]};
};

void VirtualCalls(benchmark::State& state) {
    Listeners listeners;
    for (auto _ : state) {
        for (Listener* listener : listeners.all) {
            benchmark::DoNotOptimize(listener);
            listener->OnHit(3);
        }
    }
}
BENCHMARK(VirtualCalls);

void EventWithMembers(benchmark::State& state) {
    Listeners listeners;
    Event<void(int)> hit;
    for (int i = 0; i < 8; ++i) {
        if (i % 3 == 0) hit.Add(&listeners.towers[i / 3], &Tower::OnHit);
        if (i % 3 == 1) hit.Add(&listeners.soldiers[i / 3], &Soldier::OnHit);
        if (i % 3 == 2) hit.Add(&listeners.sounds[i / 3], &Sound::OnHit);
    }
    for (auto _ : state) {
        benchmark::DoNotOptimize(hit);
        hit(3);
    }
}
BENCHMARK(EventWithMembers);

void EventWithLambdas(benchmark::State& state) {
    Listeners listeners;
    Event<void(int)> hit;
    for (Listener* listener : listeners.all) hit.Add([listener](int power) { listener->OnHit(power); });
    for (auto _ : state) {
        benchmark::DoNotOptimize(hit);
        hit(3);
    }
}
BENCHMARK(EventWithLambdas);

}

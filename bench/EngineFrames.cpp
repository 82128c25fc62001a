// A million frames of a scene that makes and destroys objects all the time. Memory must not grow with them.
#include "engine/app/Frame.hpp"
#include "engine/scene/SceneObject.hpp"
#include <benchmark/benchmark.h>
#include <malloc.h>

using namespace engine;

namespace {

// Turns for a few frames, then leaves another one in its place.
class Spark : public Component {
public:
    static inline std::int64_t made = 0;
    int framesLeft = 5;
    void OnStarted() override {
        ++made;
        StartRoutine(Glow());
    }
    void OnUpdate() override {
        Node().transform.Turn({0, 10, 0});
        if (--framesLeft > 0) return;
        Instantiate(&Node())->Get<Spark>()->framesLeft = 5;
        Destroy(&Node());
    }
    Routine Glow() {
        co_await NextFrame();
        co_await Seconds(10);
    }
    BOOST_DESCRIBE_CLASS(Spark, (Component), (framesLeft), (), ())
};

void Frames(benchmark::State& state) {
    for (int i = 0; i < 10; ++i) NewObject("spark")->Add<Spark>()->framesLeft = i + 1;
    for (int i = 0; i < 1'000; ++i) RunFrame(0.02);
    const std::size_t before = mallinfo2().uordblks, objects = LivingObjects();
    for (auto _ : state) RunFrame(0.02);
    state.counters["made"] = static_cast<double>(Spark::made);
    state.counters["grown_bytes"] = static_cast<double>(mallinfo2().uordblks) - static_cast<double>(before);
    state.counters["grown_objects"] = static_cast<double>(LivingObjects()) - static_cast<double>(objects);
    ResetEngine();
}
BENCHMARK(Frames)->Iterations(1'000'000);

}

// 10,000 objects in a tree of depth 3 that all move each frame, compared with composing and multiplying the same
// matrices in a bare loop.
#include "engine/app/Frame.hpp"
#include "engine/scene/SceneObject.hpp"
#include <benchmark/benchmark.h>

using namespace engine;

namespace {

constexpr int Roots = 10, Width = 31; // 10 + 10 * 31 + 10 * 31 * 31 = 9,930 objects

struct Plain {
    int parent;
    glm::vec3 position;
    glm::quat rotation;
    glm::vec3 scale;
    glm::mat4 world;
};

glm::mat4 Compose(const Plain& each) {
    glm::mat4 matrix = glm::mat4_cast(each.rotation);
    for (int i = 0; i < 3; ++i) matrix[i] *= each.scale[i];
    matrix[3] = glm::vec4(each.position, 1);
    return matrix;
}

void Matrices(benchmark::State& state) {
    std::vector<Plain> all;
    for (int level = 0, first = 0; level < 3; ++level) {
        const int end = static_cast<int>(all.size());
        if (level == 0)
            for (int i = 0; i < Roots; ++i) all.push_back({-1, {}, {1, 0, 0, 0}, {1, 1, 1}, {}});
        else
            for (int parent = first; parent < end; ++parent)
                for (int i = 0; i < Width; ++i) all.push_back({parent, {1, 2, 3}, {1, 0, 0, 0}, {1, 1, 1}, {}});
        first = end;
    }
    float x = 0;
    for (auto _ : state) {
        x += 0.01f;
        for (Plain& each : all) {
            each.position.x = x;
            each.world = Compose(each);
            if (each.parent >= 0) each.world = all[static_cast<std::size_t>(each.parent)].world * each.world;
        }
        benchmark::DoNotOptimize(all.data());
    }
    state.counters["objects"] = static_cast<double>(all.size());
}
BENCHMARK(Matrices)->Unit(benchmark::kMicrosecond);

void Transforms(benchmark::State& state) {
    std::vector<Ref<SceneObject>> all;
    for (int i = 0; i < Roots; ++i) {
        auto root = all.emplace_back(NewObject("root"));
        for (int j = 0; j < Width; ++j) {
            auto child = all.emplace_back(NewObject("child", root));
            for (int k = 0; k < Width; ++k) all.push_back(NewObject("leaf", child));
        }
    }
    float x = 0;
    for (auto _ : state) {
        x += 0.01f;
        for (const auto& each : all) each->transform.SetLocalPosition({x, 2, 3});
        for (const auto& each : all) benchmark::DoNotOptimize(each->transform.WorldMatrix());
    }
    state.counters["objects"] = static_cast<double>(all.size());
    ResetEngine();
}
BENCHMARK(Transforms)->Unit(benchmark::kMicrosecond);

}

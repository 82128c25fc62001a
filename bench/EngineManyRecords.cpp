// A hundred records of 13 fields in one file. The test is the file itself: it has to compile in a few seconds.
#include "engine/data/Json.hpp"
#include <benchmark/benchmark.h>

using namespace engine;

namespace {

template<class T>
using Rows = OrderedMap<int, T>;

#define RECORD(name)                                                                                                   \
    struct name {                                                                                                      \
        int id = 0, group = 0, cost = 0, next = 0;                                                                     \
        float speed = 1, range = 2;                                                                                    \
        double weight = 0;                                                                                             \
        bool open = false;                                                                                             \
        std::string title, icon;                                                                                       \
        std::int64_t start = 0;                                                                                        \
        std::vector<int> items;                                                                                        \
        std::vector<std::string> texts;                                                                                \
    };                                                                                                                 \
    BOOST_DESCRIBE_STRUCT(name, (),                                                                                    \
                          (id, group, cost, next, speed, range, weight, open, title, icon, start, items, texts))       \
    [[maybe_unused]] bool Read##name(std::string_view text, Rows<name>& rows) { return FromJson(text, rows); }
#define TEN(name)                                                                                                      \
    RECORD(name##0)                                                                                                    \
    RECORD(name##1)                                                                                                    \
    RECORD(name##2)                                                                                                    \
    RECORD(name##3)                                                                                                    \
    RECORD(name##4) RECORD(name##5) RECORD(name##6) RECORD(name##7) RECORD(name##8) RECORD(name##9)

TEN(Row0)
TEN(Row1) TEN(Row2) TEN(Row3) TEN(Row4) TEN(Row5) TEN(Row6) TEN(Row7) TEN(Row8) TEN(Row9)

    void SmallTable(benchmark::State& state) {
    Rows<Row42> rows;
    for (auto _ : state)
        benchmark::DoNotOptimize(ReadRow42(R"({"1":{"id":1,"title":"one"},"2":{"id":2,"items":[1,2]}})", rows));
}
BENCHMARK(SmallTable);

}

#include "framework/core/BigNumExtension.hpp"
#include <benchmark/benchmark.h>
#include <boost/multiprecision/cpp_int.hpp>

// What the games do with big numbers, compared with the library's bare integers.
namespace {

using boost::multiprecision::cpp_int;
using GameFramework::BigInteger;
using GameFramework::BigNumExtension;

BigInteger Parsed(const char* digits, BigInteger*) { return *BigInteger::Parse(digits); }
cpp_int Parsed(const char* digits, cpp_int*) { return cpp_int(digits); }

// Up to 40 digits: more than the games show.
template<class Number>
void Arithmetic(benchmark::State& state) {
    const Number income = Parsed("123456789012345678901234567890", static_cast<Number*>(nullptr));
    for (auto _ : state) {
        Number sum = 0;
        for (int i = 1; i <= 1000; ++i) {
            sum += income * i / 3;
            sum -= income;
        }
        benchmark::DoNotOptimize(sum);
    }
}
BENCHMARK(Arithmetic<cpp_int>)->Unit(benchmark::kMicrosecond);
BENCHMARK(Arithmetic<BigInteger>)->Unit(benchmark::kMicrosecond);

// Making a short text, compared with making just the digits that it starts from.
void Digits(benchmark::State& state) {
    const cpp_int value("12345678901234567890");
    for (auto _ : state) benchmark::DoNotOptimize(value.str());
}
BENCHMARK(Digits);
void BigToString(benchmark::State& state) {
    BigNumExtension::SetBigNumSymbol({{3, "K"}, {6, "M"}, {9, "B"}, {12, "T"}, {15, "Q"}, {18, "S"}});
    const BigInteger value = *BigInteger::Parse("12345678901234567890");
    for (auto _ : state) benchmark::DoNotOptimize(BigNumExtension::BigToString(value));
}
BENCHMARK(BigToString);

}

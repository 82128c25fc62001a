#include "engine/base/Value.hpp"
#include <gtest/gtest.h>

using namespace engine;

namespace {

enum class Camp { Blue = 1, Red = 2 };

struct Buyer : Object {
    int bought = 0;
    void OnBuy(int id) { bought = id; }
};

}

TEST(ValueTest, FunctionsArriveAsCallbacks) {
    Buyer buyer;
    int calls = 0;
    Values args{{&buyer, &Buyer::OnBuy}, [&] { return ++calls; }, [&](std::string text) { calls += std::stoi(text); }};
    FirstOf<Callback<void(int)>>(args)(5);
    FirstOf<Action>(args)();
    ValueAt<Callback<void(std::string)>>(args, 2)("10");
    EXPECT_EQ(buyer.bought, 5);
    EXPECT_EQ(calls, 11);
    EXPECT_EQ(Values{[] {}}.size(), 1u);
}

TEST(ValueTest, NumbersAreConvertedByPlaceAndFoundByTheirExactType) {
    Values args{std::int64_t{1} << 40, 2.9, Camp::Red, true, "text"};
    EXPECT_EQ(ValueAt<int>(args, 0), INT32_MAX);
    EXPECT_EQ(ValueAt<int>(args, 1), 2);
    EXPECT_EQ(ValueAt<float>(args, 2), 2.f);
    EXPECT_EQ(ValueAt<Camp>(args, 1), Camp::Red);
    EXPECT_THROW(ValueAt<int>(args, 3), Error);
    EXPECT_THROW(ValueAt<int>(args, 4), Error);
    EXPECT_EQ(ValueAt<int>(args, 5), 0);
    EXPECT_EQ(FirstOf<int>(args), 0);
    EXPECT_TRUE(std::as_const(args)[5].IsNull());
}

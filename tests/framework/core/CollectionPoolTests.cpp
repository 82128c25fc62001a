#include "framework/core/CollectionPools.hpp"
#include "support/LogRecorder.hpp"
#include <gtest/gtest.h>

namespace GameFramework {
namespace {

TEST(CollectionPools, HandOutWhatCameBackEmptyAndToOneAtATime) {
    std::vector<int>& first = ListPool<int>::Get();
    std::vector<int>& second = ListPool<int>::Get();
    first = {1, 2};
    ListPool<int>::Release(first);
    ListPool<int>::Release(second);
    LogRecorder log;
    ListPool<int>::Release(first);
    EXPECT_TRUE(log.Has("already released to pool"));
    std::vector<int>*third = &ListPool<int>::Get(), *fourth = &ListPool<int>::Get();
    EXPECT_NE(third, fourth);
    EXPECT_TRUE(third->empty() && fourth->empty());
    EXPECT_TRUE(fourth == &first || third == &first);
}

TEST(CollectionPools, CountAndCall) {
    std::string calls;
    ObjectStackPool<int> pool([&](int&) { calls += "get "; }, [&](int& number) { calls += std::to_string(number); });
    int& number = pool.Get();
    number = 7;
    EXPECT_EQ(pool.countAll(), 1);
    EXPECT_EQ(pool.countActive(), 1);
    pool.Release(number);
    EXPECT_EQ(pool.countInactive(), 1);
    EXPECT_EQ(&pool.Get(), &number);
    EXPECT_EQ(calls, "get 7get ");
}

}
}

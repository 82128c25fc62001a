#include "framework/core/GameFrameworkException.hpp"
#include "framework/core/ReferencePool.hpp"
#include <gtest/gtest.h>

namespace GameFramework {
namespace {

struct Note : IReference {
    std::string text;
    void Clear() override { text.clear(); }
};

TEST(ReferencePool, UsesObjectsAgain) {
    ReferencePool::ClearAll();
    auto first = ReferencePool::Acquire<Note>();
    first->text = "x";
    ReferencePool::Release(first);
    auto again = ReferencePool::Acquire<Note>();
    EXPECT_EQ(again, first);
    EXPECT_EQ(again->text, "");

    ReferencePool::Add<Note>(3);
    ReferencePool::Remove<Note>(10);
    ReferencePoolInfo info = ReferencePool::GetAllReferencePoolInfos().at(0);
    EXPECT_TRUE(info.Type.ends_with("::Note"));
    EXPECT_EQ(info.UnusedReferenceCount, 0);
    EXPECT_EQ(info.UsingReferenceCount, 1);
    EXPECT_EQ(info.AcquireReferenceCount, 2);
    EXPECT_EQ(info.ReleaseReferenceCount, 1);
    EXPECT_EQ(info.AddReferenceCount, 4);
    EXPECT_EQ(info.RemoveReferenceCount, 3);

    // By a class that is known only at run time.
    const IReference& example = *again;
    const std::type_info& type = typeid(example);
    EXPECT_TRUE(std::dynamic_pointer_cast<Note>(ReferencePool::Acquire(type)));
    EXPECT_THROW(ReferencePool::Acquire(typeid(int)), GameFrameworkException);
}

TEST(ReferencePool, FindsDoubleReleasesWhenAsked) {
    auto note = ReferencePool::Acquire<Note>();
    ReferencePool::EnableStrictCheck = true;
    ReferencePool::Release(note);
    EXPECT_THROW(ReferencePool::Release(note), GameFrameworkException);
    ReferencePool::EnableStrictCheck = false;
    ReferencePool::Release(note);
    EXPECT_EQ(ReferencePool::Acquire<Note>(), ReferencePool::Acquire<Note>());
    EXPECT_THROW(ReferencePool::Release(nullptr), GameFrameworkException);
    ReferencePool::ClearAll();
    EXPECT_EQ(ReferencePool::Count(), 0);
}

}
}

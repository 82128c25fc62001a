#include "common/testpanel/TestComponents.hpp"
#include "engine/scene/World.hpp"
#include "engine/time/Date.hpp"
#include <gtest/gtest.h>

using namespace GameFramework;

TEST(ActivityModifyTime, MakesTimesOfToday) {
    SetLocalNow({2024, 2, 14, 13});
    Ref<SceneObject> node = NewTemplate("times");
    node->Add<ActivityModifyTime>()->startTime = "000000";
    EXPECT_EQ(Instantiate(node)->Get<ActivityModifyTime>()->startTime, "20240214000000");
    FollowSystemClock();
}

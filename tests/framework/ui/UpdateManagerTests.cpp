#include "engine/app/Frame.hpp"
#include "framework/ui/UpdateManager.hpp"
#include "support/FrameworkTest.hpp"
#include "support/LogRecorder.hpp"

using namespace GameFramework;

namespace {

struct UpdateManagerTest : FrameworkTest {
    std::string calls;
    Action Write(const char* letter) {
        return [this, letter] { calls += letter; };
    }
    std::string Frame() {
        calls.clear();
        RunFrame(0.02);
        return calls;
    }
};

TEST_F(UpdateManagerTest, HandlesAreCalledInEachFrameUntilTheyAreRemoved) {
    Action twice = Write("b");
    int first = UpdateManager::AddHandle(twice);
    UpdateManager::AddHandle(Write("c"));
    int second = UpdateManager::AddHandle(twice);
    UpdateManager::AddForceHandle(Write("a"));
    UpdateManager::AddFixedHandle(Write("f"));
    Frame(); // the manager starts during its first frame
    EXPECT_EQ(Frame(), "fabcb");

    // Removes only the handle with this id, in the next frame.
    UpdateManager::RemoveHandleById(second);
    UpdateManager::RemoveHandleById(second);
    EXPECT_EQ(Frame(), "fabc");
    UpdateManager::RemoveHandleById(first);
    UpdateManager::Instance()->isPause = true;
    EXPECT_EQ(Frame(), "");
    UpdateManager::Instance()->isPause = false;
    EXPECT_EQ(Frame(), "fac");
}

TEST_F(UpdateManagerTest, HandlesMayChangeTheListAndFail) {
    LogRecorder log;
    int id = 0;
    id = UpdateManager::AddHandle([&] {
        calls += "x";
        UpdateManager::RemoveHandleById(id);
        UpdateManager::AddHandle(Write("n"));
        throw Error("a fault");
    });
    UpdateManager::AddHandle(Write("y"));
    std::string first = Frame();
    if (first.empty()) first = Frame();
    EXPECT_EQ(first, "xy");
    EXPECT_TRUE(log.Has("a fault"));
    EXPECT_EQ(Frame(), "yn");

    UpdateManager::AddUpdateData(id, "Shop", "Tick");
    UpdateManager::AddUpdateData(id, "Shop", "Tick");
    EXPECT_TRUE(log.Has("重复添加：, " + std::to_string(id)));
}

}

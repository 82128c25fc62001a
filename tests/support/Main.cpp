#include "engine/app/Components.hpp"
#include "engine/app/Frame.hpp"
#include "engine/base/Log.hpp"
#include <gtest/gtest.h>

// Each test starts with an empty world and leaves nothing to the next.
struct FreshEngine : testing::EmptyTestEventListener {
    void OnTestEnd(const testing::TestInfo&) override { engine::ResetEngine(); }
};

int main(int argc, char** argv) {
    testing::InitGoogleTest(&argc, argv);
    engine::SetLogToConsole(false);
    engine::RegisterEngineClasses();
    testing::UnitTest::GetInstance()->listeners().Append(new FreshEngine);
    return RUN_ALL_TESTS();
}

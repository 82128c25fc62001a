#include "engine/app/Components.hpp"
#include "engine/app/Frame.hpp"
#include "engine/base/Log.hpp"
#include <gtest/gtest.h>

// Graphics drivers keep a few bytes when they are unloaded. Their names are mostly gone by then, or that of a neighbour
// (libXxf86vm) stands for them. Font lists stay to the end.
extern "C" const char* __lsan_default_suppressions() {
    return "leak:<unknown module>\nleak:libGL\nleak:libXxf86vm\nleak:fontconfig\nleak:pango\n";
}
// The search for leaks guesses where libraries that were loaded later keep their threads' data, and may crash by that.
extern "C" const char* __lsan_default_options() { return "print_suppressions=0:intercept_tls_get_addr=0"; }

// Each test starts with an empty world and leaves nothing to the next.
struct FreshEngine : testing::EmptyTestEventListener {
    void OnTestEnd(const testing::TestInfo&) override { engine::ResetEngine(); }
};

int main(int argc, char** argv) {
    testing::InitGoogleTest(&argc, argv);
    engine::SetConsoleLog(std::getenv("TEST_LOG") ? engine::ConsoleLog::Everything : engine::ConsoleLog::Nothing);
    engine::RegisterEngineClasses();
    testing::UnitTest::GetInstance()->listeners().Append(new FreshEngine);
    return RUN_ALL_TESTS();
}

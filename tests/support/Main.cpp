#include "engine/app/Components.hpp"
#include "engine/app/Frame.hpp"
#include "engine/base/Log.hpp"
#include "support/TemporaryFolder.hpp"
#include <gtest/gtest.h>

// Drivers, fonts and instruments keep a few bytes until the end. Libraries stay loaded, or reports couldn't name them.
extern "C" int dlclose(void*) { return 0; }
extern "C" const char* __lsan_default_suppressions() {
    return "leak:libGL\nleak:libEGL\nleak:_dri\nleak:gallium\nleak:fontconfig\nleak:pango\nleak:libdbus\n"
           "leak:libglib\nleak:libSDL3\n";
}
// The leak check guesses where libraries that were loaded later keep their thread-local data, and may crash doing so.
extern "C" const char* __lsan_default_options() { return "print_suppressions=0:intercept_tls_get_addr=0"; }

// Each test starts with an empty world and leaves nothing to the next.
struct FreshEngine : testing::EmptyTestEventListener {
    void OnTestEnd(const testing::TestInfo&) override { engine::ResetEngine(); }
};

int main(int argc, char** argv) {
    testing::InitGoogleTest(&argc, argv);
    const TemporaryFolder saves; // you can play the game while tests run
    setenv("XDG_DATA_HOME", saves.path.c_str(), 1);
    setenv("TMPDIR", saves.path.c_str(), 1); // what a test leaves in a process that it ends disappears with the rest
    setenv("no_proxy", "*", 1); // all servers of the tests run on this machine
    engine::SetConsoleLog(std::getenv("TEST_LOG") ? engine::ConsoleLog::Everything : engine::ConsoleLog::Nothing);
    engine::RegisterEngineClasses();
    testing::UnitTest::GetInstance()->listeners().Append(new FreshEngine);
    return RUN_ALL_TESTS();
}

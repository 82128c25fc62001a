#pragma once
#include "common/Components.hpp"
#include "engine/app/Components.hpp"
#include "engine/audio/AudioDevice.hpp"
#include "engine/base/Log.hpp"
#include "game/battle/field/PlayedLevelTest.hpp"
#include "game/home/UIControl.hpp"
#include <ctime>

// The real game, started up to its home screen.
struct BenchClasses {
    BenchClasses() {
        engine::SetConsoleLog(engine::ConsoleLog::Nothing);
        engine::RegisterEngineClasses();
        GameFramework::RegisterCommonClasses();
        setenv("ALSOFT_DRIVERS", "null", 1); // plays all sounds, but nobody hears them
        engine::OpenAudioDevice();
        [[maybe_unused]] static const int later = std::atexit(&engine::CloseAudioDevice);
    }
};
struct RunningHome : BenchClasses, PlayedLevelTest {
    RunningHome() {
        engine::SetBackgroundThreads(true); // pictures are loaded there, as in the real game
        RunUntil([] { return Proj_vekt::UIControl::I().CurUIType == Proj_vekt::MenuItemType::StartUI; });
    }
    void TestBody() override {}
};

// What frames cost the main thread, in seconds of its own processor time: other programs don't count.
struct FrameTimes {
    double sum = 0, slowest = 0;
    int count = 0;

    void Run() {
        const double start = Now();
        engine::RunFrame(1.0 / 60);
        const double seconds = Now() - start;
        sum += seconds;
        slowest = std::max(slowest, seconds);
        ++count;
    }
    static double Now() {
        timespec time{};
        clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
        return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) * 1e-9;
    }
};

// Calls `each` before each frame with the progress, from 0 to 1.
template<class Each>
double SlowestFrame(int frames, const Each& each) {
    FrameTimes times;
    for (int frame = 0; frame < frames; ++frame) {
        each(static_cast<float>(frame) / static_cast<float>(frames));
        times.Run();
    }
    return times.slowest;
}

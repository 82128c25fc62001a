#pragma once
#include "engine/app/InputScript.hpp"
#include "engine/app/Switches.hpp"
#include "engine/app/WindowEvents.hpp"
#include "engine/data/Files.hpp"
#include <chrono>

namespace engine {

enum class Platform { Linux, Windows, OSX, Android, IPhone, WebGL };

// The running program: window, frames, and what the phone or the desktop tells it.
//
//     int main(int argc, char** argv) { return engine::TheApplication().Run(argc, argv, StartGame); }
class Application {
public:
    // Opens window and devices as the switches say, starts the game and runs frames until somebody quits. Answers the
    // program's exit code: 0 after Quit, another when a switch is wrong, when an error left the start, or when the end
    // came before the end of the input script.
    int Run(int argc, char** argv, const std::function<void()>& start);
    // After this frame; all components hear OnQuit while every object still exists.
    void Quit(int exitCode = 0);

    // False while nobody can see or press anything: offscreen runs and runs without drawing.
    bool HasWindow() const { return !switches_.offscreen && !switches_.noDraw; }

    // Somebody tests: on the desktop only when a switch says so.
    bool WantsDebugger() const { return switches_.debugger || RunningPlatform() >= Platform::Android; }

    // The length of each frame, as the command line says; 0 in real time.
    double FrameStep() const { return switches_.step; }
    // In such a run, the next frame takes this long instead.
    void SetNextFrame(double seconds) { nextFrame_ = seconds; }
    // What the window or the phone tells; programs that play the game tell it, too.
    void Hear(WindowNotice notice);
    // Beside the saves.
    static std::string LogFile() { return Folders().persistent + "/Game.log"; }

    static Platform RunningPlatform();
    // Dots per inch of the screen; 0 when unknown.
    float Dpi() const;

    // Frames a second, unless vertical sync sets the pace.
    int targetFrameRate = 60;
    // 1 waits for every picture of the screen, 2 for every other one, 0 for none.
    int VerticalSync() const { return verticalSync_; }
    void SetVerticalSync(int count);
    // Seconds until an untouched screen goes dark: -1 is never, all else leaves it to the system.
    void SetSleepTimeout(int seconds);

private:
    using Watch = std::chrono::steady_clock;
    void Open();
    void OpenLog();
    void Close();
    void RunFrames();
    void WaitForFrame();
    void TakeEvents();
    double FrameSeconds();

    Switches switches_;
    std::unique_ptr<InputScript> script_;
    bool quitting_ = false, paused_ = false;
    int exitCode_ = 0, verticalSync_ = 0;
    std::optional<double> nextFrame_;
    Watch::time_point lastFrame_, frameDue_;
};

Application& TheApplication();

}

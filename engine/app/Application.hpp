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
    // Opens the window and devices that the command line asks for, starts the game and runs frames until something
    // calls Quit. Returns the program's exit code: 0 after Quit; another one if an option is wrong, the game is open
    // already, the start throws, or the input script hasn't finished.
    int Run(int argc, char** argv, const std::function<void()>& start);
    // Ends the program after this frame. All components get OnQuit while every object still exists.
    void Quit(int exitCode = 0);

    // False if nobody can see or press anything: offscreen, or without drawing.
    bool HasWindow() const { return !switches_.offscreen && !switches_.noDraw; }

    // Whether to offer the testers' tools; on the desktop, only with --debugger.
    bool WantsDebugger() const { return switches_.debugger || RunningPlatform() >= Platform::Android; }

    // The length of each frame as set with --step; 0 in real time.
    double FrameStep() const { return switches_.step; }
    // In a run with --step, the next frame takes this long instead.
    void SetNextFrame(double seconds) { nextFrame_ = seconds; }
    // Handles a notice from the window or the phone. Programs that play the game send some, too.
    void Hear(WindowNotice notice);
    // In the same folder as the saves.
    static std::string LogFile() { return Folders().persistent + "/Game.log"; }

    static Platform RunningPlatform();
    // Dots per inch of the screen; 0 when unknown.
    float Dpi() const;

    // Frames per second, unless VerticalSync sets the pace; the games leave that at 0.
    int targetFrameRate = 60;
    // The pace: 1 is every refresh of the screen, 2 every other one, 0 leaves it to targetFrameRate.
    int VerticalSync() const { return verticalSync_; }
    void SetVerticalSync(int count);
    // Seconds until an untouched screen turns off: -1 means never, anything else leaves it to the system.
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

#pragma once
#include <functional>
#include <string>

namespace engine {

enum class Platform { Linux, Windows, OSX, Android, IPhone, WebGL };

// The running program: window, frames, switches, and what the phone tells it.
//
//     int main(int argc, char** argv) { return engine::TheApplication().Run(argc, argv, StartGame); }
class Application {
public:
    // Reads the switches, opens window and devices, starts the game and runs frames until somebody quits. Answers the
    // program's exit code: 0 after Quit, another when the start failed (an error left it) or the switches are wrong.
    int Run(int argc, char** argv, const std::function<void()>& start);
    // After this frame; all components hear OnQuit while every object still exists.
    void Quit(int exitCode = 0);

    Platform RunningPlatform() const;
    // Dots per inch of the screen; 0 when unknown.
    float Dpi() const;

    // Frames a second. Ignored while every Nth picture of the screen sets the pace (vertical sync above 0).
    int targetFrameRate = 60;
    int verticalSync = 0;
    // Seconds until an untouched screen goes dark; -1: never.
    int sleepTimeout = -1;

private:
    bool quitting_ = false;
    int exitCode_ = 0;
};

Application& TheApplication();

}

#include "engine/app/Application.hpp"
#include "engine/app/Components.hpp"
#include "engine/app/Frame.hpp"
#include "engine/app/WindowEvents.hpp"
#include "engine/assets/Png.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/audio/AudioDevice.hpp"
#include "engine/base/Guarded.hpp"
#include "engine/base/Random.hpp"
#include "engine/data/Files.hpp"
#include "engine/data/Preferences.hpp"
#include "engine/data/Saves.hpp"
#include "engine/render/Screen.hpp"
#include "engine/scene/World.hpp"
#include "engine/time/Background.hpp"
#include "engine/time/Clock.hpp"
#include <SDL.h>
#include <algorithm>
#include <boost/interprocess/sync/file_lock.hpp>
#include <chrono>
#include <csignal>
#include <iostream>
#include <thread>

namespace engine {
namespace {

// The content is in a folder beside the program's, unless its place has been set before.
void FindFolders(const std::string& dataFolder) {
    auto take = [](char* path) {
        const std::unique_ptr<char, decltype(&SDL_free)> text(path, SDL_free);
        return text ? std::string(text.get()) : std::string("./");
    };
    AppFolders& folders = Folders();
    if (folders.streamingAssets.empty()) folders.streamingAssets = take(SDL_GetBasePath()) + "../content/streaming";
    folders.persistent = dataFolder.empty() ? take(SDL_GetPrefPath("", "towers")) : dataFolder;
    if (folders.persistent.ends_with('/')) folders.persistent.pop_back();
    folders.data = folders.persistent + "/Data";
}

// Two running games would overwrite each other's progress.
bool TakeSaves() {
    static boost::interprocess::file_lock lock; // held until the program ends
    bool isFree = true;
    Guarded("The lock of the saves", [&] { // a disk without locks mustn't stop anyone from playing
        const std::string file = Folders().persistent + "/Saves.lock";
        AppendToFile(file, ""); // creates it
        lock = boost::interprocess::file_lock(file.c_str());
        isFree = lock.try_lock_for(std::chrono::seconds(1)); // a game that was killed takes a moment to disappear
    });
    return isFree;
}

// SDL notices Ctrl+C and a request to end, but not that the terminal closes.
void EndWithTerminal() {
    if (std::signal(SIGHUP, [](int) { std::raise(SIGTERM); }) == SIG_IGN) std::signal(SIGHUP, SIG_IGN); // under nohup
}

}

Application& TheApplication() {
    static auto& application = *new Application;
    return application;
}

Platform Application::RunningPlatform() {
#if defined(__ANDROID__)
    return Platform::Android;
#elif defined(__EMSCRIPTEN__)
    return Platform::WebGL;
#elif defined(_WIN32)
    return Platform::Windows;
#elif defined(__APPLE__)
    return Platform::OSX;
#else
    return Platform::Linux;
#endif
}

int Application::Run(int argc, char** argv, const std::function<void()>& start) {
    try {
        switches_ = Switches::Parse(argc, argv);
    } catch (const Error& error) {
        std::cerr << error.what() << '\n';
        return 2;
    }
    if (switches_.help) {
        std::cout << Switches::Help();
        return 0;
    }
    FindFolders(switches_.dataFolder);
    if (!TakeSaves()) {
        std::cerr << "The game is open already, with the saves in " << Folders().persistent << '\n';
        return 1;
    }
    quitting_ = false;
    exitCode_ = 0;
    const bool hasRun = Guarded("The program", [&] {
        Open();
        start();
        RunFrames();
    });
    if (!hasRun) exitCode_ = 1;
    Close();
    return exitCode_;
}

void Application::Open() {
    OpenLog();
    CompleteSaves();
    if (switches_.seed) FixSeeds(*switches_.seed);
    Surface surface = switches_.offscreen ? Surface::Offscreen : Surface::Window;
    if (switches_.noDraw) surface = Surface::None;
    TheScreen().Open(surface, switches_.width, switches_.height, "Towers");
    SetVerticalSync(verticalSync_);
    if (surface != Surface::None) EndWithTerminal();
    if (switches_.step > 0) {
        // Such a run gives the same result each time: it waits for no other thread and has a clock of its own.
        SetBackgroundThreads(false);
        SetLocalNow(switches_.date);
    } else if (surface == Surface::Window) {
        OpenAudioDevice();
    }
    RegisterEngineClasses();
    OpenResources(Folders().streamingAssets + "/resources");
    if (!switches_.inputFile.empty()) {
        script_ = std::make_unique<InputScript>(switches_.inputFile, ReadTextFile(switches_.inputFile));
        script_->Start();
    }
}

// Keeps the log of the run before, as that may be the one that crashed.
void Application::OpenLog() {
    const std::string file = LogFile();
    Guarded("The last log", [&] {
        MakeFolder(Folders().persistent);
        if (FileExists(file)) MoveFile(file, Folders().persistent + "/GameBefore.log");
    });
    std::vector<std::string> files{file};
    if (!switches_.logFile.empty()) files.push_back(switches_.logFile);
    SetLogFiles(files);
    if (switches_.debugger) SetConsoleLog(ConsoleLog::Everything);
}

void Application::Close() {
    script_ = nullptr;
    FinishBackground();
    SetBackgroundThreads(true);
    ResetEngine();
    FollowSystemClock();
    CloseAudioDevice();
    TheScreen().Close();
    SetLogFiles({});
}

void Application::RunFrames() {
    // An exception ends only its own frame, but if no frame succeeds any more, it is better to restart the program.
    constexpr int MostFailed = 100;
    int failed = 0;
    lastFrame_ = Watch::now() - std::chrono::milliseconds(16);
    while (!quitting_) {
        WaitForFrame();
        TakeEvents();
        const std::uint64_t frame = Time().FrameCount() + 1;
        auto isNow = [&](const Switches::Shot& shot) { return static_cast<std::uint64_t>(shot.frame) == frame; };
        // Without a window, only the frames for screenshots are drawn.
        TheScreen().SetDrawing(HasWindow() || std::ranges::any_of(switches_.shots, isNow));
        failed = Guarded("A frame", [this] { RunFrame(FrameSeconds()); }) ? 0 : failed + 1;
        if (failed == MostFailed) {
            LogError("No frame works any more");
            Quit(1); // this also saves
        }
        for (const Switches::Shot& shot : switches_.shots)
            if (isNow(shot))
                WriteFile(shot.file, EncodePng({TheScreen().Width(), TheScreen().Height(), TheScreen().ReadPixels()}));
        if (HasWindow()) TheScreen().Present();
        if (static_cast<std::uint64_t>(switches_.frames) == Time().FrameCount()) Quit();
    }
    TheWorld().Notify([](Component& component) { component.OnQuit(); });
    ThePreferences().Save();
    if (script_ && !script_->Finished() && exitCode_ == 0) {
        LogError("The input script still waits at " + script_->WaitsFor());
        exitCode_ = 3;
    }
}

// Frames keep their rhythm: a late one doesn't delay the next, unless it took longer than a frame.
void Application::WaitForFrame() {
    if (switches_.step > 0 || verticalSync_ > 0 || targetFrameRate <= 0) return;
    const Watch::duration length = std::chrono::nanoseconds(1'000'000'000 / targetFrameRate);
    frameDue_ = std::max(frameDue_ + length, Watch::now());
    std::this_thread::sleep_until(frameDue_);
}

double Application::FrameSeconds() {
    if (switches_.step > 0) return std::exchange(nextFrame_, std::nullopt).value_or(switches_.step);
    const Watch::time_point now = Watch::now();
    return std::chrono::duration<double>(now - std::exchange(lastFrame_, now)).count();
}

void Application::Quit(int exitCode) {
    if (!quitting_) exitCode_ = exitCode;
    quitting_ = true;
}

void Application::TakeEvents() {
    for (WindowNotice notice : TakeWindowEvents(false)) Hear(notice);
    if (!paused_) return;
    // In the background there are no frames.
    PauseAudioDevice(true);
    const Watch::time_point since = Watch::now();
    while (paused_ && !quitting_)
        for (WindowNotice notice : TakeWindowEvents(true)) Hear(notice);
    SkipSoundTime(std::chrono::nanoseconds(Watch::now() - since).count());
    PauseAudioDevice(false);
}

void Application::Hear(WindowNotice notice) {
    switch (notice) {
    case WindowNotice::Quit: return Quit();
    case WindowNotice::NewDevice: TheScreen().RenewDevice(); return SetVerticalSync(verticalSync_);
    case WindowNotice::FocusGained: return TheWorld().Notify([](Component& component) { component.OnFocus(true); });
    case WindowNotice::FocusLost:
        TheInput().Cancel();
        return TheWorld().Notify([](Component& component) { component.OnFocus(false); });
    case WindowNotice::Paused:
    case WindowNotice::Resumed:
        const bool paused = notice == WindowNotice::Paused;
        if (std::exchange(paused_, paused) == paused) return;
        TheWorld().Notify([=](Component& component) { component.OnPause(paused); });
        // The phone may end a paused application without notice.
        if (!paused) return;
        ThePreferences().Save();
        FinishSaves();
    }
}

float Application::Dpi() const {
    float dpi = 0;
    SDL_Window* window = TheScreen().Window();
    if (window) SDL_GetDisplayDPI(SDL_GetWindowDisplayIndex(window), &dpi, nullptr, nullptr);
    return dpi;
}

void Application::SetVerticalSync(int count) {
    verticalSync_ = count;
    if (!TheScreen().Window()) return;
    // Pictures that don't wait for the screen come unevenly: it skips some and shows others twice as long.
    SDL_GL_SetSwapInterval(switches_.step > 0 ? 0 : std::max(count, 1));
}

void Application::SetSleepTimeout(int seconds) {
    if (!TheScreen().Window()) return;
    seconds < 0 ? SDL_DisableScreenSaver() : SDL_EnableScreenSaver();
}

}

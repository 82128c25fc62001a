#include "engine/app/Application.hpp"
#include "engine/assets/Png.hpp"
#include "engine/data/Files.hpp"
#include "engine/render/Screen.hpp"
#include "engine/time/Routine.hpp"
#include "engine/ui/EventSystem.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Raycaster.hpp"
#include "support/TemporaryFolder.hpp"
#include <SDL.h>
#include <csignal>
#include <gtest/gtest.h>

#include <X11/Xlib.h> // defines macros
#undef None

// The program as the player has it: in a window, with everything coming from outside.
namespace engine {
namespace {

std::string heard;

// A display of our own that nobody sees.
struct VirtualDisplay {
    FILE* server = popen("echo $$; exec Xvfb -displayfd 1 -noreset -screen 0 700x700x24 2>/dev/null", "r");
    int process = 0, number = 0;

    VirtualDisplay() {
        if (std::fscanf(server, "%d %d", &process, &number) != 2) throw Error("Xvfb does not start");
        setenv("ALSOFT_DRIVERS", "null", 1);
        setenv("DISPLAY", (":" + std::to_string(number)).c_str(), 1);
    }
    ~VirtualDisplay() {
        kill(process, SIGTERM);
        pclose(server);
        unsetenv("DISPLAY");
    }
};

void Tell(const std::string& command) { EXPECT_EQ(std::system(command.c_str()), 0) << command; }

// What the window's close button sends.
void AskToClose() {
    FILE* search = popen("xdotool search --name Towers", "r");
    XEvent event{};
    EXPECT_EQ(std::fscanf(search, "%lu", &event.xclient.window), 1);
    pclose(search);
    ::Display* display = XOpenDisplay(nullptr);
    event.xclient.type = ClientMessage;
    event.xclient.message_type = XInternAtom(display, "WM_PROTOCOLS", false);
    event.xclient.format = 32;
    event.xclient.data.l[0] = static_cast<long>(XInternAtom(display, "WM_DELETE_WINDOW", false));
    XSendEvent(display, event.xclient.window, false, NoEventMask, &event);
    XCloseDisplay(display);
}

// Like a phone that has taken the graphics device away in the background.
void RenewDevice() {
    SDL_GL_DeleteContext(SDL_GL_GetCurrentContext());
    SDL_GL_CreateContext(TheScreen().Window());
    SDL_Event event{SDL_RENDER_DEVICE_RESET};
    SDL_PushEvent(&event);
}

// Like a phone whose system takes over the touch for its home gesture.
void TakeTouchAway() {
    SDL_Event event{SDL_FINGERDOWN};
    event.tfinger.x = event.tfinger.y = 0.5f;
    SDL_PushEvent(&event);
    event.type = SDL_FINGERUP;
    event.tfinger.pressure = -1;
    SDL_PushEvent(&event);
}

struct Guest : UIComponent, PointerClickHandler {
    std::string picture;

    void OnStarted() override {
        if (!picture.empty()) StartRoutine(Visit());
    }
    void OnPointerClick(PointerEvent&) override { heard += "click;"; }
    void OnUpdate() override {
        if (TheInput().KeyDown(Key::Escape)) heard += "back;";
    }
    void OnPause(bool paused) override { heard += paused ? "hidden;" : "shown;"; }
    void OnQuit() override { heard += "quit;"; }

    Routine Visit() {
        RenewDevice();
        TakeTouchAway();
        for (int i = 0; i < 5; ++i) co_await NextFrame();
        EXPECT_EQ(SDL_GL_GetSwapInterval(), 1) << "pictures wait for the screen";
        const std::string window = "xdotool search --name Towers ";
        Tell("import -window $(" + window + ") " + picture);
        Tell(window + "mousemove --window %1 150 100 click 1");
        co_await Until([] { return heard == "click;"; });
        Tell("xdotool key Escape");
        co_await Until([] { return heard == "click;back;"; });
        Tell(window + "windowsize %1 320 440");
        co_await Until([] { return TheScreen().Width() == 320 && TheScreen().Height() == 440; });
        Tell(window + "windowunmap %1 sleep 0.3 windowmap %1 &");
        co_await Until([] { return heard == "click;back;hidden;shown;"; });
        AskToClose();
    }
    BOOST_DESCRIBE_CLASS(Guest, (UIComponent), (picture), (), ())
};

int Play(std::vector<std::string> switches, const std::string& picture) {
    heard.clear();
    switches.insert(switches.begin(), {"towers", "--size", "300x400", "--frames", "2000"});
    std::vector<char*> arguments;
    for (std::string& each : switches) arguments.push_back(each.data());
    return TheApplication().Run(static_cast<int>(arguments.size()), arguments.data(), [&] {
        NewObject("Events")->Add<EventSystem>();
        Ref<SceneObject> canvas = NewObject("Canvas");
        canvas->Add<Canvas>();
        canvas->Add<Raycaster>();
        Ref<SceneObject> button = NewObject("Button", canvas);
        button->transform.MakeRect().SetSize({200, 300});
        button->transform.SetLocalEuler({0, 0, 10});
        button->Add<Image>()->SetColor({0.9f, 0.5f, 0.1f});
        button->Add<Guest>()->picture = picture;
    });
}

// The largest difference in any channel, from 0 to 255.
int Difference(const std::string& file, const std::string& other) {
    const Picture a = DecodePng(ReadFile(file)), b = DecodePng(ReadFile(other));
    EXPECT_EQ(a.pixels.size(), b.pixels.size());
    int most = 0;
    for (std::size_t i = 0; i < std::min(a.pixels.size(), b.pixels.size()); ++i)
        for (int difference :
             {a.pixels[i].r - b.pixels[i].r, a.pixels[i].g - b.pixels[i].g, a.pixels[i].b - b.pixels[i].b})
            most = std::max(most, std::abs(difference));
    return most;
}

}

// The second driver has no anti-aliased windows.
TEST(Window, ShowsWhatIsDrawnAndHearsThePlayer) {
    for (const auto& [driver, edge] : {std::pair("llvmpipe", 64), {"softpipe", 0}}) {
        SCOPED_TRACE(driver);
        setenv("GALLIUM_DRIVER", driver, 1);
        TemporaryFolder folder;
        const std::string offscreen = folder / "offscreen.png", window = folder / "window.png",
                          read = folder / "read.png";
        EXPECT_EQ(Play({"--offscreen", "--frames", "5", "--shot", "5:" + offscreen}, ""), 0);

        VirtualDisplay display;
        EXPECT_EQ(Play({"--data", folder.path, "--shot", "5:" + read}, window), 0);
        EXPECT_EQ(heard, "click;back;hidden;shown;quit;");
        EXPECT_EQ(Difference(window, read), 0);
        EXPECT_LE(Difference(window, offscreen), edge) << "one of four samples";
    }
    unsetenv("GALLIUM_DRIVER");
}

TEST(Window, FitsTheDisplayAndNeedsOne) {
    TemporaryFolder folder;
    const std::vector<std::string> switches{"--data", folder.path, "--frames", "1", "--size", "0x0"};
    {
        VirtualDisplay display;
        EXPECT_EQ(Play(switches, ""), 0);
        EXPECT_EQ(TheScreen().Width(), 371);
        EXPECT_EQ(TheScreen().Height(), 659);
    }
    unsetenv("WAYLAND_DISPLAY");
    EXPECT_EQ(Play(switches, ""), 1);
}

TEST(Window, SavesWhenTheTerminalCloses) {
    TemporaryFolder folder;
    Post([] { std::raise(SIGHUP); });
    EXPECT_EQ(Play({"--offscreen", "--data", folder.path}, ""), 0);
    EXPECT_EQ(heard, "quit;");
}

}

#include "app/host/Notices.hpp"
#include "engine/app/Application.hpp"
#include "engine/app/Frame.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/data/Files.hpp"
#include "engine/scene/World.hpp"
#include "engine/time/Clock.hpp"
#include "engine/ui/EventSystem.hpp"
#include "engine/ui/Text.hpp"
#include <gtest/gtest.h>

namespace host {
namespace {

using namespace engine;

std::string seen;

// Shows two notices, and opens the dialog on the back key.
struct Player : Component {
    void OnUpdate() override {
        if (Time().FrameCount() == 1) ShowToast("first");
        if (Time().FrameCount() == 5) ShowToast("second");
        if (TheInput().KeyDown(Key::Escape)) ShowExitDialog();
        std::string now;
        if (Ref<SceneObject> toast = TheWorld().Find("Toast")) now = toast->GetInTree<Text>()->GetText();
        const bool standsStill = Time().DeltaTime() < 1e-6f;
        if (standsStill && TheWorld().Find("ExitDialog")) now += "dialog";
        if (now + ";" != last_) seen += last_ = now + ";";
    }
    void OnQuit() override { seen += "quit"; }

private:
    std::string last_;
    BOOST_DESCRIBE_CLASS(Player, (Component), (), (), ())
};

TEST(Notices, ComeAndGoAboveTheGame) {
    const std::string script = testing::TempDir() + "notices.txt";
    WriteFile(script, "at 150\nkey Escape\ntap ExitDialog/panel/stay\nwait 0.1\n"
                      "key Escape\nwait 0.1\nkey Escape\nwait 0.1\nkey Escape\ntap ExitDialog/panel/leave\n");
    const char* switches[] = {"towers", "--no-draw", "--step", "0.02", "--frames", "1000", "--input", script.c_str()};
    Folders().streamingAssets = "build/content/streaming";
    const int code = TheApplication().Run(8, const_cast<char**>(switches), [] {
        NewObject("Events")->Add<EventSystem>();
        NewObject("Player")->Add<Player>();
    });
    DeleteFile(script);
    EXPECT_EQ(code, 0);
    EXPECT_EQ(seen, "first;second;;dialog;;dialog;;dialog;quit");
}

TEST(Notices, StayUntilSlowReadersHaveReadThem) {
    OpenResources("build/content/streaming/resources");
    auto seconds = [](const char* text) {
        ShowToast(text);
        double shown = 0;
        for (; TheWorld().Find("Toast"); shown += 0.05) RunFrame(0.05);
        return shown;
    };
    EXPECT_LT(seconds("Not enough gold"), 2.5);
    EXPECT_GT(seconds("No video right now. Try again soon!"), 4);
    ResetEngine();
}

// The game used to freeze if an advert was closed in the same frame in which the game resumed below it.
TEST(Notices, LeaveAGameThatGoesOnAlone) {
    const Ref<SceneObject> advert = NewObject("Advert");
    Time().SetScale(0);
    StopGameBelow(advert);
    RunFrame(0.02);
    Time().SetScale(1);
    Destroy(advert);
    TheWorld().DestroyMarked();
    EXPECT_EQ(Time().Scale(), 1);
    ResetEngine();
}

}
}

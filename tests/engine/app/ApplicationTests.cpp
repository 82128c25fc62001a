#include "engine/animation/Tween.hpp"
#include "engine/app/Application.hpp"
#include "engine/base/Random.hpp"
#include "engine/data/Files.hpp"
#include "engine/physics/ColliderPress.hpp"
#include "engine/time/Clock.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/EventSystem.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Raycaster.hpp"
#include "engine/ui/Text.hpp"
#include "support/LogRecorder.hpp"
#include "support/TemporaryFolder.hpp"
#include <gtest/gtest.h>
#include <sys/wait.h>
#include <unistd.h>

namespace engine {
namespace {

std::string heard;

struct Player : UIComponent, PointerClickHandler, DragHandler, PressHandler {
    void OnPointerClick(PointerEvent&) override { heard += "click " + Node().Name() + ";"; }
    void OnDrag(PointerEvent& event) override { way = event.position - event.pressPosition; }
    void OnPress() override { heard += "press " + Node().Name() + ";"; }
    void OnQuit() override {
        if (way != Vec2()) heard += "dragged " + std::to_string(std::lround(way.y)) + ";";
    }
    Vec2 way;
    BOOST_DESCRIBE_CLASS(Player, (UIComponent), (), (), ())
};

struct Typist : Component {
    void OnUpdate() override {
        if (TheInput().KeyDown(Key::Escape)) heard += "back;";
        if (!TheInput().TypedText().empty()) heard += TheInput().TypedText() + ";";
    }
    BOOST_DESCRIBE_CLASS(Typist, (Component), (), (), ())
};

struct Diary : Component {
    void OnUpdate() override {
        heard += LocalNow().Format("HH:mm:ss.fff ") + std::to_string(TheRandom().Range(0, 1000)) + ";";
    }
    BOOST_DESCRIBE_CLASS(Diary, (Component), (), (), ())
};

// Marks all texts in each frame.
struct Translator : Component {
    void OnUpdate() override { SetTextLanguage(Time().FrameCount() % 2 == 0 ? "en" : "de"); }
    void OnQuit() override { heard += "saved;"; }
    BOOST_DESCRIBE_CLASS(Translator, (Component), (), (), ())
};

int Play(std::vector<const char*> switches, const std::function<void()>& start) {
    heard.clear();
    switches.insert(switches.begin(), {"towers", "--no-draw", "--step", "0.02", "--size", "600x400"});
    return TheApplication().Run(static_cast<int>(switches.size()), const_cast<char**>(switches.data()), start);
}

Ref<SceneObject> NewPicture(const char* name, Ref<SceneObject> parent, Vec2 place, Vec2 size) {
    Ref<SceneObject> node = NewObject(name, parent);
    node->transform.MakeRect().SetSize(size);
    node->transform.Rect().SetAnchoredPosition(place);
    node->Add<Image>();
    node->Add<Player>();
    return node;
}

struct ApplicationTest : testing::Test {
    std::string script = testing::TempDir() + "script.txt";
    void TearDown() override { DeleteFile(script); }
};

TEST_F(ApplicationTest, PlaysAnInputScript) {
    auto start = [] {
        NewObject("Events")->Add<EventSystem>();
        NewObject("Typist")->Add<Typist>();
        Ref<SceneObject> canvas = NewObject("Canvas");
        canvas->Add<Canvas>();
        canvas->Add<Raycaster>();
        NewPicture("Ok", NewPicture("Old", canvas, {0, 0}, {100, 100}), {0, 0}, {50, 50});
        NewPicture("Cover", canvas, {0, 0}, {120, 120});
        Ref<SceneObject> late = NewPicture("Ok", NewPicture("New", canvas, {200, 100}, {100, 100}), {0, 0}, {50, 50});
        late->SetActive(false);
        Animate(late, 0, 1, 0.5, [=](float way) { late->SetActive(way == 1); });

        Ref<Camera> camera = NewObject("Camera")->Add<Camera>();
        camera->orthographic = true;
        Ref<SceneObject> tower = NewObject("Tower");
        tower->transform.SetPosition({-4, 2, 10});
        tower->Add<SphereCollider>();
        tower->Add<Player>();
    };
    WriteFile(script, "# the first Ok lies under the cover, the second appears later\n"
                      "tap Ok\n\n"
                      "tap New\n"
                      "key Escape\n"
                      "type Ada\n"
                      "drag 0 -80 0.2 New/Ok\n"
                      "tap Tower\n"
                      "wait 0.5\n"
                      "at 100\n");
    EXPECT_EQ(Play({"--input", script.c_str(), "--frames", "120"}, start), 0);
    EXPECT_EQ(heard, "click Ok;click Ok;back;Ada;press Tower;dragged -80;");

    LogRecorder log;
    WriteFile(script, "tap New\ntap Old/Ok\n");
    EXPECT_NE(Play({"--input", script.c_str(), "--frames", "120"}, start), 0);
    EXPECT_TRUE(log.Has("script.txt: tap Old/Ok"));
}

// If the script tapped again too soon, the second tap would be lost.
TEST_F(ApplicationTest, AScriptTapsWhatItHasUncovered) {
    auto start = [] {
        NewObject("Events")->Add<EventSystem>();
        Ref<SceneObject> canvas = NewObject("Canvas");
        canvas->Add<Canvas>();
        canvas->Add<Raycaster>();
        NewPicture("Ok", canvas, {0, 0}, {50, 50});
        Ref<SceneObject> cover = NewPicture("Cover", canvas, {0, 0}, {120, 120});
        cover->Add<Button>()->clicked.Add([=] { cover->SetActive(false); });
    };
    WriteFile(script, "tap Cover\ntap Ok\n");
    EXPECT_EQ(Play({"--input", script.c_str(), "--frames", "60"}, start), 0);
    EXPECT_EQ(heard, "click Cover;click Ok;");
}

TEST_F(ApplicationTest, RepeatsARunExactly) {
    auto start = [] { NewObject("Diary")->Add<Diary>(); };
    std::vector<std::string> runs;
    for (int i = 0; i < 2; ++i) {
        EXPECT_EQ(Play({"--seed", "5", "--date", "2024-12-31 23:59:59", "--frames", "60"}, start), 0);
        runs.push_back(heard);
    }
    EXPECT_EQ(runs[0], runs[1]);
    EXPECT_TRUE(runs[0].starts_with("23:59:59.020 ")) << runs[0].substr(0, 40);
    EXPECT_NE(runs[0].find(";00:00:00.000 "), std::string::npos);
}

TEST_F(ApplicationTest, GoesOnAfterAFrameThatFailed) {
    LogRecorder log;
    auto start = [] {
        NewObject("Title")->Add<Text>()->verticesMarked.Add([] { throw Error("a listener is broken"); });
        SetTextLanguage("de"); // so the first frame marks all texts
        NewObject("Diary")->Add<Diary>();
    };
    EXPECT_EQ(Play({"--frames", "9"}, start), 0);
    SetTextLanguage("en");
    EXPECT_TRUE(log.Has("A frame: a listener is broken"));
    EXPECT_EQ(std::ranges::count(heard, ';'), 9);

    // If no frame succeeds any more, the program ends as if the player had closed it.
    auto startBroken = [] {
        NewObject("Title")->Add<Text>()->verticesMarked.Add([] { throw Error("a listener is broken"); });
        NewObject("Translator")->Add<Translator>();
    };
    EXPECT_EQ(Play({"--frames", "500"}, startBroken), 1);
    EXPECT_EQ(heard, "saved;");
    SetTextLanguage("en");
}

TEST_F(ApplicationTest, PlaysOnceAtATime) {
    pid_t other = 0;
    auto startAnother = [&] {
        other = fork();
        if (other == 0) _exit(Play({"--frames", "1"}, [] {}));
    };
    auto howItEnded = [&] {
        int status = 0;
        waitpid(other, &status, 0);
        return WEXITSTATUS(status);
    };
    EXPECT_EQ(Play({"--frames", "1"}, startAnother), 0);
    EXPECT_EQ(howItEnded(), 1) << "it would save over the first one's progress";

    startAnother();
    usleep(100'000);
    const TemporaryFolder elsewhere;
    Play({"--data", elsewhere.path.c_str(), "--frames", "1"}, [] {});
    EXPECT_EQ(howItEnded(), 0) << "the first one has gone meanwhile, as one that was killed does";
}

TEST_F(ApplicationTest, TellsHowItEnded) {
    LogRecorder log;
    EXPECT_EQ(Play({}, [] { TheApplication().Quit(); }), 0);
    EXPECT_NE(Play({}, [] { throw Error("no content"); }), 0);
    EXPECT_TRUE(log.Has("no content"));
    for (const char* wrong : {"--fast", "--size", "--frames=3"}) EXPECT_NE(Play({wrong}, [] {}), 0) << wrong;
    WriteFile(script, "at 3\njump 3\n");
    EXPECT_NE(Play({"--input", script.c_str()}, [] {}), 0);
    EXPECT_TRUE(log.Has("script.txt:2: \"jump\""));
}

}
}

#include "common/testpanel/DebugCostomControl.hpp"
#include "debugger/DebuggerSystem.hpp"
#include "debugger/ReporterLog.hpp"
#include "debugger/memory/LivingObjects.hpp"
#include "engine/input/Compass.hpp"
#include "engine/input/LocationService.hpp"
#include "framework/core/GameFrameworkException.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include "support/LogRecorder.hpp"
#include "support/ScriptedHost.hpp"
#include "support/StorageTest.hpp"
#include "support/UIScene.hpp"
#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <thread>

using namespace GameFramework;
using testing::ElementsAre;

namespace {

struct Page : IDebuggerWindow {
    int initialized = 0, ended = 0;
    void Initialize(const Values&) override { ++initialized; }
    void Shutdown() override { ++ended; }
    void OnDraw() override {}
};

std::vector<std::string> done;
void Win(const std::string& input) { done.push_back("win " + input); }
void Fail(const std::string&) { throw Error("a command that fails"); }

struct DebuggerTest : StorageTest, UIScene {
    Ref<DebuggerSystem> debugger = NewObject("Debugger")->Add<DebuggerSystem>();
    DebuggerTest() {
        done.clear();
        RunFrame(0.02);
    }
    ~DebuggerTest() override { MsgDispatcher::SendMessage(GlobalEventType::ExitGame); }
    // On this screen, one unit of the debugger is two pixels.
    void TapFromTop(float x, float y) { Tap({2 * x, 1920 - 2 * y}); }
};

}

TEST(DebuggerWindows, PathsLeadThroughGroups) {
    DebuggerManager manager;
    Own<Page> system = Make<Page>(), second = Make<Page>();
    manager.RegisterDebuggerWindow("Information/System", system);
    manager.RegisterDebuggerWindow("Information/Screen", Make<Page>());
    manager.RegisterDebuggerWindow("Name/", Make<Page>());
    EXPECT_THAT(manager.DebuggerWindowRoot->GetDebuggerWindowNames(), ElementsAre("Information", "Name/"));

    EXPECT_THROW(manager.RegisterDebuggerWindow("Information/System", second), GameFrameworkException);
    EXPECT_THROW(manager.RegisterDebuggerWindow("Information/System/More", second), GameFrameworkException);
    EXPECT_THROW(manager.RegisterDebuggerWindow("", second), GameFrameworkException);
    EXPECT_EQ(second->initialized, 0);
    EXPECT_EQ(system->initialized, 1);

    DebuggerWindowGroup& root = *manager.DebuggerWindowRoot;
    EXPECT_TRUE(root.SelectDebuggerWindow("Name/"));
    EXPECT_FALSE(root.SelectDebuggerWindow("Information/Missing"));
    EXPECT_EQ(root.SelectedIndex(), 0) << "the group stays selected";
    EXPECT_TRUE(root.UnregisterDebuggerWindow("Information/System"));
    EXPECT_FALSE(root.UnregisterDebuggerWindow("Information/System"));
    EXPECT_EQ(system->ended, 1);
}

TEST(DebuggerWindows, ByteSizes) {
    const std::pair<std::int64_t, const char*> cases[] = {
        {-5, "-5 Bytes"},
        {1023, "1023 Bytes"},
        {1024, "1.00 KB"},
        {1536, "1.50 KB"},
        {1 << 20, "1.00 MB"},
        {std::int64_t(1) << 30, "1.00 GB"},
        {std::int64_t(1) << 50, "1.00 PB"},
        {INT64_MAX, "8.00 EB"},
    };
    for (const auto& [count, text] : cases) EXPECT_EQ(ScrollableDebuggerWindowBase::FormatByteSize(count), text);
}

TEST_F(DebuggerTest, TestersPressTheCommandsOfTheRunningGame) {
    DebugCostomControl::AddFunction("fail", &Fail);
    DebugCostomControl::AddFunction("win", &Win);
    DebugCostomControl::AddFunction("win again", &Win);

    EXPECT_FALSE(debugger->ShowFullWindow);
    TapFromTop(60, 240 + 60);
    ASSERT_TRUE(debugger->ShowFullWindow);
    EXPECT_TRUE(debugger->SelectDebuggerWindow("GM"));
    RunFrame(0.02);
    for (float y = 250; y < 500; y += 25) TapFromTop(450, y);
    EXPECT_THAT(done, testing::Each("win 1"));
    EXPECT_FALSE(done.empty());

    // The last tab disappears with the game, but the window stays open.
    MsgDispatcher::SendMessage(GlobalEventType::ExitGame);
    MsgDispatcher::ClearEvent();
    RunFrame(0.02);
    EXPECT_TRUE(debugger->ShowFullWindow);
    EXPECT_FALSE(debugger->GetDebuggerWindow("GM"));
    DebugCostomControl::AddFunction("win", &Win);
    EXPECT_TRUE(debugger->GetDebuggerWindow("GM"));

    TapFromTop(500, 50 + 10 + 25);
    EXPECT_FALSE(debugger->ShowFullWindow) << "the close tab";
}

TEST_F(DebuggerTest, EveryPageCanBeLookedAt) {
    LogRecorder log;
    debugger->ShowFullWindow = true;
    std::function<int(const std::string&, DebuggerWindowGroup&)> look = [&](const std::string& above,
                                                                            DebuggerWindowGroup& group) {
        int pages = 0;
        for (const std::string& name : group.GetDebuggerWindowNames()) {
            std::string path = above + name;
            Own<IDebuggerWindow> window = debugger->GetDebuggerWindow(path);
            if (auto* inner = dynamic_cast<DebuggerWindowGroup*>(window.Get())) {
                pages += look(path + "/", *inner);
                continue;
            }
            ++pages;
            EXPECT_TRUE(debugger->SelectDebuggerWindow(path));
            for (float y = 100; y < 960; y += 200) TapFromTop(400, y);
            debugger->ShowFullWindow = true;
        }
        return pages;
    };
    DebuggerWindowGroup root;
    for (const char* name : {"Information", "Profiler", "Other"})
        root.RegisterDebuggerWindow(name, debugger->GetDebuggerWindow(name));
    EXPECT_EQ(look("", root), 30);
    for (const engine::LogLine& line : log.lines)
        EXPECT_TRUE(line.kind == LogKind::Log || line.kind == LogKind::Warning) << line.text;
}

TEST_F(DebuggerTest, AMessageThatIsReadStaysInItsPlace) {
    ScriptedHost clipboard;
    debugger->ShowFullWindow = true;
    for (int i = 0; i < 60; ++i) Log("message " + std::to_string(i));
    RunFrame(0.02);
    auto copy = [&] {
        TapFromTop(200, 440);
        TapFromTop(380, 132);
        return clipboard.calls.back();
    };
    const std::string read = copy();
    EXPECT_NE(read.find("message"), std::string::npos) << read;
    for (int i = 0; i < 20; ++i) {
        Log("more");
        RunFrame(0.02);
    }
    EXPECT_EQ(copy(), read);
}

TEST_F(DebuggerTest, TheGreatestScaleCanBeUndone) {
    EXPECT_TRUE(debugger->SelectDebuggerWindow("Other/Settings"));
    debugger->ShowFullWindow = true;
    for (const Vec2 size : {Vec2(1080, 1920), Vec2(409, 728)}) { // a phone, a window on a small laptop
        TheScreen().Open(Surface::None, static_cast<int>(size.x), static_cast<int>(size.y));
        debugger->ResetLayout();
        debugger->WindowScale = 4;
        for (float y = 0.35f; y > 0; y -= 0.02f) Tap(size * Vec2(0.55f, y));
        EXPECT_LT(debugger->WindowScale, 4);
    }
}

TEST_F(DebuggerTest, ASmallerScreenStillHasTheIcon) {
    debugger->IconRect.x = debugger->IconRect.y = 430;
    TheScreen().Open(Surface::None, 360, 400);
    RunFrame(0.02);
    EXPECT_LT(debugger->IconRect.x, 360);
    EXPECT_LT(debugger->IconRect.y, 400);
}

TEST_F(DebuggerTest, ButtonsSwitchTheSensors) {
    debugger->ShowFullWindow = true;
    TheCompass().source = [] { return Compass::Heading(); };
    auto press = [&](const char* page, float x) {
        EXPECT_TRUE(debugger->SelectDebuggerWindow(page));
        RunFrame(0.02);
        TapFromTop(x, 310);
    };
    press("Information/Input/Compass", 150);
    EXPECT_TRUE(TheCompass().On());
    press("Information/Input/Compass", 400);
    EXPECT_FALSE(TheCompass().On());
    press("Information/Input/Location", 150);
    EXPECT_EQ(TheLocation().GetStatus(), LocationService::Status::Failed) << "this device has none";
    press("Information/Input/Location", 400);
    EXPECT_EQ(TheLocation().GetStatus(), LocationService::Status::Stopped);
    TheCompass().source = nullptr;
}

TEST(DebuggerMemory, FindsWhatLivesWithItsSize) {
    Ref<Texture> picture = new Texture("Castle", 100, 50);
    auto sizes = [] {
        std::vector<std::int64_t> sizes;
        for (const LivingObject& object : FindAll<Texture>())
            if (object.name == "Castle" && object.type == "Texture") sizes.push_back(object.size);
        return sizes;
    };
    EXPECT_THAT(sizes(), ElementsAre(testing::AllOf(testing::Ge(20000), testing::Le(21000))));
    Destroy(picture);
    RunFrame(0.02);
    EXPECT_TRUE(sizes().empty());
}

TEST(DebuggerLog, CountsEqualMessagesAndStartsAgainWhenFull) {
    ReporterLog log;
    std::vector<std::pair<std::string, bool>> added;
    auto take = [&] {
        log.TakeWaiting(
            {}, [&](ReporterLog::Message& message, bool isNew) { added.emplace_back(*message.condition, isNew); });
    };
    Log("a");
    LogWarning("a");
    std::thread([] { LogError("b"); }).join();
    take();
    EXPECT_THAT(added, ElementsAre(std::pair("a", true), std::pair("a", false), std::pair("b", true)));
    EXPECT_EQ(log.Collapsed().front()->count, 2);
    EXPECT_THAT(std::vector(log.Counts(false), log.Counts(false) + 3), ElementsAre(1, 1, 1));
    EXPECT_THAT(std::vector(log.Counts(true), log.Counts(true) + 3), ElementsAre(1, 0, 1));

    // Of 30 MB that nobody has taken in, the newest lines are kept; then the log is full.
    for (int i = 0; i < 30; ++i) Log(std::to_string(i) + std::string(1 << 20, '.'));
    added.clear();
    take();
    EXPECT_EQ(added.front().first.substr(0, 3), "11.");
    Log(std::string(2 << 20, '.'));
    take();
    take();
    EXPECT_THAT(log.All(), testing::SizeIs(1));
    EXPECT_EQ(*log.All().front().condition, "Memory Usage Reach20 mb So It is Cleared");
}

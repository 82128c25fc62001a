#include "support/FrameworkTest.hpp"
#include "support/LogRecorder.hpp"
#include <gmock/gmock.h>

using testing::ElementsAre;

namespace {
std::vector<std::string> calls;
}

namespace GameFramework::Tests {

template<int priority, char name>
struct Module : GameFrameModule {
    int Priority() const override { return priority; }
    void Init() override { FinishInit(); }
    void Start() override { Note("start"); }
    void Update(float, float) override { Note("update"); }
    void Shutdown() override { Note("shutdown"); }
    void Note(std::string what) { calls.push_back(name + (" " + what)); }
};
using High = Module<90, 'H'>;
using Middle = Module<50, 'M'>;
using Equal = Module<50, 'E'>;
using Low = Module<10, 'L'>;

// Asks for another module during the update, and throws each time.
struct Creator : Module<60, 'C'> {
    void Update(float, float) override {
        GameFrameEntry::GetModule<High>();
        throw Error("a module that fails");
    }
};

struct GameFrameEntryTest : FrameworkTest {
    GameFrameEntryTest() { calls.clear(); }
};

TEST_F(GameFrameEntryTest, DrivesModulesByPriorityAndEndsThemBackwards) {
    int ready = 0;
    GameFrameEntry::Initialize(GameFrameEntry::GetModule<Middle>(), [&] { ++ready; });
    GameFrameEntry::Initialize(GameFrameEntry::GetModule<Low>());
    GameFrameEntry::Initialize(GameFrameEntry::GetModule<High>());
    GameFrameEntry::Initialize(GameFrameEntry::GetModule<Equal>());
    EXPECT_EQ(ready, 1);

    GameFrameEntry::Start();
    EXPECT_THAT(calls, ElementsAre("H start", "M start", "E start", "L start"));
    calls.clear();
    GameFrameEntry::Update(0.1f, 0.1f);
    EXPECT_THAT(calls, ElementsAre("H update", "M update", "E update", "L update"));
    calls.clear();
    GameFrameEntry::Shutdown();
    EXPECT_THAT(calls, ElementsAre("L shutdown", "E shutdown", "M shutdown", "H shutdown"));
    EXPECT_EQ(GameFrameEntry::HaveModule<High>(), nullptr);
}

TEST_F(GameFrameEntryTest, KeepsOneModuleOfAClassAndMakesItAtTheFirstRequest) {
    EXPECT_EQ(GameFrameEntry::HaveModule<Low>(), nullptr);
    Ref<Low> low = &GameFrameEntry::GetModule<Low>();
    EXPECT_EQ(&GameFrameEntry::GetModule<Low>(), low.Get());

    LogRecorder log;
    GameFrameEntry::ShutdownModule<Low>();
    EXPECT_TRUE(log.Has("模块没有初始化，不进行Shutdown操作"));
    EXPECT_THAT(calls, ElementsAre());
    EXPECT_FALSE(low);
}

TEST_F(GameFrameEntryTest, CanGrowAndFailWhileItIsDriven) {
    LogRecorder log;
    GameFrameEntry::GetModule<Creator>();
    GameFrameEntry::GetModule<Low>();
    GameFrameEntry::Start();
    calls.clear();
    GameFrameEntry::Update(0.1f, 0.1f);
    EXPECT_THAT(calls, ElementsAre("L update"));
}

}

namespace Elsewhere {
struct Stranger : GameFramework::Tests::Low {};
}

TEST_F(FrameworkTest, RefusesModulesOfOtherNamespaces) {
    try {
        GameFramework::GameFrameEntry::GetModule<Elsewhere::Stranger>();
        FAIL();
    } catch (const engine::Error& error) {
        EXPECT_STREQ(error.what(), "You must get a Game Framework module, but 'Elsewhere.Stranger' is not.");
    }
}

#include "framework/core/FsmManager.hpp"
#include "framework/core/ProcedureManager.hpp"
#include "support/FrameworkTest.hpp"
#include "support/LogRecorder.hpp"
#include <gmock/gmock.h>

namespace GameFramework {
namespace {

using testing::ElementsAre;

struct Door : Object {
    std::vector<std::string> story;
};

struct DoorState : FsmState<Door> {
    std::string name;
    std::function<void()> onUpdate = [] {};
    explicit DoorState(std::string name) : name(std::move(name)) {}
    void OnEnter(Fsm<Door>& fsm) override {
        fsm.Owner().story.push_back("enter " + name);
        for (int i = 0; i < 2; ++i) Listen("bell", {this, &DoorState::OnBell}); // still heard only once
    }
    void OnBell(const Values&) { Machine().Owner().story.push_back("bell " + name); }
    void OnUpdate(Fsm<Door>& fsm, float, float) override {
        fsm.Owner().story.push_back("update " + name);
        onUpdate();
    }
    void OnLeave(Fsm<Door>& fsm, bool isShutdown) override {
        fsm.Owner().story.push_back((isShutdown ? "end " : "leave ") + name);
    }
};
struct Open : DoorState {
    Open() : DoorState("open") {}
};
struct Closed : DoorState {
    Closed() : DoorState("closed") {}
    void OnUpdate(Fsm<Door>& fsm, float elapse, float realElapse) override {
        DoorState::OnUpdate(fsm, elapse, realElapse);
        ChangeState<Open>(fsm);
    }
};

std::string ErrorOf(const std::function<void()>& action) {
    try {
        action();
    } catch (const GameFrameworkException& error) {
        return error.what();
    }
    return "";
}

struct FsmTest : FrameworkTest {
    Door door;
    FsmManager& manager = GameFrameEntry::GetModule<FsmManager>();
    Fsm<Door>& fsm = manager.CreateFsm<Door>(&door, {Make<Open>(), Make<Closed>()});
};

TEST_F(FsmTest, GoesFromStateToState) {
    fsm.Start<Closed>();
    manager.Update(0.5f, 0.5f);
    EXPECT_EQ(fsm.CurrentStateTime(), 0);
    manager.Update(0.5f, 0.5f);
    EXPECT_EQ(fsm.CurrentStateTime(), 0.5f);
    manager.DestroyFsm<Door>();
    EXPECT_THAT(door.story,
                ElementsAre("enter closed", "update closed", "leave closed", "enter open", "update open", "end open"));
    EXPECT_FALSE(manager.DestroyFsm<Door>());
}

TEST_F(FsmTest, AStateHearsMessagesUntilItIsLeft) {
    fsm.Start<Closed>();
    MsgDispatcher::SendMessage("bell");
    manager.Update(0.5f, 0.5f);
    MsgDispatcher::SendMessage("bell");
    manager.DestroyFsm<Door>();
    EXPECT_FALSE(MsgDispatcher::HasEventListener("bell"));
    EXPECT_THAT(door.story, ElementsAre("enter closed", "bell closed", "update closed", "leave closed", "enter open",
                                        "bell open", "end open"));
}

TEST_F(FsmTest, CanBeDestroyedByItsOwnState) {
    Door other;
    auto& second = manager.CreateFsm<Door>("second", &other, {Make<Open>()});
    second.Start<Open>();
    fsm.Start<Open>();
    fsm.GetState<Open>()->onUpdate = [&] { manager.DestroyFsm<Door>(); };
    manager.Update(0.1f, 0.1f);
    manager.Update(0.1f, 0.1f);
    EXPECT_THAT(door.story, ElementsAre("enter open", "update open", "end open"));
    EXPECT_EQ(manager.Count(), 1);
    EXPECT_GE(other.story.size(), 2);
}

TEST_F(FsmTest, AStateThatFailsHarmsNoOtherMachineAndEndsWithItsOwn) {
    struct Broken : Open {
        void OnUpdate(Fsm<Door>&, float, float) override { throw Error("update"); }
        void OnLeave(Fsm<Door>&, bool) override { throw Error("leave"); }
    };
    LogRecorder log;
    Door other;
    Ref<Fsm<Door>> broken = &manager.CreateFsm<Door>("broken", &other, {Make<Broken>()});
    manager.CreateFsm<Door>("behind", &other, {Make<Open>()}).Start<Open>();
    broken->Start<Broken>();
    manager.Update(0.1f, 0.1f);
    EXPECT_THAT(other.story, ElementsAre("enter open", "enter open", "update open"));
    EXPECT_TRUE(manager.DestroyFsm<Door>("broken"));
    EXPECT_FALSE(broken);
}

TEST_F(FsmTest, TellsWhatIsWrong) {
    std::string name = fsm.FullName();
    EXPECT_EQ(manager.CreateFsm<Door>("lock", &door, {Make<Open>()}).FullName(), name + ".lock");
    struct Locked : DoorState {
        Locked() : DoorState("locked") {}
    };
    EXPECT_EQ(ErrorOf([&] { fsm.FireEvent(nullptr, 1); }), "Current state is invalid.");
    EXPECT_THAT(ErrorOf([&] { fsm.Start<Locked>(); }), testing::StartsWith("FSM '" + name + "' can not start state '"));
    fsm.Start<Open>();
    EXPECT_EQ(ErrorOf([&] { fsm.Start<Open>(); }), "FSM is running, can not start again.");
    EXPECT_EQ(ErrorOf([&] { fsm.GetData(""); }), "Data name is invalid.");
    EXPECT_EQ(ErrorOf([&] { manager.CreateFsm<Door>(&door, {Make<Open>()}); }), "Already exist FSM '" + name + "'.");
    EXPECT_EQ(ErrorOf([&] { manager.CreateFsm<Door>("x", &door, {}); }), "FSM states is invalid.");
    EXPECT_THAT(ErrorOf([&] {
                    manager.CreateFsm<Door>("x", &door, {Make<Open>(), Make<Open>()});
                }),
                testing::EndsWith("' is already exist."));
    EXPECT_EQ(manager.Count(), 2);
}

struct First : ProcedureBase {
    void OnUpdate(ProcedureFsm& fsm, float, float) override;
};
struct Second : ProcedureBase {};
void First::OnUpdate(ProcedureFsm& fsm, float, float) { ChangeState<Second>(fsm); }

TEST_F(FrameworkTest, ProceduresFollowOneAnother) {
    auto& procedures = GameFrameEntry::GetModule<ProcedureManager>();
    EXPECT_EQ(ErrorOf([&] { procedures.StartProcedure<First>(); }), "You must initialize procedure first.");
    procedures.Register({Make<First>(), Make<Second>()});
    EXPECT_FALSE(procedures.CurrentProcedure());

    LogRecorder log;
    procedures.StartProcedure<First>();
    GameFrameEntry::GetModule<FsmManager>().Update(0.1f, 0.1f);
    EXPECT_TRUE(procedures.CurrentProcedure().As<Second>());
    std::vector<std::string> lines;
    for (const LogLine& line : log.lines) lines.push_back(line.text);
    EXPECT_THAT(lines, ElementsAre(testing::StartsWith("<color=#4688BC>[Fsm:]Enter '"),
                                   testing::HasSubstr("First' procedure.</color>"), testing::HasSubstr("]Enter '")));
}

}
}

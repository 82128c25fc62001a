#include "framework/core/GameFrameWorkMono.hpp"
#include "support/FrameworkTest.hpp"
#include <gmock/gmock.h>

namespace GameFramework {
namespace {

using testing::ElementsAre;

// A lower rank can't end the pause of a higher one.
TEST_F(FrameworkTest, PausesOfTheApplicationAndTheGame) {
    std::vector<std::string> told;
    auto hear = [&](const Values& args) {
        std::string line;
        for (const Value& arg : args) line += arg.ToText() + " ";
        told.push_back(line);
    };
    MsgDispatcher::AddEventListener("GF_GameFocus", hear);
    MsgDispatcher::AddEventListener("GF_NewGamePause", hear);
    auto since = [&] { return std::exchange(told, {}); };
    auto focus = [](bool on) { TheWorld().Notify([=](Component& each) { each.OnFocus(on); }); };
    Ref<GameFrameWorkMono> mono = GameFrameWorkMono::Instance();

    focus(false);
    EXPECT_THAT(since(), ElementsAre()) << "not before the start";
    GameFrameWorkMono::Init();

    focus(false);
    focus(false);
    focus(true);
    EXPECT_THAT(since(), ElementsAre("False ", "True AppFocus ", "True ", "False AppFocus "));

    mono->SetPause(true, PauseSource::ActiveTriggerPause);
    focus(false);
    focus(true);
    EXPECT_THAT(since(), ElementsAre("True ActiveTriggerPause ", "False ", "True "));
    mono->SetPause(false, PauseSource::ActiveTriggerPause);
    EXPECT_THAT(since(), ElementsAre("False ActiveTriggerPause "));

    mono->SetPause(true, PauseSource::AppFocus);
    mono->OnPause(true);
    focus(true);
    EXPECT_EQ(mono->pauseState, PauseState::Pause) << "the application is still in the background";
    mono->SetPause(false, PauseSource::ActiveTriggerPause);
    EXPECT_EQ(mono->pauseState, PauseState::Normal);
}

}
}

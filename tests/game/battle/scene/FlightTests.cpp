#include "engine/scene/World.hpp"
#include "engine/ui/Text.hpp"
#include "game/base/goods/EffectControl.hpp"
#include "game/base/goods/GoodsType.hpp"
#include "game/battle/field/PlayedLevelTest.hpp"

namespace Proj_vekt {
namespace {

using engine::Text;

struct FlightTest : PlayedLevelTest {};

// Callers that wait for the gold continue, even if its counter disappears before the last icon has started.
TEST_F(FlightTest, EndsOnceWhateverHappensToTheCounter) {
    GameModule::LocalData()->goldNum() = 410; // the player already has the 400
    for (double seconds : {0.0, 0.06, 0.3, 3.0}) {
        const Ref<engine::SceneObject> counter = engine::NewObject("counter", GameModule::UI()._GetUINode("UIMessage"));
        counter->Add<Text>()->SetText("410");
        int ended = 0;
        EffectControl::I().NewFlyTool(ToolType::Gold, counter->Get<Text>(), 400, nullptr, {}, false,
                                      [&ended] { ++ended; });
        EXPECT_EQ(counter->Get<Text>()->GetText(), "10") << "it counts on from there";
        Run(seconds);
        if (seconds == 3) EXPECT_EQ(counter->Get<Text>()->GetText(), "410");
        engine::Destroy(counter);
        Run(2);
        EXPECT_EQ(ended, 1) << seconds;
    }
}

// The first frame after a video is as long as the video, and the reward comes in that frame.
TEST_F(FlightTest, IsSeenAfterAVideo) {
    const Ref<engine::SceneObject> counter = engine::NewObject("counter", GameModule::UI()._GetUINode("UIMessage"));
    bool ended = false;
    engine::Post([&] {
        EffectControl::I().NewFlyTool(ToolType::Gold, counter->Add<Text>(), 400, nullptr, {}, false,
                                      [&ended] { ended = true; });
    });
    engine::RunFrame(30);
    Run(0.5);
    EXPECT_FALSE(ended);
    Run(1);
    EXPECT_TRUE(ended);
}

TEST_F(FlightTest, EndsAtOnceWhenNothingFlies) {
    EffectControl& effects = EffectControl::I();
    effects.GoldText = {};
    int ended = 0;
    const Action end = [&ended] { ++ended; };
    const Token failing = MsgDispatcher::AddEventListener("ToolChange", [](const Values&) { throw Error("a screen"); });
    effects.FlyGoods(static_cast<int>(ToolType::Gold), 5, nullptr, {}, end);
    effects.FlyGoods(static_cast<int>(ToolType::Ice), 5, nullptr, {}, end);
    EXPECT_EQ(ended, 2);
    effects.PlaySequenceEffect({1001, 2001, 1001}, {1, 1, 1}, end, [](int) { return Vec3(); });
    EXPECT_EQ(ended, 3);
    MsgDispatcher::RemoveEventListener("ToolChange", failing);
}

}
}

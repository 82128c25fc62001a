#include "engine/app/Frame.hpp"
#include "engine/scene/World.hpp"
#include "framework/core/RedDotItemBase.hpp"
#include "framework/core/RedDotModule.hpp"
#include "framework/storage/AppSetting.hpp"
#include "support/FrameworkTest.hpp"
#include "support/LogRecorder.hpp"
#include <gmock/gmock.h>

namespace GameFramework {
namespace {

using testing::ElementsAre;

bool mail = false, gift = false;

struct MailTrigger : RedDotTriggerBase {
    static constexpr RedDotTrigger Mark{"Dots", 1};
    bool ShowRedDot(const RedDotArgsBase*) override { return mail; }
};
struct OldGiftTrigger : RedDotTriggerBase {
    static constexpr RedDotTrigger Mark{"Dots", 2};
};
struct GiftTrigger : RedDotTriggerBase {
    static constexpr RedDotTrigger Mark{"Dots", 2};
    bool ShowRedDot(const RedDotArgsBase*) override { return gift; }
};
struct OtherGamesTrigger : RedDotTriggerBase {
    static constexpr RedDotTrigger Mark{"Other", 3};
    bool ShowRedDot(const RedDotArgsBase*) override { return true; }
};

std::vector<bool> shown;

struct Badge : RedDotItemBase {
    void SaveRedDotTyoes() override { redDotTypes = {1, 2, 3}; }
    void RefreshRedDot(bool show) override { shown.push_back(show); }
    BOOST_DESCRIBE_CLASS(Badge, (RedDotItemBase), (), (), ())
};

TEST_F(FrameworkTest, RedDotsFollowTheirTriggers) {
    GameClasses<RedDotTriggerBase, RedDotTrigger>::Add<MailTrigger, OldGiftTrigger, GiftTrigger, OtherGamesTrigger>();
    AppSetting::SetReruRizaName("Dots");
    LogRecorder log;
    Ref<SceneObject> button = NewObject("Button");
    button->Add<Badge>();
    EXPECT_TRUE(log.Has("有红点类型【2】有重复的触发器"));

    auto& module = GameFrameEntry::GetModule<RedDotModule>();
    gift = true;
    RunFrame(0.01);
    EXPECT_THAT(shown, ElementsAre(true)) << "on its first frame";
    module.NotifyAll(1);
    mail = true;
    module.NotifyAll(1);
    gift = mail = false;
    module.NotifyAll(4);
    module.NotifyAll(2);
    EXPECT_THAT(shown, ElementsAre(true, false)) << "only when it changes";

    DestroyNow(button);
    mail = true;
    module.NotifyAll(1);
    EXPECT_EQ(shown.size(), 2);
}

}
}

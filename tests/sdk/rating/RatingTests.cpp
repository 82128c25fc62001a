#include "engine/app/Components.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Canvas.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Components.hpp"
#include "framework/ui/GameFrameWorkLang.hpp"
#include "framework/ui/LangModule.hpp"
#include "framework/ui/UIModule.hpp"
#include "sdk/user/AppUserManager.hpp"
#include "support/LogRecorder.hpp"
#include "support/SdkTest.hpp"

namespace GameFramework {
namespace {

struct RatingTest : SdkTest {
    int closed = 0;

    RatingTest() {
        host.answers["getNetworkingStateStatic"] = 1;
        host.answers["isShowEvaluate"] = true;
        host.answers["getDurationTimeStatic"] = 299;
        GlobalData::IsShowEvaluate = GlobalData::ShowEvaluateUICount = 0;
        GlobalData::LastShowEvaluateUIDay = -1;
        RegisterEngineClasses();
        RegisterFrameworkClasses();
        OpenCanvas();
    }
    static void OpenCanvas() {
        OpenResources("build/content/streaming/resources");
        UIModule& ui = GameFrameEntry::GetModule<UIModule>();
        ui.canvas = NewObject("Canvas");
        ui.canvas->Add<Canvas>();
    }
    void SetOnline(const char* value) { host.answers["getOnlineConfigParams"] = std::string(value); }
    // Asks on the next day.
    bool Ask() {
        host.answers["getDaysByFirstLaunch"] = GlobalData::Day + 1;
        return AppUserManager::Instance()->ShowEvaluate_M([this] { ++closed; });
    }
    static Ref<SceneObject> Part(const char* name) {
        return GameFrameEntry::GetModule<UIModule>().canvas->FindBelow(name);
    }
    static void Tap(const char* name) { Part(name)->Get<Button>()->Click(); }
    static bool IsShown(const char* name) { return Part(name)->ActiveInTree(); }
};

TEST_F(RatingTest, AsksAtAGoodMomentOnly) {
    struct {
        const char* reason;
        std::function<void()> set;
    } const cases[] = {
        {"显示评价失败----网络未打开", [&] { host.answers["getNetworkingStateStatic"] = 0; }},
        {"显示评价失败----已经弹出了评价", [] { GlobalData::IsShowEvaluate = 1; }},
        {"显示评价失败----今天已经弹出了评价了", [] { GlobalData::LastShowEvaluateUIDay = 4; }},
        {"显示评价失败----评价开关被关闭", [&] { host.answers["isShowEvaluate"] = false; }},
        {"显示评价失败----pingjia2020在线参数为0", [&] { SetOnline("0"); }},
        {"显示评价失败----开了审核", [&] { host.answers["getDesignModeStatic"] = 1; }},
        {"显示评价失败----时长还未达到", [] { AppUserManager::Instance()->SetFirstEvaluateTimes(300); }},
        {"显示激励评价失败----该用户是自然量用户", [&] { SetOnline("3.4"); }},
        {"显示激励评价失败----激励评价流程未赋值，请调用:SetDriveEvaluateProcedure",
         [&] {
             SetOnline("3.5");
             host.answers["getOrganicInstallStatic"] = 1;
         }},
        {"使用2.5评价",
         [&] {
             SetOnline("3.5");
             host.answers["getOrganicInstallStatic"] = -1;
         }},
        {"是否显示评价[True]", [] {}},
    };
    host.answers["getDaysByFirstLaunch"] = 4;
    auto goodAnswers = host.answers;
    for (const auto& [reason, set] : cases) {
        host.answers = goodAnswers;
        GlobalData::IsShowEvaluate = 0;
        GlobalData::LastShowEvaluateUIDay = 3;
        UserDataPrefs::OnSave();
        StartProgram();
        set();
        LogRecorder log;
        bool refused = std::string_view(reason).find("失败") != std::string_view::npos;
        EXPECT_EQ(AppUserManager::Instance()->IsCanShowEvaluate(), !refused) << reason;
        EXPECT_TRUE(log.Has(reason)) << reason;
    }
}

TEST_F(RatingTest, LeadsFiveStarsToTheStore) {
    ASSERT_TRUE(Ask());
    EXPECT_FALSE(AppUserManager::Instance()->ShowEvaluate_M()); // once a day
    EXPECT_TRUE(IsShown("New") && IsShown("NewBtnNext") && !IsShown("NewBtnTrue"));
    Tap("5");
    EXPECT_EQ(host.Count("showEvaluate"), 1u);
    EXPECT_EQ(closed, 1);
    EXPECT_FALSE(IsShown("New"));
    EXPECT_FALSE(Ask());
}

// This also works in the third and last request.
TEST_F(RatingTest, AsksThreeTimesAndThenForMore) {
    for (int opening = 1; opening <= 3; ++opening) {
        EXPECT_EQ(GlobalData::IsShowEvaluate, 0);
        ASSERT_TRUE(Ask());
        EXPECT_EQ(GlobalData::ShowEvaluateUICount, opening);
        if (opening < 3) Tap("NewBtnNext");
    }
    EXPECT_EQ(GlobalData::IsShowEvaluate, 1);
    Tap("4");
    Tap("2");
    int full = 0;
    for (Ref<Image> star : Part("Choise")->GetAllInTree<Image>()) full += star->Active();
    EXPECT_EQ(full, 4);
    EXPECT_TRUE(IsShown("NewBtnTrue") && IsShown("NewBtnFasle") && !IsShown("NewBtnNext"));
    Tap("NewBtnTrue");
    EXPECT_EQ(host.Count("showFeedback"), 1u);
    EXPECT_EQ(host.Count("showEvaluate"), 0u);
    EXPECT_EQ(closed, 3);
}

TEST_F(RatingTest, SpeaksTheLanguageOfTheDay) {
    for (auto language : {ELangType::EN, ELangType::Fr}) {
        LangModule::LangTypeStatic = language;
        ASSERT_TRUE(Ask());
        EXPECT_EQ(Part("New_title")->Get<Text>()->GetText(), GameFrameWorkLang::Get("EvaluateUI.Title", language));
        Tap("NewBtnNext");
    }
    LangModule::LangTypeStatic = ELangType::EN;
}

TEST_F(RatingTest, HasTheFormThatTheOnlineValueNames) {
    struct {
        const char *online, *form, *button, *call;
        int finished;
    } const cases[] = {
        {"1", "Old", "btnWait", "", 0},
        {"1", "Old", "btnUnLike", "showFeedback", 1},
        {"1", "Old", "btnGoEvaluate", "showEvaluate", 1},
        {"2.51", "XunWenpingjia", "btnXwNo", "", 0},
        {"2.51", "XunWenpingjia", "btnXwGoEvaluate", "showEvaluate", 1},
        {"2.1", "New", "1", "showEvaluate", 1},
        {"2.4", "New", "4", "showEvaluate", 1},
    };
    for (const auto& [online, form, button, call, finished] : cases) {
        GlobalData::IsShowEvaluate = GlobalData::ShowEvaluateUICount = 0;
        UserDataPrefs::OnSave();
        StartProgram();
        OpenCanvas();
        SetOnline(online);
        ASSERT_TRUE(Ask()) << online;
        for (const char* each : {"Old", "New", "XunWenpingjia"}) EXPECT_EQ(IsShown(each), each == std::string(form));
        host.calls.clear();
        Tap(button);
        EXPECT_EQ(host.Count(call), std::string_view(call).empty() ? 0u : 1u) << button;
        EXPECT_EQ(GlobalData::IsShowEvaluate, finished) << button;
        EXPECT_FALSE(IsShown(form));
    }
}

TEST_F(RatingTest, RewardsManyStarsInTheGamesOwnFlow) {
    struct Flow : IDriveEvaluateProcedure {
        std::string calls;
        void OpenDirveEvaluateUI() override { calls += "open "; }
        void SendReward() override { calls += "reward "; }
        void CloseDirveEvaluateUI() override { calls += "close "; }
    } generous, strict;
    host.answers["getOrganicInstallStatic"] = 1;
    SetOnline("3.4");
    Ref<AppUserManager> user = AppUserManager::Instance();
    user->SetDriveEvaluateProcedure(&generous);
    EXPECT_TRUE(user->IsCanShowEvaluate());
    user->DriveEvaluateUserChoise(4);
    user->DriveEvaluateUserChoise(5);
    Run(4.9);
    EXPECT_EQ(generous.calls, "open close ");
    Run(0.2);
    EXPECT_EQ(generous.calls, "open close reward ");
    EXPECT_EQ(host.Count("showEvaluate"), 1u);

    strict.StartFlow("3.5");
    strict.OnUserChoice(4);
    Run(6);
    EXPECT_EQ(strict.calls, "open close ");
    EXPECT_FALSE(Ask());
}

}
}

#include "engine/render/Screen.hpp"
#include "engine/time/Clock.hpp"
#include "engine/ui/EventSystem.hpp"
#include "engine/ui/Text.hpp"
#include "framework/core/GameFrameEntry.hpp"
#include "framework/core/GameFrameWorkMono.hpp"
#include "framework/ui/UIModule.hpp"
#include "framework/ui/UIOutlet.hpp"
#include "sdk/ads/AdsManager.hpp"
#include "sdk/ads/VideoBtnManager.hpp"
#include "support/LogRecorder.hpp"
#include "support/SdkTest.hpp"
#include "support/UIScene.hpp"

namespace GameFramework {
namespace {

struct AdsTest : SdkTest {
    Ref<AdsManager> ads = AdsManager::Instance();
    std::vector<std::string> rewards;

    AdsTest() {
        CashDataUtility::SDKCashData().RemoveAdsState = 0;
        Run(5, 0.5); // the game has run for a while
    }
    void Ask(VideFlag flag) {
        ads->ShowVide(
            flag, [this](const std::string& flag, bool watched) { rewards.push_back(flag + (watched ? "+" : "-")); });
    }
    static std::string Result(const char* flag, const char* result) {
        return R"({"videoFlag":")" + std::string(flag) + R"(","result":")" + result + "\"}";
    }
};

TEST_F(AdsTest, PaysAWatchedVideoOnceWhoeverFails) {
    int counted = 0;
    MsgDispatcher::AddEventListener(GlobalEventType::AdsPlayCallBack, [&](const Values&) {
        ++counted;
        throw Error("a screen failed");
    });
    Ask(VideFlag::Flag2);
    Run(0.3);
    EXPECT_EQ(host.Count("showVideoStatic(1)"), 1u);
    EXPECT_TRUE(GlobalData::IsLookVideo);
    host.Answer("afterVideo", Result("1", "0"));
    host.Answer("afterVideo", Result("1", "0"));
    EXPECT_FALSE(GlobalData::IsLookVideo);
    EXPECT_EQ(rewards, std::vector<std::string>{"1+"});
    EXPECT_EQ(counted, 1) << "tasks count videos, too";

    // The answer comes a second time while the next video has only been requested.
    Run(5, 0.1);
    Ask(VideFlag::Flag1);
    host.Answer("afterVideo", Result("1", "0"));
    EXPECT_EQ(rewards.size(), 1u);
    Run(0.3);
    host.Answer("afterVideo", Result("0", "2"));
    EXPECT_EQ(rewards.back(), "0-");

    for (const char* answer : {"", "[]", "{}", R"({"result":null})"}) {
        Run(5, 0.1);
        Ask(VideFlag::Flag1);
        Run(0.3);
        host.Answer("afterVideo", answer);
        EXPECT_EQ(rewards.back(), "-");
    }
}

TEST_F(AdsTest, GivesTheAnswerToTheLastRequest) {
    Ask(VideFlag::Flag1);
    Run(1);
    std::string second;
    ads->ShowVide(VideFlag::Flag3, [&](const std::string& flag, bool) { second = flag; });
    Run(1);
    EXPECT_EQ(host.Count("showVideoStatic(0)") + host.Count("showVideoStatic(2)"), 1u);
    host.Answer("afterVideo", Result("0", "0"));
    EXPECT_EQ(second, "0");
    EXPECT_TRUE(rewards.empty());
}

TEST_F(AdsTest, NeedsNoVideoInAVersionPackage) {
    AppSetting::IsVersionPackage = true;
    for (int i = 0; i < 2; ++i) {
        Ask(VideFlag::Flag2);
        Run(0.3);
    }
    EXPECT_EQ(rewards, (std::vector<std::string>{"1+", "1+"}));
    EXPECT_TRUE(ads->isVideoReady());
}

// A second tap used to take the reward early, so that the video was watched for nothing. So was one for a battle that
// had ended meanwhile.
TEST_F(AdsTest, RestsUntilTheVideoIsThere) {
    Ref<EventSystem> touches = NewObject("Events")->Add<EventSystem>();
    Run(0.02);
    for (bool isAnswered : {true, false}) {
        Ask(VideFlag::Flag1);
        Run(0.3);
        EXPECT_FALSE(touches->Active());
        EXPECT_EQ(engine::Time().Scale(), 0);
        if (isAnswered) {
            host.Answer("afterVideo", Result("0", "0"));
        } else {
            Run(2);
            EXPECT_FALSE(touches->Active()) << "a slow phone takes a while";
            Run(1);
        }
        EXPECT_TRUE(touches->Active());
        EXPECT_EQ(engine::Time().Scale(), 1);
        Run(5, 0.1);
    }
    host.replies["showVideoStatic"] = [](auto&) { throw Error("the host failed"); };
    Ask(VideFlag::Flag1);
    Run(0.3);
    EXPECT_TRUE(touches->Active());
}

TEST_F(AdsTest, WaitsAMinuteForAHostThatIsSilentAndPaysLater) {
    Ask(VideFlag::Flag1);
    Run(30, 0.1);
    EXPECT_TRUE(ads->IsVideoOpen());
    Run(40, 0.1);
    EXPECT_FALSE(ads->IsVideoOpen());
    host.Answer("afterVideo", Result("0", "0"));
    EXPECT_EQ(rewards, std::vector<std::string>{"0+"});
}

TEST_F(AdsTest, StandsStillUntilTheInterstitialIsThere) {
    Ref<EventSystem> touches = NewObject("Events")->Add<EventSystem>();
    Run(0.02);
    auto pauses = [&](double scaleAfter) {
        ads->ShowInterst(true);
        EXPECT_EQ(engine::Time().Scale(), 0);
        EXPECT_FALSE(touches->Active());
        Run(0.6);
        EXPECT_EQ(engine::Time().Scale(), scaleAfter);
        EXPECT_TRUE(touches->Active());
    };
    pauses(1);
    auto service = GameFrameWorkMono::Instance();
    service->SetPause(true, PauseSource::ActiveTriggerPause);
    pauses(0);
    service->SetPause(false, PauseSource::ActiveTriggerPause);
    pauses(1);

    bool shown = false, closed = false;
    ads->InterstPlayCallBack.Add([&](bool opened) { shown = opened; });
    ads->InterstCloseCallBack.Add([&] { closed = true; });
    host.Answer("showInterstitialResult", R"({"result":"1"})");
    host.Answer("showInterstitialClose");
    EXPECT_TRUE(shown && closed);
}

TEST_F(AdsTest, ShowsNoInterstitialTooEarly) {
    ads->SetFirstInterstTimes(120);
    host.answers["getDurationTimeStatic"] = 60;
    ads->ShowInterst(true);
    EXPECT_EQ(host.Count("showInterstitialStatic(SDKTest)"), 0u);
    host.answers["getDurationTimeStatic"] = 120;
    ads->ShowInterst(false);
    EXPECT_EQ(host.Count("showInterstitialStatic(SDKTest)"), 1u);
}

TEST_F(AdsTest, ShowsOnlyVideosToWhoBoughtTheAdvertsAway) {
    ads->SetRemoveAds_M();
    EXPECT_EQ(host.Count("setRemoveAdsStatic"), 1u);
    StartProgram();
    ads = AdsManager::Instance();
    EXPECT_TRUE(ads->IsOpenRemoveAds_Override());
    ads->ShowBanner(1, true);
    ads->ShowInterst(true);
    EXPECT_EQ(engine::Time().Scale(), 1);
    EXPECT_EQ(host.Count("showBannerStatic(1,True)"), 0u);
    Ask(VideFlag::Flag1);
    Run(0.3);
    EXPECT_EQ(host.Count("showVideoStatic(0)"), 1u);

    // The purchase counts only for this game.
    AppSetting::SetReruRizaName("OtherGame");
    EXPECT_FALSE(ads->IsOpenRemoveAds_Override());
    AppSetting::SetReruRizaName("TestGame");
    ads->SetRestoreAdsStatic_Override();
    EXPECT_FALSE(ads->IsOpenRemoveAds_Override());
}

TEST_F(AdsTest, LeavesNothingBehindWhileTheSdkIsIgnored) {
    AppSetting::IsIgnoreSDK = true;
    ads->ShowInterst(true);
    ads->ShowInterstNew("end", true);
    EXPECT_EQ(engine::Time().Scale(), 1);
    Ask(VideFlag::Flag1);
    Run(1);
    EXPECT_FALSE(GlobalData::IsLookVideo);
    EXPECT_TRUE(rewards.empty());
    EXPECT_FALSE(ads->isVideoReady() || ads->IsCanShowVideo() || ads->IsCanShowInters());
    EXPECT_EQ(ads->GetBannerSizeScale(0), 0);
    EXPECT_EQ(Host().GetGoogleAssetPath("x"), "");
    EXPECT_TRUE(host.calls.empty());
}

// A frame for feed ads, 200 x 100, in both forms.
struct FeedAdTest : AdsTest {
    Ref<SceneObject> frame = UIScene::Box("Frame", nullptr, {0, 0, 200, 100});
    Ref<SceneObject> picture = UIScene::Box("PictureRect", frame, {0, 40, 200, 60});
    Ref<SceneObject> footer = UIScene::Box("FooterRect", frame, {0, 0, 200, 40});
    Ref<SceneObject> text = UIScene::Box("Text", picture, {0, 0, 10, 10});

    FeedAdTest() {
        TheScreen().Open(Surface::None, 1080, 1920);
        for (auto& node : {picture, footer}) node->Add<Image>();
        text->Add<Text>();
        GameFrameEntry::GetModule<UIModule>().UICamera = NewObject("Camera")->Add<Camera>();
        host.answers["showAdsStatic"] = 5;
    }
    void AddOutlets() {
        auto& outlets = frame->Add<UIOutlet>()->OutletInfos;
        for (auto& node : {picture, footer}) outlets.push_back({node->Name(), "", node});
        for (const char* name : {"PictureMask", "SnowflakeImg", "afterAd"})
            outlets.push_back({name, "", NewObject(name, frame)});
    }
};

TEST_F(FeedAdTest, ShowTheGamesPictureOrTheAdvert) {
    struct {
        int status;
        bool picture, mask, footer, text;
    } cases[] = {{0, true, false, false, false},
                 {1, false, true, false, false},
                 {2, false, true, true, false},
                 {3, true, false, true, true}};
    for (auto& expected : cases) {
        host.answers["getAdsStatusStatic"] = expected.status;
        EXPECT_EQ(ads->ShowInformationFlow(frame), expected.status == 0 ? -1 : 5);
        EXPECT_EQ(picture->Get<Image>()->Enabled(), expected.picture);
        EXPECT_EQ(picture->Find("PictureMask")->ActiveSelf(), expected.mask);
        EXPECT_EQ(footer->Get<Image>()->Enabled(), expected.footer);
        EXPECT_EQ(text->Get<Text>()->GetColor().a, expected.text ? 1 : 0);
    }
    ads->RemoveInformationFlow(-1);
    ads->RemoveInformationFlow(77);
    ads->RemoveInformationFlow(77);
    EXPECT_EQ(host.Count("removeAdsWidgetStatic(5)"), 1u);
}

TEST_F(FeedAdTest, ComeBackAsTheyWereOnAScreenOfAnotherSize) {
    AddOutlets();
    host.Answer("notifyScreenSizeChanged", "");
    host.answers["getAdsStatusStatic"] = 2;
    EXPECT_EQ(ads->ShowInformationFlowNew(frame, 7), 5);
    EXPECT_FALSE(picture->ActiveSelf());
    host.calls.clear();
    host.Answer("notifyScreenSizeChanged", "");
    Run(0.3);
    EXPECT_EQ(host.Count("removeAdsWidgetStatic(5)"), 1u);
    EXPECT_EQ(host.Count("getAdsStatusStatic(7,99)"), 1u);
    host.Answer("requestGameOverBigAdsCallback", R"({"result":"3"})");
    EXPECT_TRUE(picture->ActiveSelf());
    EXPECT_FALSE(footer->ActiveSelf());
}

TEST_F(FeedAdTest, AreMeasuredFromTheTop) {
    EXPECT_EQ(AdsManager::CalculationPlatformRect({Vec2{10, 500}, {10, 400}, {210, 500}, {210, 400}}),
              (std::vector{10, 1420, 200, 100}));
}

TEST_F(AdsTest, ReadsTheRowsOfVideoButtonsAnewForEachGame) {
    LogRecorder log;
    EXPECT_FALSE(VideoBtnManager::GetVideoBtnData(1));
    EXPECT_TRUE(log.Has("videoBtn:配置文件AB资源为null"));
    VideoBtnManager::SetVideoBtnData({{1, {.id = 1, .videFlag = VideFlag::Flag3}}});
    EXPECT_EQ(VideoBtnManager::GetVideoBtnData(1)->videFlag, VideFlag::Flag3);
    EXPECT_FALSE(VideoBtnManager::GetVideoBtnData(2));
    EXPECT_TRUE(log.Has("未找到视频按钮数据===[2]"));
}

}
}

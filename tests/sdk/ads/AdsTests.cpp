#include "engine/render/Screen.hpp"
#include "engine/time/Clock.hpp"
#include "engine/ui/EventSystem.hpp"
#include "framework/core/GameFrameWorkMono.hpp"
#include "sdk/ads/AdsManager.hpp"
#include "support/SdkTest.hpp"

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

TEST_F(AdsTest, PaysAWatchedVideoOnce) {
    Ask(VideFlag::Flag2);
    Run(0.3);
    EXPECT_EQ(host.Count("showVideoStatic(1)"), 1u);
    EXPECT_TRUE(GlobalData::IsLookVideo);
    host.Answer("afterVideo", Result("1", "0"));
    host.Answer("afterVideo", Result("1", "0"));
    EXPECT_FALSE(GlobalData::IsLookVideo);
    EXPECT_EQ(rewards, std::vector<std::string>{"1+"});

    // The doubled answer comes while the next video is only asked for.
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

    // It belongs to this game only.
    AppSetting::SetReruRizaName("OtherGame");
    EXPECT_FALSE(ads->IsOpenRemoveAds_Override());
    AppSetting::SetReruRizaName("TestGame");
    ads->SetRestoreAdsStatic_Override();
    EXPECT_FALSE(ads->IsOpenRemoveAds_Override());
}

TEST_F(AdsTest, LeavesNothingBehindWhileTheSdkIsIgnored) {
    AppSetting::IsIgnoreSDK = true;
    Ask(VideFlag::Flag1);
    ads->ShowInterst(true);
    ads->ShowInterstNew("end", true);
    EXPECT_EQ(engine::Time().Scale(), 1);
    Run(1);
    EXPECT_FALSE(GlobalData::IsLookVideo);
    EXPECT_TRUE(rewards.empty());
    EXPECT_FALSE(ads->isVideoReady() || ads->IsCanShowVideo() || ads->IsCanShowInters());
    EXPECT_EQ(ads->GetBannerSizeScale(0), 0);
    EXPECT_EQ(Host().GetGoogleAssetPath("x"), "");
    EXPECT_TRUE(host.calls.empty());
}

TEST_F(AdsTest, MeasuresFeedAdsFromTheTop) {
    TheScreen().Open(Surface::None, 1080, 1920);
    EXPECT_EQ(AdsManager::CalculationPlatformRect({Vec2{10, 500}, {10, 400}, {210, 500}, {210, 400}}),
              (std::vector{10, 1420, 200, 100}));
}

}
}

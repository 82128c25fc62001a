#include "common/ads/KZQVideoBtn.hpp"
#include "common/ads/ModelVideoBtn.hpp"
#include "common/ads/UIVideoBtn.hpp"
#include "engine/time/Clock.hpp"
#include "support/SdkTest.hpp"

using namespace GameFramework;

namespace {

enum Row { Always = 1, OnDemand, Missing };

struct VideoButtonTest : SdkTest {
    std::string heard; // c, C: pressed without or with a video; w, W: the video was closed early or watched

    VideoButtonTest() {
        VideoBtnManager::SetVideoBtnData(
            {{Always, {.id = Always, .showType = BtnShowType::MultipleShow, .AudioId = -1, .ReportLable = "Wheel"}},
             {OnDemand, {.id = OnDemand, .AudioId = -1}}});
        host.answers["isShowVideoStatic"] = host.answers["isVideoReadyStatic"] = true;
        // Each test restarts the clock, but not the wait for the next video.
        static int tests = 0;
        Run(40 * ++tests, 0.1);
    }
    ~VideoButtonTest() override { VideoBtnManager::Reset(); }

    template<class Kind>
    Ref<Kind> Show(int row) {
        Ref<SceneObject> node = NewObject("button");
        node->SetActive(false);
        Ref<Kind> button = node->Add<Kind>();
        button->videoID = row;
        button->AddVideoBtnEvent([this](bool ready) { heard += ready ? "C" : "c"; });
        button->AddVideoPlayCallBack([this](bool watched) { heard += watched ? "W" : "w"; });
        node->SetActive(true);
        Run(0.1);
        return button;
    }
    static void Tap(Ref<Button> button) {
        PointerEvent event;
        button->OnPointerClick(event);
    }
    void EndVideo(bool watched) {
        Run(0.3);
        host.Answer("afterVideo", watched ? R"({"videoFlag":"0","result":"0"})" : R"({"videoFlag":"0","result":"2"})");
    }
    std::size_t Told(std::string_view event) const {
        return std::ranges::count_if(host.calls,
                                     [&](const std::string& call) { return call.find(event) != std::string::npos; });
    }
};

TEST_F(VideoButtonTest, OneVideoForOneTap) {
    Ref<UIVideoBtn> button = Show<UIVideoBtn>(Always), other = Show<UIVideoBtn>(Always);
    EXPECT_EQ(button->State(), BtnState::Active);
    Tap(button);
    Tap(button);
    Tap(other);
    EndVideo(true);
    EXPECT_EQ(heard, "CW");
    EXPECT_EQ(host.Count("showVideoStatic(0)"), 1u);
    EXPECT_EQ(Told("video_success"), 1u);
    Run(5);
    Tap(other);
    EndVideo(false);
    EXPECT_EQ(heard, "CWCw");
    EXPECT_EQ(Told("video_fail"), 1u);
}

// A phone may run the program again in the same process: the clock starts over.
TEST_F(VideoButtonTest, TheNextRunDoesNotWaitForAVideoOfTheLastOne) {
    Tap(Show<UIVideoBtn>(Always));
    EndVideo(true);
    Time().Reset();
    Tap(Show<UIVideoBtn>(Always));
    EXPECT_EQ(heard, "CWC");
}

TEST_F(VideoButtonTest, ItsScreenMayCloseDuringTheVideo) {
    Ref<UIVideoBtn> button = Show<UIVideoBtn>(Always);
    Tap(button);
    Run(0.3);
    Destroy(&button->Node());
    EndVideo(true);
    EXPECT_EQ(heard, "C");
    EXPECT_EQ(Told("video_success"), 1u);
}

TEST_F(VideoButtonTest, ShowsWhetherThereIsAVideo) {
    EXPECT_FALSE(Show<UIVideoBtn>(Missing)->Active());
    Ref<UIVideoBtn> onDemand = Show<UIVideoBtn>(OnDemand);
    EXPECT_FALSE(onDemand->Active());
    EXPECT_TRUE(onDemand->CheckCanShowVideo());
    EXPECT_TRUE(onDemand->Active());
    host.answers["isVideoReadyStatic"] = false;
    EXPECT_FALSE(onDemand->CheckCanShowVideo());
    EXPECT_FALSE(onDemand->Active());

    Ref<UIVideoBtn> button = Show<UIVideoBtn>(Always);
    EXPECT_EQ(button->State(), BtnState::ActiveNotClick);
    Tap(button);
    EXPECT_EQ(heard, "c");
    button->ResetVideoBtnData(Missing);
    EXPECT_FALSE(button->Active());
}

TEST_F(VideoButtonTest, ThingsInTheSceneFollowTheHost) {
    Ref<ModelVideoBtn> chest = Show<ModelVideoBtn>(Always);
    host.Answer("setVideoButtonStatus", R"({"status":1})");
    chest->ClickVideoBtn();
    host.Answer("setVideoButtonStatus", R"({"status":2})");
    Run(1);
    chest->ClickVideoBtn();
    EndVideo(true);
    EXPECT_EQ(heard, "cCW");
}

}

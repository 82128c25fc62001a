#include "engine/data/Saves.hpp"
#include "engine/render/Screen.hpp"
#include "engine/time/Clock.hpp"
#include "framework/core/SDKExtension.hpp"
#include "framework/storage/PrivateTexts.hpp"
#include "sdk/Util.hpp"
#include "sdk/ads/AdsManager.hpp"
#include "sdk/platforms/WXSdkManager.hpp"
#include "support/LogRecorder.hpp"
#include "support/SdkTest.hpp"
#include "support/UIScene.hpp"
#include <random>

namespace GameFramework {
namespace {

struct BridgeTest : SdkTest {
    Ref<KZQSDKManager> sdk = KZQSDKManager::Instance();
};

struct VideoButton : Component, IKZQVideoBtn {
    BtnState state = BtnState::Hide;
    void SetButtonState(BtnState newState) override { state = newState; }
    void VideoBtnShow(bool) override {}
    BOOST_DESCRIBE_CLASS(VideoButton, (Component), (), (), ())
};

TEST_F(BridgeTest, KeepsAnswersUntilSomebodyAsksAnew) {
    host.answers["isWifi"] = true;
    EXPECT_TRUE(SDKExtension::IsOpen(SDKOpenFunction::IsWifi, false));
    host.answers["isWifi"] = false;
    EXPECT_TRUE(SDKExtension::IsOpen(SDKOpenFunction::IsWifi, false));
    EXPECT_FALSE(SDKExtension::IsOpen(SDKOpenFunction::IsWifi, true));
    EXPECT_FALSE(SDKExtension::IsOpen(static_cast<SDKOpenFunction>(99), true));

    // With the SDK ignored, the only features that are on are those that the host would have to forbid.
    AppSetting::IsIgnoreSDK = true;
    for (int function = 0; function <= 22; ++function) {
        auto feature = static_cast<SDKOpenFunction>(function);
        bool on = feature == SDKOpenFunction::DesignMode || feature == SDKOpenFunction::ShowGameBanHao;
        EXPECT_EQ(SDKExtension::IsOpen(feature, true), on) << function;
    }
}

TEST_F(BridgeTest, ShowsButtonsWithTheirFeature) {
    UIScene scene;
    auto node = scene.Picture("Feedback", scene.root, {0, 500, 200, 100});
    Ref<Button> button = node->Add<Button>();
    host.answers["isShowFeedback"] = true;
    SDKExtension::BindFunctionBtn(SDKOpenFunction::ShowFeedback, {button});
    EXPECT_TRUE(node->ActiveSelf());
    Run(0.02);
    scene.Tap({100, 550});
    EXPECT_EQ(host.Count("showFeedback"), 1u);
    SDKExtension::BindFunctionBtn(SDKOpenFunction::ShowShare, {button});
    EXPECT_FALSE(node->ActiveSelf());
}

TEST_F(BridgeTest, TellsVideoButtonsWhatIsReady) {
    host.answers["isShowVideoStatic"] = true;
    Ref<Button> button = NewObject("Video")->Add<Button>(), gone = NewObject("Gone")->Add<Button>();
    Ref<VideoButton> video = button->Node().Add<VideoButton>();
    SDKExtension::BindFunctionBtn(SDKOpenFunction::AdsVideo, {gone, button});
    DestroyNow(&gone->Node());
    host.Answer("setVideoButtonStatus", R"({"status":2})");
    EXPECT_EQ(video->state, BtnState::Active);
    EXPECT_TRUE(SDKExtension::IsOpen(SDKOpenFunction::VideoIsReady, false));
    host.Answer("setVideoButtonStatus", "{}");
    EXPECT_EQ(video->state, BtnState::ActiveNotClick);
}

// Host applications are written from docs/PHONE.md.
TEST_F(BridgeTest, CallsAndHearsWhatThePhonesPageSays) {
    std::string sources;
    for (const char* folder : {"sdk", "game/battle/scene"})
        for (const std::string& file : FilesBelow(folder)) sources += ReadFile(file);
    LogRecorder log;
    for (const std::string& line : ReadLines("docs/PHONE.md")) {
        const std::vector<std::string> pieces = Split(line, "`");
        for (std::size_t i = 1; line.starts_with('|') && i < pieces.size(); i += 2) {
            const std::string& code = pieces[i];
            if (const std::size_t end = code.find('('); end != code.npos)
                EXPECT_NE(sources.find('"' + code.substr(0, end) + '"'), sources.npos) << code;
            else if (std::ranges::all_of(code, [](unsigned char c) { return std::isalpha(c); }))
                host.Answer(code);
        }
    }
    EXPECT_FALSE(log.Has("Nobody hears"));
}

TEST_F(BridgeTest, TakesOnlyItsCallbacksAndKnownKindsOfNames) {
    std::vector<std::string> games, codes;
    sdk->AdddStartGameAction([&](const std::string& game) { games.push_back(game); });
    sdk->BackPressed.Add([&](const std::string& code) { codes.push_back(code); });
    for (const char* name : {"Proj_vekt", "../x", "a/b", "", ".."})
        host.Answer("showReruRiza", R"({"gameName":")" + std::string(name) + "\"}");
    EXPECT_EQ(games, std::vector<std::string>{"Proj_vekt"});
    host.Answer("onBackPressedCallback", R"({"code":4})");
    host.Answer("onBackPressedCallbackIOS", "nonsense");
    EXPECT_EQ(codes, std::vector<std::string>{"4"});

    LogRecorder log;
    host.Answer("Shutdown");
    EXPECT_TRUE(log.Has("Nobody hears"));
    EXPECT_EQ(KZQSDKManager::Instance(), sdk);
}

TEST_F(BridgeTest, AsksForTheTestModeAfterFiveTapsAtTheEdge) {
    UIScene scene;
    int asked = 0;
    MsgDispatcher::AddEventListener(GlobalEventType::AppChangeTestMode, [&](const Values&) { ++asked; });
    auto tap = [&](int times, float y, double pause = 0) {
        for (int i = 0; i < times; ++i) {
            scene.Tap({500, y});
            Run(pause);
        }
    };
    engine::Time().SetScale(0); // the time for the taps doesn't stand still in a pause
    tap(4, 100);
    tap(1, 900);
    tap(4, 1820);
    EXPECT_EQ(asked, 0);
    tap(1, 100);
    EXPECT_EQ(asked, 1);
    tap(9, 100, 0.3);
    EXPECT_EQ(asked, 1);
}

TEST(Util, ReadsTheHostsTexts) {
    auto user = Util::ResolveUserInfo("{userId=12, userName=Tom, Jr, password=a,b, age=, userName=Tim, city= Rome}");
    EXPECT_EQ(user->userId + "|" + user->userName + "|" + user->password + "|" + user->age + "|" + user->city,
              "12|Tom, Jr|a,b|| Rome");
    EXPECT_FALSE(Util::ResolveUserInfo(""));
    EXPECT_EQ(Util::DataParses(R"([{"a":1},2])")->size(), 2u);
    EXPECT_FALSE(Util::DataParses("{}"));
    EXPECT_TRUE(Util::DataParse("[]").IsNull());
}

TEST(Util, LeavesSecretsOutOfTheLog) {
    struct {
        const char *text, *shown;
    } cases[] = {
        {R"({"password":"a\"b\\","code":1})", R"({"password":"","code":1})"},
        {R"({"userInfo":"{userId=1, password=x,y, age=3}"})", R"({"userInfo":"{userId=***, password=, age=3}"})"},
        {R"({"info":"{\"accessToken\" : \"a\\\"b\",\"n\":2}"})", R"({"info":"{\"accessToken\" : \"\",\"n\":2}"})"},
        {R"({"orderSign": 12, "openId":"q"})", R"({"orderSign":, "openId":""})"},
        {R"({"userInfo":"{password=a}b\"c, age=3}"})", R"({"userInfo":"{password=, age=3}"})"},
        {R"({"login_usreid":"0123456789abcdef"})", R"({"login_usreid":"***cdef"})"},
        {"my password is long", "my password is long"},
        {"password=", "password="},
        {R"({"password":"never closed)", R"({"password":")"},
    };
    for (auto& [text, shown] : cases) EXPECT_EQ(WithoutSecrets(text), shown) << text;
}

TEST(Util, LeavesOutPasswordsOfAnySigns) {
    std::mt19937 random(1);
    for (int i = 0; i < 3000; ++i) {
        std::string password;
        for (unsigned length = random() % 6; length > 0; --length) password += "ab\"\\{},=: "[random() % 11];
        auto answer = [](const std::string& text) {
            Json user, all;
            user.Set("password", text);
            user.Set("age", 3);
            all.Set("userInfo", user.Write());
            all.Set("password", text);
            all.Set("code", 1);
            return all.Write();
        };
        EXPECT_EQ(WithoutSecrets(answer(password)), answer(""));
    }
}

TEST_F(BridgeTest, KeepsTheLoginForItsOwnerOnly) {
    EXPECT_FALSE(Util::ReadLoginUserInfo());
    Util::SaveLoginUserInfo({.userId = "12", .password = "hidden"});
    std::string path = UserData() + Util::SaveFileName;
    EXPECT_EQ(Util::ReadLoginUserInfo()->userId, "12");
    EXPECT_EQ(Util::ReadLoginUserInfo()->password, "");
    EXPECT_EQ(ReadFile(path).find("userId"), std::string::npos);
    FinishSaves();
    EXPECT_EQ(std::filesystem::status(path).permissions(), std::filesystem::perms(0600));

    // A damaged file counts as missing, and is kept.
    WriteFile(path, "damaged");
    EXPECT_FALSE(Util::ReadLoginUserInfo());
    Util::SaveLoginUserInfo({.userId = "13"});
    EXPECT_EQ(ReadFile(path + ".bad"), "damaged");
}

TEST_F(BridgeTest, SendsAMiniProgramsEventOnce) {
    struct Handler : WXSdkHandler {
        int events = 0;
        void Update() override {}
        void CreateBanner(const std::vector<WXCreateBannerAdParam>&) override {}
        void CreateInterstitial(const std::vector<WXCreateInterstitialAdParam>&) override {}
        void CreateVideo(const std::vector<WXCreateRewardedVideoAdParam>&) override {}
        void ShowBanner() override {}
        void HideBanner() override {}
        void ShowInterstitial() override {}
        void ShowVideo(VideoCallback) override {}
        bool AdsIsReady() override { return true; }
        void ReportEventNow(const std::string&, const std::string&) override {}
        void ReportEventCount(const std::string&, const std::string&, WxReportType) override {}
        void OnNewEvent(const std::string&, const std::string&) override { ++events; }
        void ShareAppMessage(const std::string&, const std::string&) override {}
        std::string GetOnlineConfigParams(const std::string&) override { return {}; }
        void ShowToast(const std::string&) override {}
        WXAccountInfo GetAccountInfoSync() override { return {}; }
    };
    WXSdkManager manager;
    EXPECT_FALSE(manager.AdsIsReady());
    auto handler = std::make_shared<Handler>();
    manager.Init(handler);
    EXPECT_TRUE(manager.AdsIsReady());
    manager.OnNewEventOnlyOnce("a", "");
    StartProgram();
    manager.OnNewEventOnlyOnce("a", "");
    EXPECT_EQ(handler->events, 1);
}

}
}

#include "engine/assets/BundleFile.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/assets/Template.hpp"
#include "engine/ui/Text.hpp"
#include "framework/ui/LangModule.hpp"
#include "framework/ui/UIModule.hpp"
#include "sdk/user/AntiAddiction.hpp"
#include "sdk/user/AppUserManager.hpp"
#include "support/LogRecorder.hpp"
#include "support/SdkTest.hpp"

namespace GameFramework {
namespace {

using Names = std::vector<std::string>;

struct LoginProcedureStub : ILoginProcedure {
    Names calls;
    void LoginInvalid() override { calls.push_back("invalid"); }
    void LoginInvalid(int code) override { calls.push_back("invalid " + std::to_string(code)); }
    void Init(const std::string&, const std::string&) override { AppUserManager::Instance()->LoginProcedure = this; }
    void loginCallback(int code, const std::string& userInfo) override {
        calls.push_back(std::to_string(code) + userInfo);
    }
};

struct UserTest : SdkTest {
    Ref<AppUserManager> user = AppUserManager::Instance();
    LoginProcedureStub procedure;

    ~UserTest() override {
        ILoginProcedure::accountType = AccountType::None;
        ILoginProcedure::IsLoginInvalid = false;
    }
};

TEST_F(UserTest, HandsTheLoginAnswerOver) {
    Names answers;
    auto callback = [&](const char* name) {
        return [&answers, name](int code, const std::string& userInfo) {
            answers.push_back(name + std::to_string(code) + userInfo);
        };
    };
    user->LoginComStatic_Override(AppUserManager::LoginIn, callback("first "));
    user->LoginComStatic_Override(AppUserManager::LoginSwitch, callback("second "));
    host.Answer("loginCallback", R"({"code":1,"userInfo":"{userId=7}"})"); // before there is a procedure
    EXPECT_EQ(answers, Names{"second 1{userId=7}"});

    procedure.Init("", "");
    for (const char* answer : {R"({"code":"1","userInfo":"{userId=8}"})", R"({"code":"one"})", "[]", ""})
        host.Answer("loginCallback", answer);
    EXPECT_EQ(procedure.calls, (Names{"1{userId=8}", "0", "0", "0"}));
    EXPECT_EQ(answers.size(), 1u);
}

TEST_F(UserTest, KeepsSecretsOutOfTheLog) {
    LogRecorder log;
    host.answers["loginGetCurrentUserInfo"] = std::string("{userId=7, password=sesame, openId=o123}");
    user->LoginGetCurrentUserInfo();
    host.Answer("loginCallback", R"({"code":1,"userInfo":"{userId=7, password=sesame, openId=o123}"})");
    EXPECT_TRUE(log.Has("Login:收到登陆回调"));
    EXPECT_TRUE(log.Has("调用安卓loginGetCurrentUserInfo::  返回值为：[{userId=7"));
    EXPECT_FALSE(log.Has("sesame") || log.Has("o123"));
}

TEST_F(UserTest, NoticesThatTheLoginHasExpired) {
    procedure.Init("", "");
    ILoginProcedure::accountType = AccountType::Tourist;
    auto holds = [](const Values& error) {
        MsgDispatcher::SendMessage(GlobalEventType::HttpServerErrorCode, error);
        return !std::exchange(ILoginProcedure::IsLoginInvalid, false);
    };
    EXPECT_TRUE(Host().IsUseServer());
    EXPECT_TRUE(holds({1005, "text"}) && holds({1020, "text"}) && holds({1004}));
    EXPECT_TRUE(procedure.calls.empty());
    // It also works in the next game, which may start without listeners. If they are still there, it comes only once.
    for (int code : {1004, 1006, 1019}) {
        EXPECT_FALSE(holds({code, "text"}));
        EXPECT_EQ(std::exchange(procedure.calls, {}), (Names{"invalid", "invalid " + std::to_string(code)}));
        if (code == 1004) MsgDispatcher::ClearEvent();
        KZQSDKManager::InitSDK();
    }
    ILoginProcedure::IsLoginInvalid = true;
    EXPECT_FALSE(Host().IsUseServer());
}

TEST_F(UserTest, TellsTheFrameworkOfTheLogin) {
    EXPECT_FALSE(Host().IsLogining() || Host().IsUseServer());
    EXPECT_EQ(Host().AccountType(), 10);
    procedure.Init("", "");
    LogRecorder log;
    procedure.SetIsLogining(true);
    EXPECT_TRUE(Host().IsLogining());
    EXPECT_TRUE(log.Has("禁用数据全局存储") && !log.Has("激活数据全局存储"));
    procedure.SetIsLogining(false);
    EXPECT_TRUE(log.Has("激活数据全局存储"));
    ILoginProcedure::accountType = AccountType::OnlyLogin;
    EXPECT_FALSE(Host().IsUseServer());
}

TEST_F(UserTest, Shares) {
    host.answers["getShareUrl"] = std::string("https://play");
    host.answers["isShowShare"] = host.answers["showLogin"] = true;
    user->ShowShare("Join me! ");
    EXPECT_EQ(host.calls.back(), "shareText(Join me! https://play,Join me! https://play,https://play)");
    host.answers["getOnlineConfigParams"] = std::string("Towers: ");
    user->ShowShare("Join me! ");
    EXPECT_EQ(host.calls.back(), "shareText(Towers: https://play,Towers: https://play,https://play)");
    user->FirebaseDynamicLinks("A", "B", "C");
    EXPECT_EQ(host.calls.back(), R"(gameShareDynamicLinks({"title":"A","content":"B","urlparam":"C"}))");

    EXPECT_TRUE(user->IsShowShare_Override() && user->ShowLogin_Override());
    AppSetting::IsVersionPackage = true;
    host.calls.clear();
    EXPECT_FALSE(user->IsShowShare_Override() || user->ShowLogin_Override());
    EXPECT_TRUE(host.calls.empty());
}

struct Banner : Component, IAntiAddiction {
    static inline std::string calls;
    void InitAntiAddiction(Ref<SceneObject> parent, const Rect& screen, bool isTop, float offsetY) override {
        calls += Format("{0} {1}x{2} {3} {4}; ", parent->Name(), screen.width, screen.height, isTop, offsetY);
    }
    void ShowAntiAddiction(const std::string& color, const std::string& text) override { calls += color + text; }
    void CloseAntiAddiction() override { calls += "; closed"; }
    BOOST_DESCRIBE_CLASS(Banner, (Component), (), (), ())
};

TEST_F(UserTest, ShowsTheAdviceUnlessTheHostHasAPageForIt) {
    RegisterComponents<Banner>();
    TemplateNode node{.name = "AntiAddiction"};
    node.components.push_back({.name = "Banner"});
    std::string file = UserData() + "resources";
    WriteFile(file,
              PackBundle("resources", std::vector<BundleAsset>{{"template", "AntiAddiction", WriteTemplate(node)}}));
    OpenResources(file);
    UIModule& ui = GameFrameEntry::GetModule<UIModule>();
    ui.canvas = ui.UIRoot = NewObject("Canvas");
    ui.UIRoot->transform.MakeRect().SetSize({1080, 1920});
    DestroyNow(user);
    user = AppUserManager::Instance();

    host.answers["getAppInfoPageVersion"] = 2;
    user->ShowAntiAddiction(false, -60);
    user->CloseAntiAddiction();
    EXPECT_EQ(Banner::calls, "");
    host.answers["getAppInfoPageVersion"] = 1;
    user->ShowAntiAddiction(false, -60, "#ffffff", " Rest!");
    user->CloseAntiAddiction();
    EXPECT_EQ(Banner::calls, "Canvas 1080x1920 False -60; #ffffff Rest!; closed");
}

TEST_F(UserTest, TheAdviceRunsThroughItsStripOnceInARun) {
    host.answers["getSystemLanguage"] = 1;
    LangModule::LangTypeStatic = ELangType::ZH_CN;
    LangModule::IsChinaPhone = true;
    Ref<SceneObject> root = NewObject("Root"), strip = NewObject("Strip", root), line = NewObject("Line", strip);
    for (const Ref<SceneObject>& node : {root, strip, line}) node->transform.MakeRect();
    line->Add<Text>();
    Ref<AntiAddiction> advice = strip->Add<AntiAddiction>();
    advice->AntiAddictionTxt = line;
    EXPECT_FALSE(strip->ActiveSelf());

    advice->InitAntiAddiction(root, {0, 0, 1080, 1920}, false, -60);
    EXPECT_EQ(strip->transform.Rect().AnchoredPosition(), Vec2(0, -1810));
    advice->ShowAntiAddiction("#ff0000", "Rest!");
    EXPECT_TRUE(strip->ActiveSelf());
    EXPECT_EQ(line->Get<Text>()->GetText(), "Rest!");
    for (int frame = 0; frame < 100; ++frame) engine::RunFrame(0.1);
    const float half = line->transform.Rect().AnchoredPosition().x;
    EXPECT_LT(half, -500);
    for (int frame = 0; frame < 200; ++frame) engine::RunFrame(0.1);
    EXPECT_NEAR(line->transform.Rect().AnchoredPosition().x, half, 20) << "again and again";

    advice->CloseAntiAddiction();
    advice->ShowAntiAddiction("", "");
    EXPECT_FALSE(strip->ActiveSelf());
}

}
}

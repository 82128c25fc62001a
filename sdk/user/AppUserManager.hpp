#pragma once
#include "framework/resources/ResourceCollection.hpp"
#include "sdk/KZQSDKManager.hpp"
#include "sdk/rating/IDriveEvaluateProcedure.hpp"
#include "sdk/user/IAntiAddiction.hpp"
#include "sdk/user/ILoginProcedure.hpp"

namespace GameFramework {

// The player as a user of the host: login, sharing, feedback, privacy and age, achievements, and the request to rate the
// game.
//
//     AppUserManager::Instance()->LoginComStatic_Override(LoginIn, [](int code, const std::string& userInfo) {
//         if (code == 1) Welcome(Util::ResolveUserInfo(userInfo));
//     });
//
// While the SDK is ignored, every query returns false, 0 or "", and nothing happens.
class AppUserManager : public Component {
public:
    static Ref<AppUserManager> Instance() { return KZQSDKManager::AddSdkComponent<AppUserManager>(); }

    // Call it at the start of every game: it drops what the previous game had supplied.
    void InitUserManager();

    // ---- Login
    static constexpr int LoginIn = 1, LoginSwitch = 0; // log in, or change to another account

    // Set by the procedure itself.
    Ref<ILoginProcedure> LoginProcedure;
    // Whether the account service keeps the player's data, too.
    static bool IsUseServer();
    // Whether the channel has its own login.
    bool ShowLogin();
    bool ShowLogin_Override();
    static void Login(int inOrOut) { Instance()->LoginComStatic(inOrOut); }
    // The answer goes to the login procedure and, once, to the callback; a later request replaces an earlier one.
    void LoginComStatic(int inOrOut);
    void LoginComStatic_Override(int inOrOut, Callback<void(int code, const std::string& userInfo)> callback);
    // The host has ended the server login.
    Event<void()> SDKLoginOutUserOver;

    int LoginServerStateStatic();
    void LoginAppServerStatic();
    void LoginUploadUserDataStatic(const std::string& keyInfo, const std::string& valueInfo);
    void LoginGetUserDataStatic(const std::string& keyInfo);
    std::string LoginGetCurrentUserInfo();
    void LoginDismissDialog();
    void DoAccountLoginOffStatic();
    void DoAccountLoginOffSuccessStatic();

    // ---- Sharing
    bool IsShowShare();
    bool IsShowShare_Override();
    int GetShareMode();
    std::string GetShareUrl();
    void ShareText(const std::string& title, const std::string& content, const std::string& url);
    void ShareImage(const std::string& title, const std::string& content, const std::string& url,
                    const std::string& imgFile);
    // Shares a text with a link. If the online value "EnShare" is set, it replaces defaultTitle. The games' own buttons
    // call ShowShareApp instead.
    void ShowShare(const std::string& defaultTitle);
    // Shares the application itself. The settings use type 0.
    void ShowShareApp(int shareType, const std::string& title, const std::string& content,
                      const std::vector<std::string>& args = {}) {
        ShowShareApp(shareType, title, content, "", args);
    }
    void ShowShareApp(int shareType, const std::string& title, const std::string& content, const std::string& shareImg,
                      const std::vector<std::string>& args) {
        ShareApp(shareType, title, content, shareImg, args, 0);
    }
    void ShareApp(int shareType, const std::string& title, const std::string& content, const std::string& imgFile,
                  const std::vector<std::string>& args, int count);
    // Links that open the application and pass it a parameter.
    void FirebaseDynamicLinks(const std::string& title, const std::string& content, const std::string& urlparam);
    std::string FirebaseGetDynamicLinks() { return GameGetCurDynamicLinks(); }
    void GameShareDynamicLinks(const std::string& json);
    std::string GameGetCurDynamicLinks();
    void WXShareAppMessage(const std::string&, const std::string&) {} // other platforms only

    // ---- Screens of the host
    bool IsShowFeedback();
    void ShowFeedback();
    void ShowUpdateDalogStatic();
    bool IsShowGameCollection();

    // ---- Privacy, names and ages
    // True if the player is in the European Economic Area, or if that is unknown.
    bool IsRequestLocationInEeaOrUnknownStatic();
    void ShowGDPRDialogStatic();
    bool IsShowForeignPolicy();
    void GotoPrivacyPolicyForeignStatic();
    void GotoTermsServiceForeignStatic();
    void CheckNeedCertification();
    void ShowCertification();
    int GetUnderAgeLimitLevelStatic(); // 0: no advice; 12 and 16 have pictures
    void ShowEligibleAgeAlertStatic();
    // 0: the player didn't come through an advert, -1: unknown, anything else: through an advert.
    int GetOrganicInstallStatic();
    // The banner with advice on healthy play. It doesn't show if the host has its own page for that.
    void ShowAntiAddiction(bool isTop, float offsetY, const std::string& color = {}, const std::string& text = {});
    void CloseAntiAddiction();

    // ---- Achievements of the host's game service
    bool GameServiceIsShowAchievements();
    void GameServiceShowAchievements();
    void GameServiceUnlockAchievements(int type, const std::string& achievementId, int increment);

    // ---- Rating the game
    // The player is asked at most this many times.
    static constexpr int MaxShowEvaluateCount = 3;

    // Asks the player to rate the game, if this is a good moment: at most once a day, and not after an answer. Returns
    // whether it asked.
    bool ShowEvaluate_M(Action closeBackCall = nullptr);
    // Uses the screen of a domain group, "EvaluateA" to "EvaluateE", or one that the caller has made.
    bool ShowEvaluate_M(DomainGroup domainGroup, Action closeBackCall = nullptr);
    bool ShowEvaluate_M(Ref<SceneObject> evaluatePrefab, Action closeBackCall);
    // Whether this is a good moment to ask. It may start the game's own flow, which rewards a rating.
    bool IsCanShowEvaluate();
    // No request until the application has run for this many seconds.
    void SetFirstEvaluateTimes(float seconds) { firstEvaluateTimes_ = seconds; }
    void SetDriveEvaluateProcedure(Ref<IDriveEvaluateProcedure> driveEvaluate) { driveEvaluate_ = driveEvaluate; }
    void DriveEvaluateUserChoise(int starNum);
    // Whether the channel allows it.
    bool IsShowEvaluate();
    int GetEvaluateMode();
    // Opens the store's rating page.
    void ShowEvaluate();

    void OnCreated() override;

private:
    void loginCallback(std::string text);
    void loginAppServerCallback(std::string text);
    void loginUploadUserDataCallback(std::string text);
    void loginGetUserDataCallback(std::string text);
    void serverLoginUserOverCallBack() { SDKLoginOutUserOver(); }

    void HttpServerErrorCode(const Values& args);
    bool HasPageForAdvice();
    std::string EvaluateValue();

    Callback<void(int, const std::string&)> loginCallBack_;
    Ref<IAntiAddiction> antiAddiction_;
    float firstEvaluateTimes_ = 0;
    Ref<IDriveEvaluateProcedure> driveEvaluate_;

    BOOST_DESCRIBE_CLASS(AppUserManager, (Component), (), (),
                         (loginCallback, loginAppServerCallback, loginUploadUserDataCallback, loginGetUserDataCallback,
                          serverLoginUserOverCallBack))
};

}

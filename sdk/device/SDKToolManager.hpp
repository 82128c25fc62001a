#pragma once
#include "framework/core/DomainData.hpp"
#include "sdk/KZQSDKManager.hpp"
#include "sdk/device/GiftCodes.hpp"
#include "sdk/device/NotifyData.hpp"

namespace GameFramework {

enum class CdnType { Old, New };
enum class TeamType { Team3, Team4, Team5 };

// The services of the device: toasts, vibration, clipboard, links, sounds, notifications, gift codes, the server's time,
// domains, and the gate of the developers' tools.
//
//     SDKToolManager::Instance()->ShowToast("Saved");
//     SDKToolManager::Instance()->FileSelector("png", [](const std::string& path) { ... });
//
// Answers that take time go to a callback. There is one for each kind of request: a later request takes the answer of an
// earlier one. While the SDK is ignored nothing happens, and no answer comes.
class SDKToolManager : public Component {
public:
    static Ref<SDKToolManager> Instance() { return KZQSDKManager::AddSdkComponent<SDKToolManager>(); }

    // A build for tests.
    bool IsDebugVer = false;

    // Notices. Levels of vibration are 1 and 2; it obeys the player's setting.
    void ShowToast(const std::string& msg);
    void ShowExitDialog();
    void VibrateStatic_Override(std::int64_t milliseconds, int shakeLevel);

    // Clipboard, links, other applications.
    void CopyMsgToClipboard(const std::string& msg);
    std::string GetClipboardMsg();
    void Copy2SystemDCIM(const std::string& copyFile); // into the photos
    void OpenUrl(const std::string& url);
    void GotoAppStore(const std::string& packageName);
    void OpenApp(int id);
    bool IsAppInstalled(int id);
    bool CheckCanOpenAppStatic(const std::string& packageName, const std::string& appleUrl);
    bool OpenJumpAppActionStatic(const std::string& packageName, const std::string& appleUrl);
    std::string GetOpenAppUserInfoStatic() { return {}; } // other platforms only

    // The network. State 0 is none.
    std::string GetNetworkTypeStatic();
    int GetNetworkingStateStatic();

    // What the law asks for.
    bool IsShowPolicy();
    void GotoPrivacyPolicyStatic();
    void GotoTermsServiceStatic();
    bool IsShowRealNameRegistration();
    bool IsShowContactInformation();
    int GetGameBanHaoType(); // 0: the publishing approval is shown
    void ShowGameBanHao();
    std::string GetShiLingTiShiStatic(); // the notice of the suitable age
    int GetAppInfoPageVersion();

    // The application and its build.
    int GetDurationTimeStatic(); // how long it has run
    int GetDaysByFirstLaunch();
    std::string GetPreviousVersion();
    bool OnlineResStatic();
    void SetAppDebugStatic(int debug);
    int GetAppDebugStatic(int debugLevel);
    bool IsSupportLogStatic();
    bool IsAutoTestStatic();
    void SetUserProperty(const std::string& jsonString, bool isSaveToLocal);
    void SetForbiddenBackPressStatic(bool forbidden);
    int GetKeyboardHeightStatic();
    void ZorbGameStart_Override(); // the game has started

    // The host's player for short sounds. A sound's id is 0 when it does not play.
    void PreloadEffect(const std::string& path);
    int PlayEffect(const std::string& path, bool isLoop);
    int PlayEffect(const std::string& path, bool isLoop, float pitch, float pan, float gain);
    void PauseEffect(int soundId);
    void ResumeEffect(int soundId);
    void StopEffect(int soundId);
    float GetEffectsVolume();
    void SetEffectsVolume(float volume);
    void UnloadEffect(const std::string& path);
    void PauseAllEffects();
    void ResumeAllEffects();
    void StopAllEffects();
    void SetAudioFocus(bool isAudioFocus);
    void End();

    // QR codes, texts of players, the camera and files.
    using TextCallback = Callback<void(const std::string&)>;
    std::string CreateQRcodeSyncStatic(const std::string& content, int widthPix, int heightPix, int padding);
    void createQRcodeAsyncStatic_Override(const std::string& content, int widthPix, int heightPix, int padding,
                                          TextCallback callback); // with the picture's path
    std::string CheckSensitiveWord_M(const std::string& content);
    // Answers the words that are not allowed, with "," between them.
    void CheckSensitiveWordByUrlStatic_M(const std::string& content, TextCallback callBack);
    int GetPhotoCameraAuthorizationStateStatic(int ptype);
    void ShowPhotoCameraAuthorizationStatic_Override(int type, Callback<void(int type, int result)> result);
    void FileSelector(const std::string& fileFormat, TextCallback callBack);

    // Notifications.
    void CreateNotify(const NotifyData& notifyData);
    void ClearNotify(const std::string& notifyId);
    bool GameGetNotificationOpenState();
    NotifyParams GetNotifyParams();
    // Asking for leave is up to other platforms: the state is 0, and the rest does nothing.
    virtual int IsAllowedUserNotificationStatic() { return 0; }
    virtual void ShowAllowedUserNotificationStatic() {}
    void CancelUserNotificationInfoStatic() {}
    void CreateUserNotificationInfoStatic_Override(const std::string&, const std::string&, const std::string&, int) {}
    void CreateBadgeNumberNotificationInfoStatic_Override(const std::string&) {}
    void CheckAllowedUserNotification();

    // Milliseconds as TimeHelper counts them, 0 while no server has ever told its time; and as the host has them.
    static constexpr int ServerTimeDifference = 28'800'000;
    std::int64_t GetServerTimeByServerTimeZone();
    std::int64_t GetServerTimeStaticZeroZone();

    // Parts of a game that the store delivers on their own. The path is "" until the part has arrived.
    void DownloadGoogleAsset(const std::string& moduleName);
    std::string GetGoogleAssetPath(const std::string& moduleName);

    // Gift codes. Code 1 means success; only then there is a list or a record.
    void RedeemGetAllInfoStatic();
    void RedeemGetCodeStatic(const std::string& infoId);
    void RedeemVerifyCodeStatic(const std::string& cdkCode);
    void RedeemOffCodeStatic(const std::string& infoId, const std::string& cdkCode);
    Event<void(int code, const std::optional<std::vector<CDKActivity>>&)> CDKActivityInfo;
    Event<void(int code, const std::string& msg)> GenerateCdk;
    Event<void(int code, const std::optional<CDKInfo>&)> VerifyCdk;
    Event<void(int code, const std::string& msg)> OffCodeCdk;

    // Homes of several games: a phone maker's, and the union's.
    bool CanShowOppoGameCenterStatic();
    void OpenOppoGameCenterStatic();
    void ShowUnionGameStatic(int gameType, const std::string& gameName);
    void GoUnionGameHomeStatic();
    int GetGameHomePageEngineStatic();
    bool IsGameHomeOwnEngine() { return GetGameHomePageEngineStatic() == 1; }

    // Domains, "" when there is none. The host knows the live ones (RD). The others are for tests: they come from a table
    // that is loaded when the online value "NetDType" asks for it.
    std::string GetGameBizDomainStatic_Override(const std::string& gamename, DType dType,
                                                const std::string& businessName);
    std::string GetGameBizIpStatic(const std::string& gamename, const std::string& businessName);
    std::string GetGameCDNDomainStatic_Override(CdnType cdnType);
    // The running game's folder on the new content domain.
    std::string GetGameNewCDNDomainByTeam(TeamType teamType);

    // Whether the developers' tools may open: in test builds, and where the online value "gm_tool_param" or, without
    // one, the company's own network says so. Each call asks again, and waits as long as the host takes.
    Result<bool> IsCanShowGM();
    // Asks the host for the network only.
    void IsIntranet();
    void CheckTestModeStatic();
    // Until the host has answered that.
    virtual Routine Await();

    void OnCreated() override;
    void OnStarted() override;

private:
    void createQRcodeCallback(std::string path);
    void checkSensitiveWordCallback(std::string text);
    void showPhotoCameraAuthorizationCallback(std::string text);
    void serverFileSelectorCallBack(std::string text);
    void redeemGetAllInfoCallback(std::string text);
    void redeemGetCodeCallback(std::string text);
    void redeemVerifyCodeCallback(std::string text);
    void redeemOffCodeCallback(std::string text);
    void checkTestModeCallback(std::string text);

    void InitConfig();
    Routine AskGate(Result<bool> answer);

    TextCallback qrCodeCallback_, sensitiveWordCallback_, fileSelectorCallback_;
    Callback<void(int, int)> photoCameraCallback_;
    bool isActiveD_ = false; // test domains
    bool intranetResult_ = false, isIntranetCheckOver_ = false;

    BOOST_DESCRIBE_CLASS(SDKToolManager, (Component), (), (),
                         (createQRcodeCallback, checkSensitiveWordCallback, showPhotoCameraAuthorizationCallback,
                          serverFileSelectorCallBack, redeemGetAllInfoCallback, redeemGetCodeCallback,
                          redeemVerifyCodeCallback, redeemOffCodeCallback, checkTestModeCallback))
};

}

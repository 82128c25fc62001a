#pragma once
#include "framework/core/DomainData.hpp"
#include "sdk/KZQSDKManager.hpp"
#include "sdk/device/GiftCodes.hpp"
#include "sdk/device/NotifyData.hpp"

namespace GameFramework {

enum class CdnType { Old, New };
enum class TeamType { Team3, Team4, Team5 };

// Device services: toasts, vibration, clipboard, links, sounds, notifications, gift codes, the server's time, domains,
// and whether the developers' tools may open.
//
//     SDKToolManager::Instance()->ShowToast("Saved");
//     SDKToolManager::Instance()->FileSelector("png", [](const std::string& path) { ... });
//
// Answers that take time go to a callback. There is one for each kind of request, so a later request also gets the
// answer to an earlier one. While the SDK is ignored, nothing happens and no answer comes.
class SDKToolManager : public Component {
public:
    static Ref<SDKToolManager> Instance() { return KZQSDKManager::AddSdkComponent<SDKToolManager>(); }

    // True in test builds. They say so at the start, in Chinese.
    bool IsDebugVer = false;

    // Notices. Vibration levels are 1 and 2; the player can switch vibration off.
    void ShowToast(const std::string& msg);
    void ShowExitDialog();
    void VibrateStatic_Override(std::int64_t milliseconds, int shakeLevel);

    // Clipboard, links and other applications.
    void CopyMsgToClipboard(const std::string& msg);
    std::string GetClipboardMsg();
    void Copy2SystemDCIM(const std::string& copyFile); // to the phone's photos
    void OpenUrl(const std::string& url);
    void GotoAppStore(const std::string& packageName);
    void OpenApp(int id);
    bool IsAppInstalled(int id);
    bool CheckCanOpenAppStatic(const std::string& packageName, const std::string& appleUrl);
    bool OpenJumpAppActionStatic(const std::string& packageName, const std::string& appleUrl);
    std::string GetOpenAppUserInfoStatic() { return {}; } // other platforms only

    // The network. State 0 means not connected.
    std::string GetNetworkTypeStatic();
    int GetNetworkingStateStatic();

    // Legal requirements.
    bool IsShowPolicy();
    void GotoPrivacyPolicyStatic();
    void GotoTermsServiceStatic();
    bool IsShowRealNameRegistration();
    bool IsShowContactInformation();
    int GetGameBanHaoType(); // 0: the publishing approval is shown
    void ShowGameBanHao();
    std::string GetShiLingTiShiStatic(); // the age rating notice
    int GetAppInfoPageVersion();

    // The application and its build.
    int GetDurationTimeStatic(); // seconds since the start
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
    void ZorbGameStart_Override(); // tells the host that the game has started

    // The host's player for short sounds. An id of 0 means that the sound doesn't play.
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

    // QR codes, players' texts, camera and files.
    using TextCallback = Callback<void(const std::string&)>;
    std::string CreateQRcodeSyncStatic(const std::string& content, int widthPix, int heightPix, int padding);
    void createQRcodeAsyncStatic_Override(const std::string& content, int widthPix, int heightPix, int padding,
                                          TextCallback callback); // gets the picture's path
    std::string CheckSensitiveWord_M(const std::string& content);
    // Passes the forbidden words to the callback, separated by ",".
    void CheckSensitiveWordByUrlStatic_M(const std::string& content, TextCallback callBack);
    int GetPhotoCameraAuthorizationStateStatic(int ptype);
    void ShowPhotoCameraAuthorizationStatic_Override(int type, Callback<void(int type, int result)> result);
    void FileSelector(const std::string& fileFormat, TextCallback callBack);

    // Notifications.
    void CreateNotify(const NotifyData& notifyData);
    void ClearNotify(const std::string& notifyId);
    bool GameGetNotificationOpenState();
    NotifyParams GetNotifyParams();
    // Only other platforms ask for permission. Here the state is 0, and the rest does nothing.
    virtual int IsAllowedUserNotificationStatic() { return 0; }
    virtual void ShowAllowedUserNotificationStatic() {}
    void CancelUserNotificationInfoStatic() {}
    void CreateUserNotificationInfoStatic_Override(const std::string&, const std::string&, const std::string&, int) {}
    void CreateBadgeNumberNotificationInfoStatic_Override(const std::string&) {}
    void CheckAllowedUserNotification();

    // The server's time in milliseconds. GetServerTimeByServerTimeZone counts like TimeHelper, and returns 0 until a
    // server has told its time; GetServerTimeStaticZeroZone returns the host's own value.
    static constexpr int ServerTimeDifference = 28'800'000;
    std::int64_t GetServerTimeByServerTimeZone();
    std::int64_t GetServerTimeStaticZeroZone();

    // Parts of a game that the store delivers separately. The path is "" until the part has arrived.
    void DownloadGoogleAsset(const std::string& moduleName);
    std::string GetGoogleAssetPath(const std::string& moduleName);

    // Gift codes. Code 1 means success; only then is there a list or a record.
    void RedeemGetAllInfoStatic();
    void RedeemGetCodeStatic(const std::string& infoId);
    void RedeemVerifyCodeStatic(const std::string& cdkCode);
    void RedeemOffCodeStatic(const std::string& infoId, const std::string& cdkCode);
    Event<void(int code, const std::optional<std::vector<CDKActivity>>&)> CDKActivityInfo;
    Event<void(int code, const std::string& msg)> GenerateCdk;
    Event<void(int code, const std::optional<CDKInfo>&)> VerifyCdk;
    Event<void(int code, const std::string& msg)> OffCodeCdk;

    // Game centres: a phone maker's, and the union's.
    bool CanShowOppoGameCenterStatic();
    void OpenOppoGameCenterStatic();
    void ShowUnionGameStatic(int gameType, const std::string& gameName);
    void GoUnionGameHomeStatic();
    int GetGameHomePageEngineStatic();
    bool IsGameHomeOwnEngine() { return GetGameHomePageEngineStatic() == 1; }

    // Domains; "" if there is none. The host knows the live ones (RD). The others are for tests, and come from a table
    // that is loaded if the online value "NetDType" asks for it.
    std::string GetGameBizDomainStatic_Override(const std::string& gamename, DType dType,
                                                const std::string& businessName);
    std::string GetGameBizIpStatic(const std::string& gamename, const std::string& businessName);
    std::string GetGameCDNDomainStatic_Override(CdnType cdnType);
    // The running game's folder on the new content domain.
    std::string GetGameNewCDNDomainByTeam(TeamType teamType);

    // Whether the developers' tools may open: always in test builds, otherwise if the online value "gm_tool_param" is 1
    // or, without one, on the company's own network. Each call asks again, and waits as long as the host takes.
    Result<bool> IsCanShowGM();
    // Only asks the host whether the phone is on the company's network.
    void IsIntranet();
    void CheckTestModeStatic();
    // Waits until the host has answered.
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
    bool isActiveD_ = false; // test domains are in use
    bool intranetResult_ = false, isIntranetCheckOver_ = false;

    BOOST_DESCRIBE_CLASS(SDKToolManager, (Component), (), (),
                         (createQRcodeCallback, checkSensitiveWordCallback, showPhotoCameraAuthorizationCallback,
                          serverFileSelectorCallBack, redeemGetAllInfoCallback, redeemGetCodeCallback,
                          redeemVerifyCodeCallback, redeemOffCodeCallback, checkTestModeCallback))
};

}

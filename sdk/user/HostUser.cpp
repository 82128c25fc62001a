// The host's own operations for the user.
#include "sdk/HostShortcuts.hpp"
#include "sdk/user/AppUserManager.hpp"

namespace GameFramework {

// ---- Login

bool AppUserManager::ShowLogin() { return Ask<bool>("showLogin"); }
void AppUserManager::LoginComStatic(int inOrOut) { Game.CallLogged(SDK, "loginComStatic", "inOrOut[{0}]", inOrOut); }
int AppUserManager::LoginServerStateStatic() { return Ask<int>("loginServerStateStatic"); }
void AppUserManager::LoginAppServerStatic() { Ask("loginAppServerStatic"); }
void AppUserManager::LoginUploadUserDataStatic(const std::string& keyInfo, const std::string& valueInfo) {
    Game.CallStatic("loginUploadUserDataStatic", keyInfo, valueInfo);
    if (HostAnswers())
        CLog::Log(SDK, WithoutSecrets("调用安卓loginUploadUserDataStatic: keyInfo[" + keyInfo + "]valueInfo[" +
                                      PersonalText(valueInfo) + "]"));
}
void AppUserManager::LoginGetUserDataStatic(const std::string& keyInfo) {
    Game.CallLogged(SDK, "loginGetUserDataStatic", "keyInfo[{0}]", keyInfo);
}
std::string AppUserManager::LoginGetCurrentUserInfo() {
    std::string user = Game.CallStatic<std::string>("loginGetCurrentUserInfo");
    if (HostAnswers()) CLog::Log(SDK, "调用安卓loginGetCurrentUserInfo::  返回值为：[" + WithoutSecrets(user) + "]");
    return user;
}
void AppUserManager::LoginDismissDialog() { Ask("loginDismissDialog"); }
void AppUserManager::DoAccountLoginOffStatic() { Ask("doAccountLoginOffStatic"); }
void AppUserManager::DoAccountLoginOffSuccessStatic() { Ask("doAccountLoginOffSuccessStatic"); }

// ---- Sharing

bool AppUserManager::IsShowShare() { return Ask<bool>("isShowShare"); }
int AppUserManager::GetShareMode() { return Ask<int>("getShareMode"); }
std::string AppUserManager::GetShareUrl() { return Ask<std::string>("getShareUrl"); }
void AppUserManager::ShareText(const std::string& title, const std::string& content, const std::string& url) {
    Game.CallLogged(SDK, "shareText", "title[{0}]content[{1}]url[{2}]", title, content, url);
}
void AppUserManager::ShareImage(const std::string& title, const std::string& content, const std::string& url,
                                const std::string& imgFile) {
    Game.CallLogged(SDK, "shareImage", "title[{0}]content[{1}]url[{2}]imgFile[{3}]", title, content, url, imgFile);
}
void AppUserManager::ShareApp(int shareType, const std::string& title, const std::string& content,
                              const std::string& imgFile, const std::vector<std::string>& args, int count) {
    AndroidClass::ShareHelper.CallStatic("shareApp", shareType, title, content, imgFile, args, count);
    if (HostAnswers())
        CLog::Log(SDK, Format("调用安卓shareApp: Sharetype[{0}]title[{1}]content[{2}]imgFile[{3}]Args[{4}]count[{5}]",
                              shareType, title, content, imgFile, Join(args, ","), count));
}
void AppUserManager::GameShareDynamicLinks(const std::string& json) {
    Game.CallLogged(SDK, "gameShareDynamicLinks", "aJson[{0}]", json);
    CLog::Log(SDK, "调用代理层gameShareDynamicLinks:aJson[" + json + "]");
}
std::string AppUserManager::GameGetCurDynamicLinks() {
    std::string link = Ask<std::string>("gameGetCurDynamicLinks");
    CLog::Log(SDK, "调用代理层gameGetCurDynamicLinks: 结果为:[" + link + "]");
    return link;
}

// ---- Screens, privacy, names and ages

bool AppUserManager::IsShowFeedback() { return Ask<bool>("isShowFeedback"); }
void AppUserManager::ShowFeedback() { Ask("showFeedback"); }
void AppUserManager::ShowUpdateDalogStatic() { Ask("showUpdateDalogStatic"); }

bool AppUserManager::IsRequestLocationInEeaOrUnknownStatic() {
    return Ask<bool>("isRequestLocationInEeaOrUnknownStatic");
}
void AppUserManager::ShowGDPRDialogStatic() { Ask("showGDPRDialogStatic"); }
bool AppUserManager::IsShowForeignPolicy() { return Ask<bool>("isShowForeignPolicy"); }
void AppUserManager::GotoPrivacyPolicyForeignStatic() { Ask("gotoPrivacyPolicyForeignStatic"); }
void AppUserManager::GotoTermsServiceForeignStatic() { Ask("gotoTermsServiceForeignStatic"); }
void AppUserManager::CheckNeedCertification() { Ask("checkNeedCertification"); }
void AppUserManager::ShowCertification() { Ask("showCertification"); }
int AppUserManager::GetUnderAgeLimitLevelStatic() { return Ask<int>("getUnderAgeLimitLevelStatic"); }
void AppUserManager::ShowEligibleAgeAlertStatic() { Ask("showEligibleAgeAlertStatic"); }
int AppUserManager::GetOrganicInstallStatic() {
    int organic = Ask<int>("getOrganicInstallStatic");
    CLog::Log(SDK, Format("调用代理层getOrganicInstallStatic: 结果为:[{0}]", organic));
    return organic;
}

// ---- Achievements

bool AppUserManager::GameServiceIsShowAchievements() {
    bool shown = Ask<bool>("gameServiceIsShowAchievements");
    CLog::Log(SDK, Format("调用代理层gameServiceIsShowAchievements: 结果为:[{0}]", shown));
    return shown;
}
void AppUserManager::GameServiceShowAchievements() {
    Ask("gameServiceShowAchievements");
    CLog::Log(SDK, "调用代理层gameServiceShowAchievements:");
}
void AppUserManager::GameServiceUnlockAchievements(int type, const std::string& achievementId, int increment) {
    constexpr const char* arguments = "atype[{0}]achievementId[{1}]increment[{2}]";
    Game.CallLogged(SDK, "gameServiceUnlockAchievements", arguments, type, achievementId, increment);
    CLog::Log(SDK, "调用代理层gameServiceUnlockAchievements:" + Format(arguments, type, achievementId, increment));
}

// ---- Rating the game

bool AppUserManager::IsShowEvaluate() { return Ask<bool>("isShowEvaluate"); }
int AppUserManager::GetEvaluateMode() { return Ask<int>("getEvaluateMode"); }
void AppUserManager::ShowEvaluate() { Ask("showEvaluate"); }

}

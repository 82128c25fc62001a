#include "common/account/LoginReports.hpp"
#include "common/account/LoginStates.hpp"
#include "engine/base/Text.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include "framework/storage/GlobalData.hpp"
#include "framework/storage/PrivateTexts.hpp"
#include "sdk/Util.hpp"
#include "sdk/device/AppInfoManager.hpp"
#include "sdk/user/AppUserManager.hpp"
#include <algorithm>

namespace CommonGameModule::Login {

void LoginSDK::OnInit(LoginFsm& fsm) {
    SubscribeEvent(static_cast<int>(LoginFSMEvent::LoginCallback),
                   [this](auto&, auto&, const Value& info) { OnLoginCallback(info.As<SdkLoginCallBackInfo>()); });
}

void LoginSDK::OnEnter(LoginFsm& fsm) {
    LoginStateBase::OnEnter(fsm);
    Listen(GlobalEventType::GameFocus, {this, &LoginSDK::OnGameFocus});
    MsgDispatcher::SendMessage(LoginEvent::LoginProgress, {User_LoginProgress::E_LoginSDK_Begin});
    if (Owner().SdkLoginType() == SdkLoginType::Login)
        StartLogin();
    else
        StartCutoverLogin();
}

void LoginSDK::OnLeave(LoginFsm& fsm, bool isShutdown) {
    ResetPauseGameStatus();
    LoginStateBase::OnLeave(fsm, isShutdown);
}

// While the host's dialog has the focus, the player may take a while. It may also close without an answer.
void LoginSDK::OnGameFocus(const Values& args) { pauseTimeLeft_ = args[0].ToBool() ? 10 : 600; }

void LoginSDK::StartLogin() {
    if (std::optional<LoginUserData> user = Util::ReadLoginUserInfo(); user && !user->userId.empty()) {
        CLog::Log("Login:本地保存了用户信息，跳过SDK登陆 UserID=" + PersonalText(user->userId));
        return FinishSdkLogin(*user);
    }
    CLog::Log("Login:用户本地信息为null，主动拉起登陆");
    const bool channelLogin = AppUserManager::Instance()->ShowLogin_Override();
    if (!channelLogin) CLog::Log("Login:渠道没有登陆，采用默认游客登陆");
    if (Owner().IsDefaultTouristLogin) CLog::Log("Login:默认的登陆方式是游客");
    if (!channelLogin || Owner().IsDefaultTouristLogin) return LoginAsGuest();
    StartPauseGameStatus();
    AppUserManager::Login(AppUserManager::LoginIn);
}

void LoginSDK::StartCutoverLogin() {
    StartPauseGameStatus();
    MsgDispatcher::SendMessage(LoginEvent::CutOverLogin);
    AppUserManager::Instance()->LoginComStatic(AppUserManager::LoginSwitch);
}

void LoginSDK::LoginAsGuest() {
    LoginUserData guest;
    guest.type = GuestType;
    guest.userId = AppInfoManager::Instance()->GetDeviceId();
    FinishSdkLogin(guest);
}

void LoginSDK::OnLoginCallback(const SdkLoginCallBackInfo& info) {
    ResetPauseGameStatus();
    const std::optional<LoginUserData> user = info.Code == 1 ? Util::ResolveUserInfo(info.UserData) : std::nullopt;
    if (user && !user->userId.empty()) {
        Report::ReportLoginSdk(1, "");
        FinishSdkLogin(*user);
    } else if (Owner().SdkLoginType() == SdkLoginType::Login) {
        LoginAsGuest();
    } else {
        Report::ReportLoginSdk(0, "");
        FailLogin(LoginFailCode::LoginSDK, "SDK登录失败：" + std::to_string(info.Code));
    }
}

void LoginSDK::FinishSdkLogin(const LoginUserData& user) {
    Owner().useInfo = {};
    Owner().useInfo.sdkUserData = user;
    GoTo<LoginServer>();
}

void LoginSDK::StartPauseGameStatus() {
    if (isPauseGame_) return;
    CLog::LogByColor(CLog::Red, Format("StartPauseGameStatus GamePauseStatus=: {0}", isPauseGame_));
    isPauseGame_ = true;
    pauseTimeLeft_ = 60;
    GlobalData::PauseGame(true);
}

void LoginSDK::ResetPauseGameStatus() {
    CLog::LogByColor(CLog::Red, Format("reset GamePausestatus11: GamePauseStatsu= {0}", isPauseGame_));
    if (!isPauseGame_) return;
    CLog::LogByColor(CLog::Red, Format("reset GamePausestatus: GamePauseStatsu= {0}", isPauseGame_));
    isPauseGame_ = false;
    GlobalData::PauseGame(false);
}

void LoginSDK::OnUpdate(LoginFsm&, float elapseSeconds, float realElapseSeconds) {
    if (isPauseGame_) {
        pauseTimeLeft_ -= std::min(realElapseSeconds, 1.0f); // the phone may have paused the game
        if (pauseTimeLeft_ <= 0) ResetPauseGameStatus();
    } else if (TimeIsOver(elapseSeconds)) {
        const bool switches = Owner().SdkLoginType() == SdkLoginType::CutoverLogin;
        FailLogin(switches ? LoginFailCode::SDKCutoverLogin : LoginFailCode::LoginSDK, "登录或者切换登录超时");
    }
}

}

#include "common/account/LoginStates.hpp"
#include "common/account/HttpManager.hpp"
#include "common/account/LoginHelper.hpp"
#include "common/account/LoginReports.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include "framework/storage/DataManagerPool.hpp"
#include "framework/storage/GameDataVersionMgr.hpp"
#include "framework/storage/GamePath.hpp"
#include "framework/storage/GlobalData.hpp"
#include "framework/storage/PrivateTexts.hpp"
#include "sdk/Util.hpp"
#include "sdk/device/SDKToolManager.hpp"
#include <limits>

namespace CommonGameModule::Login {
namespace {

void SendProgress(User_LoginProgress progress) { MsgDispatcher::SendMessage(LoginEvent::LoginProgress, {progress}); }

}

// ---- The base

std::string LoginStateBase::FullName() const { return DottedName(TypeName(typeid(*this))); }

void LoginStateBase::OnEnter(LoginFsm&) {
    Report::ReportLoginEnterFsm(FullName());
    timer_ = 0;
    Listen(GlobalEventType::HttpWebRequestError, {this, &LoginStateBase::OnRequestFailed});
    CLog::LogProcedure("Enter '" + FullName() + "' procedure.");
}

void LoginStateBase::OnLeave(LoginFsm&, bool) {
    Report::ReportLoginLeaveFsm(FullName());
    CLog::LogProcedure("Leave '" + FullName() + "' procedure.");
}

// Requests aren't repeated, so there is nothing left to wait for. Failed uploads don't count: they may belong to the
// previous user.
void LoginStateBase::OnRequestFailed(const Values& args) {
    if (!args.at(1).ToText().ends_with("/data/private/update")) StopWaiting();
}
void LoginStateBase::StopWaiting() { timer_ = std::numeric_limits<float>::max(); }

void LoginStateBase::Succeed() {
    GoTo<LoginSuccess>();
    Owner().LoginComplete(true, "");
}

void LoginStateBase::FailLogin(LoginFailCode code, const std::string& message) {
    SendProgress(User_LoginProgress::E_LoginSDK_Failed);
    LoginProcedureBase& owner = Owner();
    if (owner.SdkLoginType() == SdkLoginType::Login) {
        CLog::Log(LoginTag, "Login:登陆流程失败：" + Value(code).ToText());
        GoTo<IdelState>();
        owner.LoginFail(code, message);
    } else {
        CLog::Log(LoginTag, "Login:切换登陆流程失败：" + Value(code).ToText());
        GoTo<LoginSuccess>();
        owner.LoginFail(LoginFailCode::SDKCutoverLogin, message);
    }
}

void IdelState::OnInit(LoginFsm& fsm) { GoToOn<CheckServerConnection>(LoginFSMEvent::GoCheckServerConnection); }

// ---- The server's answer

void CheckServerConnection::OnEnter(LoginFsm& fsm) {
    LoginStateBase::OnEnter(fsm);
    Listen(GlobalEventType::ReceiveServerTime, {this, &CheckServerConnection::OnReceiveServerTime});
    if (SDKToolManager::Instance()->GetNetworkingStateStatic() != 0)
        return HttpManager::Instance()->RequestServerTime();
    CLog::Log(LoginTag, "Login:App没网");
    FailConnection("");
}

void CheckServerConnection::OnUpdate(LoginFsm&, float elapseSeconds, float) {
    if (TimeIsOver(elapseSeconds)) FailConnection("检查服务器连接超时");
}

void CheckServerConnection::OnReceiveServerTime(const Values&) {
    SendProgress(User_LoginProgress::E_CheckServerConnection_Success);
    GoTo<ServerConnectionOver>();
    Owner().SuccessToConnectionServer();
}

void CheckServerConnection::FailConnection(const std::string& message) {
    SendProgress(User_LoginProgress::E_CheckServerConnection_Failed);
    FailLogin(LoginFailCode::ServerConnection, message);
}

void ServerConnectionOver::OnInit(LoginFsm& fsm) {
    GoToOn<LoginSDK>(LoginFSMEvent::GoLoginSdk);
    GoToOn<LoginSDK>(LoginFSMEvent::GoCutoverLogin);
}

// ---- The login at the service

void LoginServer::OnInit(LoginFsm& fsm) {
    SubscribeEvent(static_cast<int>(LoginFSMEvent::LoginBindResult), [this](auto&, auto&, const Value& bind) {
        if (!answered_) return;
        if (bind.IsNull()) return FailLogin(LoginFailCode::LoginServer, "The player stays the guest");
        if (bind.ToBool() && isNewAccount_) return GoTo<CutoverLoginSynData>();
        if (!isNewAccount_) Owner().BringGame(bind.ToBool());
        ContinueAfterLogin();
    });
}

void LoginServer::OnEnter(LoginFsm& fsm) {
    LoginStateBase::OnEnter(fsm);
    answered_ = false;
    Listen(GlobalEventType::ReceiveLogin, {this, &LoginServer::OnReceiveLogin});
    SendLogin();
}

void LoginServer::OnLeave(LoginFsm& fsm, bool isShutdown) {
    LoginStateBase::OnLeave(fsm, isShutdown);
    LoginSession::ForgetLogin();
}

void LoginServer::SendLogin() {
    // What the phone doesn't tell is left out.
    auto known = [](const std::string& text) { return text.empty() ? std::nullopt : std::optional(text); };
    const LoginExt ext{.os = LoginHelper::GetOperatingSystem(),
                       .network = LoginHelper::GetNetType(),
                       .device = LoginHelper::GetDeviceID(),
                       .deviceModel = LoginHelper::GetDeviceModel(),
                       .platform = LoginHelper::GetPlatform(),
                       .channel = known(LoginHelper::GetAppChannel()),
                       .country = known(LoginHelper::GetCountry())};
    CLog::Log(LoginTag, "platform: ", *ext.platform);
    if (ext.channel) CLog::Log(LoginTag, "channel: ", *ext.channel);
    if (ext.country) CLog::Log(LoginTag, "country: ", *ext.country);

    const LoginUserData& user = *Owner().useInfo.sdkUserData;
    RequestLogin request;
    request.userId = user.userId;
    request.channel = user.type;
    request.packVersion = LoginHelper::GetAppVersion();
    request.env = ToJson(ext);
    request.deviceID = ext.device;
    request.packId = ext.channel;
    request.os = Value(LoginHelper::GetOSType()).ToText();

    CLog::Log(LoginTag, "Login:发送登陆请求：" + PersonalText(user.userId));
    SendProgress(User_LoginProgress::E_LoginServer_Begin);
    Report::ReportLoginStartServer(user.userId);
    HttpManager::Instance()->Send(static_cast<int>(HttpProtocolType::Login), request);
}

void LoginServer::OnUpdate(LoginFsm&, float elapseSeconds, float) {
    // A question to the player has no time limit.
    if (!answered_ && TimeIsOver(elapseSeconds)) FailServerLogin("登录服务器超时");
}

void LoginServer::OnReceiveLogin(const Values& args) {
    if (!args.empty() && args[0].Is<LoginInfoData>()) return OnLoginAnswer(args[0].As<LoginInfoData>());
    CLog::Error("Login:ReceiveLogin参数错误");
    FailServerLogin("ReceiveLogin参数错误");
}

void LoginServer::FailServerLogin(const std::string& message) {
    SendProgress(User_LoginProgress::E_LoginServer_Failed);
    Report::ReportLoginServer(0, 0, "", false, false);
    FailLogin(LoginFailCode::LoginServer, message);
}

void LoginServer::OnLoginAnswer(const LoginInfoData& answer) {
    answered_ = true;
    SendProgress(User_LoginProgress::E_LoginServer_Success);
    LoginProcedureBase& owner = Owner();
    owner.useInfo = {.Uid = answer.uid,
                     .shortId = answer.shortId,
                     .IsNewPlayer = !answer.isDataUploaded,
                     .IsNewDevice = answer.isNewDevice,
                     .UserId = answer.userId,
                     .Attachment = answer.attachment,
                     .Token = answer.token,
                     .userExt = answer.userExt,
                     .OpenId = answer.openId,
                     .haroute = answer.haroute,
                     .Lobby = answer.lobby,
                     .LobbyHost = answer.lobbyHost,
                     .Param = answer.param,
                     .sdkUserData = owner.useInfo.sdkUserData};
    owner.OnAccountKnown();
    // The new token is valid. Without this, the data could not be sent.
    ILoginProcedure::IsLoginInvalid = false;
    Report::ReportLoginServer(answer.uid, 1, "", answer.isNewDevice, answer.isNewPlayer);
    if (answer.isNewPlayer) Report::ReportLoginRegister();

    // Set before asking, as the game may answer at once.
    ILoginProcedure::accountType = owner.TypeOfAccount();
    isNewAccount_ = answer.isNewPlayer;
    if (!AsksToBind()) ContinueAfterLogin();
}

bool LoginServer::AsksToBind() {
    LoginProcedureBase& owner = Owner();
    if (owner.SdkLoginType() == SdkLoginType::Login) return false; // only a change of account leaves a guest behind
    if (!owner.LastUseInfo() || !IsGuest(owner.LastUseInfo()->sdkUserData) || IsGuest(owner.SdkUser())) return false;
    if (isNewAccount_)
        owner.ShowBindConfirmTips();
    else if (owner.AllowOldPlayerBindTourist())
        owner.ShowOldUserBindConfirmTips();
    else
        return false;
    return true;
}

void LoginServer::ContinueAfterLogin() {
    if (ILoginProcedure::accountType != AccountType::OnlyLogin) return GoTo<LoginSynData>();
    GlobalData::SetLoginUserID(std::to_string(Owner().Uid()));
    Succeed();
}

// ---- The data

void LoginSynData::OnEnter(LoginFsm& fsm) {
    LoginStateBase::OnEnter(fsm);
    Listen(GlobalEventType::LoginSynDataOver, {this, &LoginSynData::OnSynDataOver});
    Listen(GlobalEventType::ReceiveDataUploaded, {this, &LoginSynData::SynSuccess});
    lastLoginUserId_ = GlobalData::LoginUserID();
    const LoginUseInfo& user = Owner().useInfo;
    GameDataVersionMgr::Instance().UserLogin(user.Uid, user.IsNewDevice, user.IsNewPlayer);
}

void LoginSynData::OnLeave(LoginFsm& fsm, bool isShutdown) {
    LoginStateBase::OnLeave(fsm, isShutdown);
    if (isShutdown) GiveUp(); // the player is leaving the game
}

void LoginSynData::OnSynDataOver(const Values& args) {
    Report::ReportLoginSynDataFsmSuccess();
    if (!Owner().useInfo.IsNewPlayer) return SynSuccess(args);
    if (lastLoginUserId_.empty()) KeepUser();
    HttpManager::Instance()->LoginTransmitter()->RequestDataUploaded();
}

// What was played on the device before the first login now belongs to this user, even if the last answer never comes.
void LoginSynData::KeepUser() {
    lastLoginUserId_ = GlobalData::LoginUserID();
    DataManagerPool::SetSaveDisabled(false);
    Util::SaveLoginUserInfo(*Owner().useInfo.sdkUserData);
    UserDataPrefs::OnSave();
    DataManagerPool::SetSaveDisabled(true);
}

void LoginSynData::SynSuccess(const Values&) { Succeed(); }

void LoginSynData::OnUpdate(LoginFsm&, float elapseSeconds, float) {
    // Nothing more comes once the login has become invalid, for example because of a login on another phone.
    if (!TimeIsOver(elapseSeconds, 30) && !ILoginProcedure::IsLoginInvalid) return;
    GiveUp();
    FailLogin(LoginFailCode::SynData, "同步数据超时");
}

void LoginSynData::GiveUp() {
    GlobalData::SetLoginUserID(lastLoginUserId_);
    GamePath::Instance().ReshReruRizaDataPath();
    GameDataVersionMgr::Instance().CloseSynData();
}

void CutoverLoginSynData::OnEnter(LoginFsm& fsm) {
    LoginStateBase::OnEnter(fsm);
    const LoginProcedureBase& owner = Owner();
    Listen(GlobalEventType::ServerBindOver, {this, &CutoverLoginSynData::OnServerBindOver});
    HttpManager::Instance()->RequestCutoverLoginData(owner.SdkUser()->userId, owner.LastUseInfo()->sdkUserData->userId,
                                                     owner.LastUid());
}

void CutoverLoginSynData::OnUpdate(LoginFsm&, float elapseSeconds, float) {
    if (TimeIsOver(elapseSeconds) || ILoginProcedure::IsLoginInvalid)
        FailLogin(LoginFailCode::ServerCutoverLogin, "绑定数据超时");
}

void CutoverLoginSynData::OnServerBindOver(const Values& args) {
    if (args.empty()) return CLog::Error("Login:ReceiveLogin参数错误");
    const auto answer = FromJson<ResponseBindInfo>(args[0].ToText());
    // A forced bind reports refusals, too.
    if (!answer || answer->code != 0 || !Json::Parse(args[0].ToText())["data"].IsObject()) return;
    Report::ReportLoginBind();
    Owner().useInfo.Param = answer->data.param;
    Owner().useInfo.LobbyHost = answer->data.lobbyHost;
    Succeed();
}

void LoginSuccess::OnInit(LoginFsm& fsm) {
    GoToOn<LoginSDK>(LoginFSMEvent::GoCutoverLogin);
    GoToOn<IdelState>(LoginFSMEvent::LoginOut);
    GoToOn<IdelState>(LoginFSMEvent::LoginInvalid);
}

}

#include "common/account/LoginProcedureBase.hpp"
#include "common/account/HttpManager.hpp"
#include "common/account/HttpNetAcion.hpp"
#include "common/account/LoginHelper.hpp"
#include "common/account/LoginOutUI.hpp"
#include "common/account/LoginReports.hpp"
#include "common/account/LoginStates.hpp"
#include "engine/base/Text.hpp"
#include "engine/data/Files.hpp"
#include "engine/data/Saves.hpp"
#include "engine/time/Clock.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/GameFrameEntry.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include "framework/storage/DataManagerPool.hpp"
#include "framework/storage/EncryptedFileStore.hpp"
#include "framework/storage/GameDataVersionMgr.hpp"
#include "framework/storage/GamePath.hpp"
#include "framework/storage/GlobalData.hpp"
#include "sdk/Util.hpp"
#include "sdk/purchases/PaidOrders.hpp"
#include "sdk/user/AppUserManager.hpp"

namespace CommonGameModule::Login {

void LoginProcedureBase::Init(const std::string& baseUrl, const std::string& appVersion) {
    HttpManager::Instance()->Init(baseUrl);
    CloudSaveAccount::Connect();
    LoginHelper::SetAppVersion(appVersion);
    AppUserManager::Instance()->LoginProcedure = this;
    ILoginProcedure::IsLoginInvalid = false; // it may be left over from the last procedure
    useInfo = {};
    fsm_ = &GameFrameEntry::GetModule<FsmManager>().CreateFsm<LoginProcedureBase>(
        "", this,
        {Make<IdelState>(), Make<class CheckServerConnection>(), Make<ServerConnectionOver>(), Make<LoginSDK>(),
         Make<LoginServer>(), Make<LoginSynData>(), Make<CutoverLoginSynData>(), Make<class LoginSuccess>()});
    fsm_->Start<IdelState>();
    Listen(GlobalEventType::ReadyExitGame, {this, &LoginProcedureBase::OnReadyExitGame});
    Listen(GlobalEventType::ReceiveLoginOut, {this, &LoginProcedureBase::OnLoginOutMessage});
    Listen(GlobalEventType::HttpWebRequestError, {this, &LoginProcedureBase::OnWebRequestError});
    Listen(GlobalEventType::ReceiveGetOtherGameData, {this, &LoginProcedureBase::OnOtherGameDataMessage});
    Listen(GlobalEventType::ReceiveUserAttachment, {this, &LoginProcedureBase::OnUserAttachmentMessage});
}

void LoginProcedureBase::Dispose() {
    StopListening();
    if (fsm_) GameFrameEntry::GetModule<FsmManager>().DestroyFsm(std::exchange(fsm_, nullptr));
    if (IsLogining()) {
        SetIsLogining(false);
        GiveUpLogin();
    }
    useInfo = {};
    Ref<AppUserManager> users = AppUserManager::Instance();
    if (users->LoginProcedure == this) users->LoginProcedure = nullptr;
}

// Ends a running login, so that the game's last save goes to the user who played it.
void LoginProcedureBase::OnReadyExitGame(const Values&) {
    if (IsLogining()) Dispose();
}

// ---- The flows

void LoginProcedureBase::Fire(LoginFSMEvent event, const Value& userData) {
    if (fsm_) fsm_->FireEvent(this, static_cast<int>(event), userData);
}

template<class State>
bool LoginProcedureBase::IsIn() const {
    return fsm_ && fsm_->CurrentState().As<State>();
}

bool LoginProcedureBase::IsIdle() const { return IsIn<IdelState>(); }
bool LoginProcedureBase::IsLoggedIn() const { return IsIn<class LoginSuccess>() && useInfo.sdkUserData; }

// The very first check is always allowed.
bool LoginProcedureBase::MayCheckServer() const {
    return nextCheckTime_ == 0 || engine::Time().Time() > nextCheckTime_;
}

bool LoginProcedureBase::CheckServerConnection() {
    CLog::Log(LoginTag, Format("检查服务器连接时得状态：{0}", fsm_ ? fsm_->CurrentStateName() : ""));
    if (!MayCheckServer()) {
        FailToConnectionServer(LoginFailCode::CheckConnectionOften);
        return false;
    }
    if (!IsIdle()) {
        FailToConnectionServer(LoginFailCode::FSMStateError);
        return false;
    }
    loginType_ = Login::SdkLoginType::Login;
    MsgDispatcher::SendMessage(LoginEvent::LoginProgress, {User_LoginProgress::E_CheckServerConnection_Begin});
    Fire(LoginFSMEvent::GoCheckServerConnection);
    return true;
}

void LoginProcedureBase::Login() {
    if (!IsIn<ServerConnectionOver>()) return;
    lastUid_ = ParseInt64(GlobalData::LoginUserID()).value_or(0);
    SetIsLogining(true);
    loginType_ = Login::SdkLoginType::Login;
    Report::ReportLoginRequest(loginType_);
    Fire(LoginFSMEvent::GoLoginSdk);
}

bool LoginProcedureBase::CanCutoverLogin() const {
    if (!AppUserManager::Instance()->ShowLogin_Override()) {
        CLog::Log("Login:当前渠道不支持登陆");
        return false;
    }
    if (!Util::ReadLoginUserInfo()) {
        CLog::Warning("上一个用户未登录到SDK，不能进行切换登陆");
        return false;
    }
    if (GlobalData::LoginUserID().empty()) {
        CLog::Warning("上一个用户UID为空，不能进行切换登陆");
        return false;
    }
    return IsIn<ServerConnectionOver>() || IsIn<class LoginSuccess>();
}

bool LoginProcedureBase::CutoverLogin() {
    if (!CanCutoverLogin()) return false;
    if (!useInfo.sdkUserData) useInfo.sdkUserData = Util::ReadLoginUserInfo();
    lastUseInfo_ = useInfo;
    lastUid_ = ParseInt64(GlobalData::LoginUserID()).value_or(0);
    lastSession_ = LoginSession::Current();
    SetIsLogining(true);
    loginType_ = Login::SdkLoginType::CutoverLogin;
    Report::ReportLoginRequest(loginType_);
    Fire(LoginFSMEvent::GoCutoverLogin);
    return true;
}

void LoginProcedureBase::loginCallback(int code, const std::string& userData) {
    Fire(LoginFSMEvent::LoginCallback, SdkLoginCallBackInfo{code, userData});
}

void LoginProcedureBase::LoginInvalid(int code) {
    ILoginProcedure::LoginInvalid(code);
    if (isDeletionInDoubt_ && code == HttpErrorCode::TOKEN_INVALID) return OnAccountDeleted();
    Fire(LoginFSMEvent::LoginInvalid);
}

// The service has lost this device's guest, for example after going back to an older backup, and has assigned a new
// number. Unlike an account, a guest can't have been deleted on another device.
bool LoginProcedureBase::IsForgottenGuest() const {
    return loginType_ == Login::SdkLoginType::Login && lastUid_ > 0 && lastUid_ != useInfo.Uid &&
           IsGuest(Util::ReadLoginUserInfo());
}

// The guest's games continue under the new number, even those that aren't running. The running game also replaces what
// the service has: an earlier login may have broken off after sending an older save.
void LoginProcedureBase::KeepForgottenGuest() {
    BringGame(true);
    const std::string last = "/" + std::to_string(lastUid_), now = "/" + std::to_string(useInfo.Uid);
    for (const std::string& game : engine::FoldersIn(GamePath::Instance().RootPath())) {
        if (!engine::FolderExists(game + last)) continue;
        for (const std::string& file : engine::FilesIn(game + last))
            engine::CopyFile(file, game + now + file.substr(file.rfind('/')));
    }
}

// If a guest's data was bound to an account but the answer got lost, the player carried on as the guest. The service
// forgets the guest as soon as the account is used, so there is no way back, even if this login fails.
void LoginProcedureBase::OnAccountKnown() {
    if (IsForgottenGuest()) Guarded("The guest's new number", [this] { KeepForgottenGuest(); });
    if (loginType_ != Login::SdkLoginType::CutoverLogin || useInfo.Uid != lastUid_) return;
    lastUseInfo_ = useInfo;
    lastSession_ = LoginSession::Current();
    Util::SaveLoginUserInfo(*useInfo.sdkUserData);
}

void LoginProcedureBase::ShowBindConfirmTips() {
    CLog::Warning("Login:触发了游客绑定新账号逻辑，登录流程中断，请用户进行是否绑定选择");
}
void LoginProcedureBase::ShowOldUserBindConfirmTips() {
    CLog::Warning("Login:触发了游客绑定已有数据账号逻辑，登录流程中断，请用户进行是否绑定选择");
}

void LoginProcedureBase::ReadAccount(const std::vector<std::string>& keys, Callback<void(const AccountData&)> read) {
    constexpr int protocol = int(HttpProtocolType::GetPlayerData);
    auto answered = [self = Ref(this), read](const std::string& text) {
        const auto answer = FromJson<ResponseGetData>(text);
        if (self && answer && answer->code == 0) return read(answer->data.data);
        if (self) self->RefuseBindQuestion();
    };
    auto ended = [self = Ref(this)](HttpOutcome outcome) {
        if (self && outcome != HttpOutcome::Answered) self->RefuseBindQuestion();
    };
    HttpExchange{protocol, HttpUrl::Find(protocol), "", answered, ended}.Send(RequestList{keys});
}

void LoginProcedureBase::BringGame(bool own) {
    for (const std::string& key : DataManagerPool::Instance().SyncedKeys())
        if (Brings(key, own)) broughtGame_.Add(key, EncryptedFileStore::ReadDataFile(key, true));
}

void LoginProcedureBase::LoginFail(LoginFailCode code, const std::string& message) {
    LoginComplete(false, message);
    if (code != LoginFailCode::ServerConnection) return;
    nextCheckTime_ = engine::Time().Time() + 10;
    FailToConnectionServer(code);
}

void LoginProcedureBase::LoginComplete(bool success, const std::string& message) {
    SetIsLogining(false);
    if (success) {
        hasLoggedIn_ = true;
        ILoginProcedure::IsLoginInvalid = false;
        TakeOverOrders();
        const OrderedMap<std::string, std::string> game = std::exchange(broughtGame_, {});
        {
            const SaveTogether userAndAllThatIsHis;
            if (useInfo.sdkUserData) Util::SaveLoginUserInfo(*useInfo.sdkUserData);
            UserDataPrefs::OnSave();
            for (const auto& [key, json] : game) EncryptedFileStore::SaveDataFile(key, json, true);
        }
        DataManagerPool::Instance().Reload(game.Keys());
        DataManagerPool::Instance().UploadKeys(game.Keys());
        LoginSuccess();
        return Report::ReportLoginSuccess();
    }
    GiveUpLogin();
    if (!message.empty()) Report::ReportLoginFail(message);
}

// Orders that were paid before the login, by nobody or by the guest who has left, now belong to the account. The
// guest's save may be gone.
void LoginProcedureBase::TakeOverOrders() {
    const std::string user = GlobalData::LoginUserID();
    PaidOrders::HandOver("", user);
    const bool wasGuest = loginType_ == Login::SdkLoginType::CutoverLogin && lastUseInfo_ &&
                          IsGuest(lastUseInfo_->sdkUserData) && !IsGuest(useInfo.sdkUserData);
    const std::string last = std::to_string(lastUid_);
    if (wasGuest || IsForgottenGuest()) PaidOrders::HandOver(last, user);
    // Nobody has chosen another account, so the last one was deleted on another device.
    if (loginType_ == Login::SdkLoginType::Login && last != user) PaidOrders::Release(last);
}

void LoginProcedureBase::GiveUpLogin() {
    broughtGame_.Clear();
    if (loginType_ == Login::SdkLoginType::Login) return EndSession();
    // Nobody needs what was queued for a failed login; the previous user's uploads stay.
    if (LoginSession::Current().number != lastSession_.number)
        HttpManager::Instance()->LoginTransmitter()->DropQueued();
    ReturnToLastUser();
}

void LoginProcedureBase::EndSession() {
    HttpManager::Instance()->LoginTransmitter()->DropQueued();
    ILoginProcedure::accountType = AccountType::None;
    LoginSession::Resume({});
}

AccountType LoginProcedureBase::TypeOfAccount() const {
    if (!NeedSynData()) return AccountType::OnlyLogin;
    return IsGuest(useInfo.sdkUserData) ? AccountType::Tourist : AccountType::Account;
}

void LoginProcedureBase::ReturnToLastUser() {
    useInfo = lastUseInfo_.value_or(LoginUseInfo());
    ILoginProcedure::accountType = TypeOfAccount();
    LoginSession::Resume(lastSession_);
    // After a bind, the folder isn't that of the number in useInfo.
    GlobalData::SetLoginUserID(std::to_string(lastUid_));
    GamePath::Instance().ReshReruRizaDataPath();
    UserDataPrefs::OnSave();
}

// ---- Other requests

void LoginProcedureBase::UploadUserExt(const std::string& userExt) {
    if (!hasLoggedIn_ || IsLogining()) return CLog::Log(LoginTag, "请先登录完");
    HttpManager::Instance()->UploadUserExtNet(userExt);
}

void LoginProcedureBase::GetOtherPlayerData(std::int64_t uid, const std::vector<std::string>& keys) {
    HttpManager::Instance()->LoginTransmitter()->GetOtherPlayerData(uid, keys);
}

void LoginProcedureBase::OnOtherGameDataMessage(const Values& args) {
    using Data = OrderedMap<std::string, std::string>;
    if (args.size() < 2) return CLog::Error("Login:ReceiveGetOtherGameData参数错误");
    const bool hasUid = args[0].Is<std::int64_t>(), hasData = args[1].Is<Data>();
    if (!hasUid || !hasData) CLog::Error("ReceiveGetOtherGameData:", args[0], args[1]);
    OnReceiveOtherPlayerData(hasUid ? args[0].As<std::int64_t>() : -1, hasData ? args[1].As<Data>() : Data());
}

void LoginProcedureBase::OnUserAttachmentMessage(const Values& args) {
    using List = std::vector<UserAttachmentInfo>;
    if (args.empty()) return CLog::Error("Login:ReceiveUserAttachment参数错误");
    if (!args[0].Is<List>()) CLog::Error("ReceiveUserAttachment:", args[0]);
    OnReceiveUserAttachment(args[0].Is<List>() ? args[0].As<List>() : List());
}

// ---- Deleting an account

void LoginProcedureBase::LogOut(Ref<ResourceCollection> resources) {
    if (!loginOutUI_) loginOutUI_ = LoginOutUI::Create(resources);
    loginOutUI_->Node().SetActive(true);
    loginOutUI_->Show({this, &LoginProcedureBase::RequestLoginOut});
}

void LoginProcedureBase::RequestLoginOut() {
    if (!useInfo.sdkUserData) return loginOutUI_->LoginOutComplete(false);
    // If the game is closed before it hears of the deletion, the next login must not take this for a forgotten guest.
    if (IsGuest(useInfo.sdkUserData)) Util::DeleteLoginInfo();
    HttpManager::Instance()->LoginTransmitter()->RequestLoginOut(0, useInfo.sdkUserData->userId);
}

void LoginProcedureBase::OnLoginOutMessage(const Values& args) {
    if (args.empty()) return CLog::Error("Login:ReceiveLoginOut参数错误");
    isDeletionInDoubt_ = false;
    const int state = args[0].ToInt();
    constexpr int failed = -1, unregistered = 2;
    if (state == unregistered) return OnAccountDeleted();
    if (!loginOutUI_ || !useInfo.sdkUserData) return;
    Util::SaveLoginUserInfo(*useInfo.sdkUserData);
    if (state == failed)
        loginOutUI_->LoginOutComplete(false);
    else
        loginOutUI_->HideLoading();
}

void LoginProcedureBase::OnAccountDeleted() {
    Dispose();    // the game keeps running behind the notice, and its data would go to whoever logs in
    EndSession(); // the service would refuse what the game keeps saving
    ILoginProcedure::IsLoginInvalid = false;
    PaidOrders::Release(GlobalData::LoginUserID());
    GameDataVersionMgr::Instance().ForgetUser();
    lastUseInfo_.reset();
    lastUid_ = -1;
    Util::DeleteLoginInfo();
    UserDataPrefs::OnSave();
    DataManagerPool::SetSaveDisabled(true); // until the next start
    if (loginOutUI_) loginOutUI_->LoginOutComplete(true);
}

void LoginProcedureBase::OnWebRequestError(const Values& args) {
    if (args.size() < 2 || !args[1].ToText().ends_with("/data/unreg") || !loginOutUI_) return;
    isDeletionInDoubt_ = !isDeletionInDoubt_;
    if (isDeletionInDoubt_)
        RequestLoginOut();
    else
        OnLoginOutMessage({-1});
}

}

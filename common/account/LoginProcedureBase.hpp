#pragma once
#include "common/account/HttpExchange.hpp"
#include "common/account/LoginTypes.hpp"
#include "framework/core/FsmManager.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include "framework/resources/ResourceCollection.hpp"
#include "sdk/user/ILoginProcedure.hpp"

namespace CommonGameModule::Login {

class LoginOutUI;

// Logs the player in and knows who it is. A game derives its own and says what follows:
//
//     class LoginCtrl : public LoginProcedureBase {
//         void SuccessToConnectionServer() override { Login(); }
//         void LoginSuccess() override { EnterGame(); }
//     };
//     login.Init("https://example.org/mini-data", "");
//     login.CheckServerConnection();
//
// The steps are the states in LoginStates.hpp: the service is asked for its time, the host for the player, the service
// for his number and token; then both sides get the newer of their saves. A player without an account at the host is a
// guest until CutoverLogin switches to one. Each flow ends with one LoginComplete, a failed one within LoginFail.
class LoginProcedureBase : public ILoginProcedure, public Listener {
public:
    ~LoginProcedureBase() override {
        Guarded("The end of the login", [this] { LoginProcedureBase::Dispose(); });
    }
    void Init(const std::string& baseUrl, const std::string& appVersion) override;
    virtual void Dispose();

    // False when it can't begin now: a login is under way or complete, or the service did not answer a moment ago.
    bool CheckServerConnection();
    // The last check has not failed a moment ago.
    bool MayCheckServer() const;
    // Once the service has answered the check.
    void Login();
    // Lets the player choose another account at the host. False, and nothing changed, when that can't begin now.
    bool CutoverLogin();
    bool CanCutoverLogin() const;
    // Nobody is logged in, and no login runs.
    bool IsIdle() const;
    bool IsLoggedIn() const;

    void loginCallback(int code, const std::string& userData) override;
    using ILoginProcedure::LoginInvalid;
    void LoginInvalid(int code) override;
    // The service has told who logs in.
    void OnAccountKnown();

    // A short text of the game that the service keeps with the user.
    void UploadUserExt(const std::string& userExt);
    void GetOtherPlayerData(std::int64_t uid, const std::vector<std::string>& keys);
    // Opens the screen on which players can delete their account.
    void LogOut(Ref<ResourceCollection> resources = {});

    LoginUseInfo useInfo;
    std::int64_t Uid() const { return useInfo.Uid; }
    bool IsNewDevice() const { return useInfo.IsNewDevice; }
    const std::optional<LoginUserData>& SdkUser() const { return useInfo.sdkUserData; }
    // The kind of the running or the last flow.
    Login::SdkLoginType SdkLoginType() const { return loginType_; }
    // The user before a change of account, and the number of the folder in use.
    const std::optional<LoginUseInfo>& LastUseInfo() const { return lastUseInfo_; }
    std::int64_t LastUid() const { return lastUid_; }

    // What a game may say.
    bool IsDefaultTouristLogin = false; // an unknown player is a guest; the host is not asked
    virtual bool NeedSynData() const { return true; }
    // Whether to ask if a guest's data should replace that of the account that was logged in to.
    virtual bool AllowOldPlayerBindTourist() const { return false; }
    // Whether BringGame takes the data of this key.
    virtual bool Brings(const std::string& key, bool own) const { return own; }
    virtual void SuccessToConnectionServer() = 0;
    virtual void FailToConnectionServer(LoginFailCode code) {}
    // A guest has logged in to an account that is new, or that has data. The login waits for one of the answers below.
    virtual void ShowBindConfirmTips();
    virtual void ShowOldUserBindConfirmTips();
    void AnswerBindQuestion(bool bind) { Fire(LoginFSMEvent::LoginBindResult, bind); }
    // The player remains the guest, and the login fails. Has no effect once the question has been answered.
    void RefuseBindQuestion() { Fire(LoginFSMEvent::LoginBindResult); }
    // Reads what the service keeps for the account, by data key. If that fails, the question is refused.
    using AccountData = OrderedMap<std::string, std::string>;
    void ReadAccount(const std::vector<std::string>& keys, Callback<void(const AccountData&)> read);
    // The guest has chosen his own game, or that of the account. What he takes along continues after the login in the
    // account, as if it had been played there.
    void BringGame(bool own);
    virtual void LoginSuccess() = 0;
    virtual void LoginFail(LoginFailCode code, const std::string& message);
    virtual void LoginComplete(bool success, const std::string& message);
    virtual void OnReceiveOtherPlayerData(std::int64_t uid, const OrderedMap<std::string, std::string>& data) {}
    virtual void OnReceiveUserAttachment(const std::vector<UserAttachmentInfo>& attachments) {}

    // The kind of account that the current user has.
    AccountType TypeOfAccount() const;

private:
    template<class State>
    bool IsIn() const;
    void Fire(LoginFSMEvent event, const Value& userData = {});
    bool IsForgottenGuest() const;
    void KeepForgottenGuest();
    void TakeOverOrders();
    // After a login that came to nothing.
    void GiveUpLogin();
    void EndSession();
    void ReturnToLastUser();
    void OnReadyExitGame(const Values& args);

    void RequestLoginOut();
    void OnAccountDeleted();
    void OnLoginOutMessage(const Values& args);
    void OnWebRequestError(const Values& args);
    void OnOtherGameDataMessage(const Values& args);
    void OnUserAttachmentMessage(const Values& args);

    Ref<Fsm<LoginProcedureBase>> fsm_;
    double nextCheckTime_ = 0;
    Login::SdkLoginType loginType_ = Login::SdkLoginType::Login;
    std::optional<LoginUseInfo> lastUseInfo_;
    std::int64_t lastUid_ = 0;
    OrderedMap<std::string, std::string> broughtGame_; // the saved data, by key
    AcceptedLogin lastSession_;
    bool hasLoggedIn_ = false;
    Ref<LoginOutUI> loginOutUI_;
    // The answer to the deletion was lost. The service is asked again: if it no longer knows the login, the account is gone.
    bool isDeletionInDoubt_ = false;
};

}

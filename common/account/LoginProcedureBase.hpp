#pragma once
#include "common/account/HttpExchange.hpp"
#include "common/account/LoginTypes.hpp"
#include "framework/core/FsmManager.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include "framework/resources/ResourceCollection.hpp"
#include "sdk/user/ILoginProcedure.hpp"

namespace CommonGameModule::Login {

class LoginOutUI;

// Logs the player in and knows who that is. A game derives its own and says what happens next:
//
//     class LoginCtrl : public LoginProcedureBase {
//         void SuccessToConnectionServer() override { Login(); }
//         void LoginSuccess() override { EnterGame(); }
//     };
//     login.Init("https://example.org/mini-data", "");
//     login.CheckServerConnection();
//
// The steps are the states in LoginStates.hpp: they ask the service for its time, the host for the player, and the
// service for the player's number and token; then the device and the account both get the newer of their saves. A
// player without an account at the host is a guest until CutoverLogin switches to one. Each flow ends with one call of
// LoginComplete; after a failure, LoginFail makes it.
class LoginProcedureBase : public ILoginProcedure, public Listener {
public:
    ~LoginProcedureBase() override {
        Guarded("The end of the login", [this] { LoginProcedureBase::Dispose(); });
    }
    void Init(const std::string& baseUrl, const std::string& appVersion) override;
    virtual void Dispose();

    // False if it can't start now: a login is running or complete, or the service didn't answer a moment ago.
    bool CheckServerConnection();
    // False if the last check failed only a moment ago.
    bool MayCheckServer() const;
    // Call it once the service has answered the check.
    void Login();
    // Lets the player choose another account at the host. Returns false and changes nothing if it can't start now.
    bool CutoverLogin();
    bool CanCutoverLogin() const;
    // Nobody is logged in, and no login is running.
    bool IsIdle() const;
    bool IsLoggedIn() const;

    void loginCallback(int code, const std::string& userData) override;
    using ILoginProcedure::LoginInvalid;
    void LoginInvalid(int code) override;
    // Called once the service has said who is logging in.
    void OnAccountKnown();

    // Sends a short text from the game, which the service keeps with the user.
    void UploadUserExt(const std::string& userExt);
    void GetOtherPlayerData(std::int64_t uid, const std::vector<std::string>& keys);
    // Opens the screen on which players can delete their account.
    void LogOut(Ref<ResourceCollection> resources = {});

    LoginUseInfo useInfo;
    std::int64_t Uid() const { return useInfo.Uid; }
    bool IsNewDevice() const { return useInfo.IsNewDevice; }
    const std::optional<LoginUserData>& SdkUser() const { return useInfo.sdkUserData; }
    // The kind of the current or last flow.
    Login::SdkLoginType SdkLoginType() const { return loginType_; }
    // The user before a change of account, and the number of the folder in use.
    const std::optional<LoginUseInfo>& LastUseInfo() const { return lastUseInfo_; }
    std::int64_t LastUid() const { return lastUid_; }

    // What a game can override.
    bool IsDefaultTouristLogin = false; // an unknown player is a guest; the host is not asked
    virtual bool NeedSynData() const { return true; }
    // Whether to ask if the guest's data should replace that of the account.
    virtual bool AllowOldPlayerBindTourist() const { return false; }
    // Whether BringGame takes the data with this key.
    virtual bool Brings(const std::string& key, bool own) const { return own; }
    virtual void SuccessToConnectionServer() = 0;
    virtual void FailToConnectionServer(LoginFailCode code) {}
    // Called when a guest has logged in to an account that is new, or that has data. The login then waits for one of
    // the answers below.
    virtual void ShowBindConfirmTips();
    virtual void ShowOldUserBindConfirmTips();
    void AnswerBindQuestion(bool bind) { Fire(LoginFSMEvent::LoginBindResult, bind); }
    // The player stays a guest, and the login fails. Has no effect once the question has been answered.
    void RefuseBindQuestion() { Fire(LoginFSMEvent::LoginBindResult); }
    // Reads what the service keeps for the account, by data key. If that fails, it calls RefuseBindQuestion.
    using AccountData = OrderedMap<std::string, std::string>;
    void ReadAccount(const std::vector<std::string>& keys, Callback<void(const AccountData&)> read);
    // The guest has chosen their own game, or that of the account. What they take along continues in the account after
    // the login, as if it had been played there.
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
    // Cleans up after a failed login.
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
    // The answer to the deletion was lost, so the request is repeated. If the service no longer knows the login, the
    // account is gone.
    bool isDeletionInDoubt_ = false;
};

}

#pragma once
#include "common/account/LoginProcedureBase.hpp"
#include "framework/core/LogTAG.hpp"

namespace CommonGameModule::Login {

using LoginFsm = Fsm<LoginProcedureBase>;
inline constexpr LogTAG LoginTag = LogTAG::Login;

// The base class for the steps of a login. If a step fails, the flow ends.
class LoginStateBase : public FsmState<LoginProcedureBase> {
public:
    void OnEnter(LoginFsm& fsm) override;
    void OnLeave(LoginFsm& fsm, bool isShutdown) override;

protected:
    static constexpr float LoginTimeOut = 10; // seconds of game time

    LoginProcedureBase& Owner() const { return Machine().Owner(); }
    template<class State>
    void GoTo() {
        ChangeState<State>(Machine());
    }
    template<class State>
    void GoToOn(LoginFSMEvent event) {
        SubscribeEvent(static_cast<int>(event), [this](auto&...) { GoTo<State>(); });
    }
    // True once the state has lasted this long, or if the service's answer won't come.
    bool TimeIsOver(float elapseSeconds, float limit = LoginTimeOut) { return (timer_ += elapseSeconds) >= limit; }
    virtual void OnRequestFailed(const Values& args);
    void StopWaiting();
    void Succeed();
    // A failed login ends in the idle state; a failed change of account returns to the previous user.
    void FailLogin(LoginFailCode code, const std::string& message);

private:
    std::string FullName() const;
    float timer_ = 0;
};

class IdelState : public LoginStateBase {
public:
    void OnInit(LoginFsm& fsm) override;
};

// Waits for the server's time.
class CheckServerConnection : public LoginStateBase {
public:
    void OnEnter(LoginFsm& fsm) override;
    void OnUpdate(LoginFsm& fsm, float elapseSeconds, float realElapseSeconds) override;

private:
    void OnReceiveServerTime(const Values& args);
    void FailConnection(const std::string& message);
};

class ServerConnectionOver : public LoginStateBase {
public:
    void OnInit(LoginFsm& fsm) override;
};

// Finds out who the player is: the one from the last login, the one the host names, or a guest.
class LoginSDK : public LoginStateBase {
public:
    void OnInit(LoginFsm& fsm) override;
    void OnEnter(LoginFsm& fsm) override;
    void OnUpdate(LoginFsm& fsm, float elapseSeconds, float realElapseSeconds) override;
    void OnLeave(LoginFsm& fsm, bool isShutdown) override;

private:
    void StartLogin();
    void StartCutoverLogin();
    void LoginAsGuest();
    void OnLoginCallback(const SdkLoginCallBackInfo& info);
    void OnGameFocus(const Values& args);
    void FinishSdkLogin(const LoginUserData& user);
    // The game pauses under the host's dialog, but not forever.
    void StartPauseGameStatus();
    void ResetPauseGameStatus();

    bool isPauseGame_ = false;
    float pauseTimeLeft_ = 0; // real seconds
};

// Logs in to the account service.
class LoginServer : public LoginStateBase {
public:
    void OnInit(LoginFsm& fsm) override;
    void OnEnter(LoginFsm& fsm) override;
    void OnUpdate(LoginFsm& fsm, float elapseSeconds, float realElapseSeconds) override;
    void OnLeave(LoginFsm& fsm, bool isShutdown) override;

private:
    void SendLogin();
    void OnReceiveLogin(const Values& args);
    void OnLoginAnswer(const LoginInfoData& answer);
    // Whether the player must first decide what happens to the guest's data.
    bool AsksToBind();
    void ContinueAfterLogin();
    void FailServerLogin(const std::string& message);

    bool answered_ = false, isNewAccount_ = false;
};

// Waits until the device and the account both have the newer save.
class LoginSynData : public LoginStateBase {
public:
    void OnEnter(LoginFsm& fsm) override;
    void OnUpdate(LoginFsm& fsm, float elapseSeconds, float realElapseSeconds) override;
    void OnLeave(LoginFsm& fsm, bool isShutdown) override;

private:
    void OnRequestFailed(const Values&) override { StopWaiting(); }
    void OnSynDataOver(const Values& args);
    void SynSuccess(const Values& args);
    void KeepUser();
    // Returns to the previous user's folder.
    void GiveUp();
    std::string lastLoginUserId_;
};

// Binds the guest's data to the account. The player continues with this data, so nothing has to be copied.
class CutoverLoginSynData : public LoginStateBase {
public:
    void OnEnter(LoginFsm& fsm) override;
    void OnUpdate(LoginFsm& fsm, float elapseSeconds, float realElapseSeconds) override;

private:
    void OnServerBindOver(const Values& args);
};

// The player is logged in.
class LoginSuccess : public LoginStateBase {
public:
    void OnInit(LoginFsm& fsm) override;
};

}

#pragma once
#include "common/account/LoginProcedureBase.hpp"
#include "engine/time/Date.hpp"
#include "framework/ui/UpdateManager.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {

// The main game's login. The first login leads to the home screen, whether it succeeds or not; after a later one, the
// game is rebuilt from the player's save. UserNetControl starts and owns it.
class LoginCtrl : public CommonGameModule::Login::LoginProcedureBase {
public:
    using LoginFailCode = CommonGameModule::Login::LoginFailCode;

    bool isLoginFail = false;     // the last login failed, so the next attempt starts over
    bool isChangeAccount = false; // the current login is a change of account

    void Init(const std::string& baseAddress, const std::string& version) override;
    bool NeedSynData() const override { return true; }
    bool AllowOldPlayerBindTourist() const override { return true; }
    bool Brings(const std::string& key, bool own) const override;

    void SuccessToConnectionServer() override;
    void ShowBindConfirmTips() override;
    void ShowOldUserBindConfirmTips() override;
    void LoginSuccess() override;
    void LoginComplete(bool success, const std::string& message) override;
    void LoginFail(LoginFailCode code, const std::string& message) override;

    // Call this each frame. While the service rejects the login, nothing reaches the player's account, so the question
    // appears on each return to the home screen, as soon as nothing covers it. After a failed login, it appears when
    // the player comes back to the game and the service responds, at most once an hour.
    void AskToLogInAgain();
    // Rebuilds the home screen behind a cover.
    void RefreshData();
    // Sends the player's progress to the account service: level, diamonds, gold and time, as in
    // "12;300;4500;1700000000".
    void MyUploadUserExt();

private:
    void OnGamePause(const Values& args);
    void OnServerTime(const Values& args);
    void Enter();
    Routine EnterFirst();
    void ChooseGame(const AccountData& account);
    void OnFailConfirmed(LoginFailCode code);

    bool isGameEntered_ = false, isBind_ = false, hasAsked_ = false;
    bool isServiceBack_ = false; // the service responds again after a failed login
    int secondLead_ = 0;         // how many levels the guest's second game is ahead of the account's
    Date lastAsked_;
    Ref<RunningRoutine> entering_;
};

}

#pragma once
#include "common/account/LoginProcedureBase.hpp"
#include "engine/time/Date.hpp"
#include "framework/ui/UpdateManager.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {

// The login of the main game. The first one, successful or not, ends in the home screen; after a later one the game is
// rebuilt from the player's save. UserNetControl starts and owns it.
class LoginCtrl : public CommonGameModule::Login::LoginProcedureBase {
public:
    using LoginFailCode = CommonGameModule::Login::LoginFailCode;

    bool isLoginFail = false;     // the last login has failed: the next attempt begins from the start
    bool isChangeAccount = false; // the running login is a change of the account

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

    // Each frame. While the service refuses the login nothing reaches the player's account, so the question comes on
    // each return to the home screen, once nothing covers that. After a failed login it comes on the return to the game
    // if the service answers, at most once an hour.
    void AskToLogInAgain();
    // Rebuilds the home screen, below a cover.
    void RefreshData();
    // Tells the account service how far the player is: "12;300;4500;" and the time.
    void MyUploadUserExt();

private:
    void OnGamePause(const Values& args);
    void OnServerTime(const Values& args);
    void Enter();
    Routine EnterFirst();
    void ChooseGame(const AccountData& account);
    void OnFailConfirmed(LoginFailCode code);

    bool isGameEntered_ = false, isBind_ = false, hasAsked_ = false;
    bool isServiceBack_ = false; // after a login that has failed
    int secondLead_ = 0;         // levels that a guest's second game is ahead of the account's
    Date lastAsked_;
    Ref<RunningRoutine> entering_;
};

}

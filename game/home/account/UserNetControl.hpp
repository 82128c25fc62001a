#pragma once
#include "engine/time/Routine.hpp"
#include "framework/core/IControl.hpp"
#include "game/base/Proj_vekt.hpp"
#include <memory>
#include <optional>

namespace Proj_vekt {

class LoginCtrl;

// The player's account. Logs in at startup, switches accounts, and saves the game every few seconds. Without an account
// service, the game starts right away.
class UserNetControl : public ControlBase<UserNetControl> {
public:
    UserNetControl();
    ~UserNetControl() override;

    // Call this once, when the game starts. It sets ActiveUpdate.
    void InitUserNetModule();
    // Switches accounts, or logs in again after a failure, behind the LoadingUI cover. Does nothing if neither is
    // possible right now.
    void StartLoginRoutine();

    // There is no account service.
    bool InvalidLoginStatus = false;
    // Saves in the next frame instead of within 5 seconds.
    bool timelySubmit = false;
    // The player's id at the account service; 0 without one.
    std::int64_t UID() const;
    Ref<LoginCtrl> loginCtrl() const;

    // A dialog with one or two buttons.
    void Confirm(const std::string& title, const std::string& content, Action onCancel, Action onConfirm,
                 const std::string& confirmText);
    // Lets the player choose between this device's save and the account's, which the summary describes. The last action
    // runs however the dialog closes.
    void Select(const std::string& cloudSummary, Action onTourist, Action onCloud, Action onClosed = {});
    // Asks a guest whether to give up their data for an account.
    void IsClearData();

    void OnInit() override;
    void Updata(float elapseSeconds, float realElapseSeconds) override;
    void OnDispose() override;

private:
    friend LoginCtrl;
    void LogInAgain();
    Routine SwitchAccount();
    void SwitchFailed();
    void BackToGame();

    std::unique_ptr<LoginCtrl> loginCtrl_;
    float syncTimer_ = 0;
    Ref<RunningRoutine> switching_;
    std::optional<int> lastMorluVarId_; // set while switching accounts
};

}

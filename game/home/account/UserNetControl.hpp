#pragma once
#include "engine/time/Routine.hpp"
#include "framework/core/IControl.hpp"
#include "game/base/Proj_vekt.hpp"
#include <memory>
#include <optional>

namespace Proj_vekt {

class LoginCtrl;

// The player's account. Logs in at the start, changes to another account, and saves the game every few seconds. Without
// an account service the game is entered at once.
class UserNetControl : public ControlBase<UserNetControl> {
public:
    UserNetControl();
    ~UserNetControl() override;

    // Once, when the game starts. From then on ActiveUpdate is set.
    void InitUserNetModule();
    // Changes to another account, or logs in again after a failure, below the cover LoadingUI. Nothing changes when neither
    // can begin now.
    void StartLoginRoutine();

    // There is no account service.
    bool InvalidLoginStatus = false;
    // Saves in the next frame instead of within 5 seconds.
    bool timelySubmit = false;
    // The player's number at the account service, 0 without one.
    std::int64_t UID() const;
    Ref<LoginCtrl> loginCtrl() const;

    // A question with one or two answers.
    void Confirm(const std::string& title, const std::string& content, Action onCancel, Action onConfirm,
                 const std::string& confirmText);
    // Lets the player choose between the save of this device and that of the account, which the summary describes. The last
    // action runs whenever the question closes.
    void Select(const std::string& cloudSummary, Action onTourist, Action onCloud, Action onClosed = {});
    // Asks a guest whether to leave his data for an account.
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
    std::optional<int> lastMorluVarId_; // while the account changes
};

}

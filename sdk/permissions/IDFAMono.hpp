#pragma once
#include "engine/ui/Button.hpp"
#include "sdk/permissions/IDFAHelper.hpp"

namespace GameFramework {

// Sits on the entry that offers a reward for allowing advert tracking, and shows the part that fits the current state.
// If the player allows tracking while the entry is there, the reward comes without another tap.
class IDFAMono : public Component {
public:
    Ref<Button> btnOpenIDFA, btnReceiveAward;
    Ref<SceneObject> objReceiveTips;
    // Set by the game: gives the reward.
    Action ReceiveAwardCallBack;

    void OnStarted() override;
    void OnUpdate() override;
    void RefreshView();

private:
    void OnOpenClick() { IDFAHelper::OnEnterClick(); }
    void OnReceiveClick();

    IDFAState stateAtStart_ = IDFAState::NoIDFA;
    double nextCheckTime_ = 0;

    BOOST_DESCRIBE_CLASS(IDFAMono, (Component), (btnOpenIDFA, btnReceiveAward, objReceiveTips), (), ())
};

}

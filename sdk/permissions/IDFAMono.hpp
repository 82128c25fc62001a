#pragma once
#include "engine/ui/Button.hpp"
#include "sdk/permissions/IDFAHelper.hpp"

namespace GameFramework {

// On the entry that offers a reward for letting adverts track the player. It shows the one of its parts that fits. When the
// permission comes while the entry is there, the reward needs no further tap.
class IDFAMono : public Component {
public:
    Ref<Button> btnOpenIDFA, btnReceiveAward;
    Ref<SceneObject> objReceiveTips;
    // Gives the reward. From the game.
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

#include "sdk/permissions/IDFAMono.hpp"
#include "engine/time/Clock.hpp"

namespace GameFramework {

void IDFAMono::OnStarted() {
    stateAtStart_ = IDFAHelper::RefreshState();
    nextCheckTime_ = engine::Time().Time();
    btnOpenIDFA->clicked.Add(this, &IDFAMono::OnOpenClick);
    btnReceiveAward->clicked.Add(this, &IDFAMono::OnReceiveClick);
    RefreshView();
}

void IDFAMono::OnUpdate() {
    if (IDFAHelper::currentState == IDFAState::ReceiveAward || engine::Time().Time() <= nextCheckTime_) return;
    nextCheckTime_ += 1;
    IDFAHelper::RefreshState();
    if (stateAtStart_ != IDFAState::NoOpenIDFA || IDFAHelper::currentState != IDFAState::NoReceiveAward) return;
    IDFAHelper::MarkTrackingOpen();
    OnReceiveClick();
}

void IDFAMono::RefreshView() {
    IDFAState state = IDFAHelper::currentState;
    btnOpenIDFA->Node().SetActive(state == IDFAState::NoOpenIDFA);
    btnReceiveAward->Node().SetActive(state == IDFAState::NoReceiveAward);
    objReceiveTips->SetActive(state == IDFAState::ReceiveAward);
}

void IDFAMono::OnReceiveClick() {
    IDFAHelper::TakeReward();
    RefreshView();
    ReceiveAwardCallBack();
}

}

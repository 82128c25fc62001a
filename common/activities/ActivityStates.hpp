#pragma once
#include "common/activities/ActivityBase.hpp"

namespace CommonGameModule::Activity {

// Events that reach the current state from outside.
struct ActivityFSMEvent {
    static constexpr int ChangeState = 1;        // the record's state has changed: follow it
    static constexpr int RefreshWidgetState = 2; // refresh the buttons and texts
};

using ActivityFsm = Fsm<ActivityBase>;

// A state waits for the conditions of the states that can follow. It checks them when it is entered, so an activity
// catches up with everything that happened while the game was closed, and whenever one of their statistics changes.
class ActivityStateBase : public FsmState<ActivityBase> {
public:
    ActivityStateBase(ActivityState state, std::vector<ActivityState> next) : state_(state), next_(std::move(next)) {}
    void OnInit(ActivityFsm& fsm) override;
    void OnEnter(ActivityFsm& fsm) override;
    void OnLeave(ActivityFsm&, bool) override { isLeft_ = true; }

protected:
    ActivityBase& Owner() const { return Machine().Owner(); }
    ActivityItemData& Data() const { return *Owner().data; }
    bool Holds(ActivityState into) const { return Data().Holds(into); }
    void ChangeTo(ActivityState into);

    virtual void OnRefreshWidget() { ShowLaunchWidgets(); }
    // Called if no other state follows at once.
    virtual void OnStay() { OnRefreshWidget(); }
    // Called when the record has been given another state.
    virtual void OnChangeState(ActivityState into) = 0;

    void ShowNoticeWidgets();
    void ShowLaunchWidgets();
    void HideWidgets() { Owner().ShowButtons(false); }
    void ShowCountdown();

private:
    void OnRefreshEvent(ActivityFsm&, const Value&, const Value&) { OnRefreshWidget(); }
    void OnChangeEvent(ActivityFsm&, const Value&, const Value&) { OnChangeState(Data().state); }
    template<ActivityState Into>
    void Check(const Values&) {
        GoIfHolds(Into);
    }
    bool GoIfHolds(ActivityState into);
    void WaitForConditions();

    ActivityState state_;
    std::vector<ActivityState> next_; // in the order in which they are checked
    bool isLeft_ = true;
};

class ActivityCloseState : public ActivityStateBase {
public:
    ActivityCloseState();

protected:
    void OnRefreshWidget() override { HideWidgets(); }
    void OnStay() override;
    void OnChangeState(ActivityState into) override;
};

class ActivityNoticeState : public ActivityStateBase {
public:
    ActivityNoticeState();

protected:
    void OnRefreshWidget() override { ShowNoticeWidgets(); }
    void OnStay() override;
    void OnChangeState(ActivityState into) override;

private:
    void OnSecond(const Values&) { ShowCountdown(); }
};

class ActivityLaunchState : public ActivityStateBase {
public:
    ActivityLaunchState();

protected:
    void OnChangeState(ActivityState into) override;
};

class ActivityOverState : public ActivityStateBase {
public:
    ActivityOverState();
    void OnEnter(ActivityFsm& fsm) override;

protected:
    void OnChangeState(ActivityState into) override;
};

}

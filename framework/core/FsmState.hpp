#pragma once
#include "framework/core/GameFrameworkException.hpp"
#include "framework/core/Listener.hpp"
#include <map>
#include <typeinfo>

namespace GameFramework {

template<class T>
class Fsm;

template<class T>
using FsmEventHandler = Callback<void(Fsm<T>& fsm, const Value& sender, const Value& userData)>;

// A state of a machine owned by a T. To change to another state:
//
//     void Closed::OnUpdate(Fsm<Door>& fsm, float, float) { if (fsm.Owner().HasKey()) ChangeState<Open>(fsm); }
//
// ChangeState leaves this state and enters the next before it returns. The new state's first update is the machine's
// next one: after a change in OnUpdate, it comes a frame later. Listen lasts until the state is left.
template<class T>
class FsmState : public Counted, public Listener {
public:
    virtual void OnInit(Fsm<T>& fsm) {}
    virtual void OnEnter(Fsm<T>& fsm) {}
    virtual void OnUpdate(Fsm<T>& fsm, float elapseSeconds, float realElapseSeconds) {}
    virtual void OnLeave(Fsm<T>& fsm, bool isShutdown) {}
    virtual void OnDestroy(Fsm<T>& fsm) { events_.clear(); }

    // Only the current state receives events.
    void SubscribeEvent(int eventId, FsmEventHandler<T> handler) { events_[eventId].Add(Valid(std::move(handler))); }
    void UnsubscribeEvent(int eventId, const FsmEventHandler<T>& handler) {
        auto found = events_.find(eventId);
        if (Valid(handler) && found != events_.end()) found->second.Remove(handler);
    }
    void OnEvent(Fsm<T>& fsm, const Value& sender, int eventId, const Value& userData) {
        auto found = events_.find(eventId);
        if (found == events_.end()) return;
        auto handlers = found->second;
        handlers(fsm, sender, userData);
    }

protected:
    // Valid from OnInit on, for calls that reach the state from outside.
    Fsm<T>& Machine() const { return *machine_; }
    template<class TState>
    void ChangeState(Fsm<T>& fsm) {
        fsm.ChangeState(typeid(TState));
    }
    void ChangeState(Fsm<T>& fsm, const std::type_info& state) { fsm.ChangeState(state); }

private:
    friend Fsm<T>;
    static FsmEventHandler<T> Valid(FsmEventHandler<T> handler) {
        if (!handler) throw GameFrameworkException("Event handler is invalid.");
        return handler;
    }
    Ref<Fsm<T>> machine_;
    std::map<int, Event<void(Fsm<T>&, const Value&, const Value&)>> events_;
};

}

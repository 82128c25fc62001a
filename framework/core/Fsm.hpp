#pragma once
#include "engine/base/Guarded.hpp"
#include "engine/base/Text.hpp"
#include "engine/base/TypeName.hpp"
#include "framework/core/FsmState.hpp"
#include <map>

namespace GameFramework {

// What FsmManager knows about a machine, whatever its owner.
class FsmBase : public Object {
public:
    const std::string& Name() const { return name_; }
    // The owner's class, followed by the machine's name if it has one.
    const std::string& FullName() const { return fullName_; }
    static std::string FullName(std::string_view owner, const std::string& name) {
        return DottedName(owner) + (name.empty() ? "" : "." + name);
    }

    virtual int FsmStateCount() const = 0;
    virtual bool IsRunning() const = 0;
    virtual bool IsDestroyed() const = 0;
    // The class of the current state, or "".
    virtual std::string CurrentStateName() const = 0;
    virtual float CurrentStateTime() const = 0;
    virtual void Update(float elapseSeconds, float realElapseSeconds) = 0;
    virtual void Shutdown() = 0;

protected:
    FsmBase(std::string_view owner, std::string name) : name_(std::move(name)), fullName_(FullName(owner, name_)) {}

private:
    std::string name_, fullName_;
};

// A state machine: an owner and a fixed set of states, of which at most one is current. Each state has its own class.
// FsmManager creates, updates and destroys machines.
//
//     auto& fsm = GameFrameEntry::GetModule<FsmManager>().CreateFsm<Door>("lock", this, {Make<Open>(), Make<Closed>()});
//     fsm.Start<Closed>();
template<class T>
class Fsm : public FsmBase {
public:
    using State = FsmState<T>;
    using States = std::vector<Own<State>>;

    Fsm(std::string name, Ref<T> owner, States states) : FsmBase(TypeName<T>(), std::move(name)), owner_(owner) {
        if (!owner) throw GameFrameworkException("FSM owner is invalid.");
        if (states.empty()) throw GameFrameworkException("FSM states is invalid.");
        for (const Own<State>& state : states) {
            if (!state) throw GameFrameworkException("FSM states is invalid.");
            const std::type_info& type = typeid(*state);
            if (HasState(type)) throw Failure("FSM '{0}' state '{1}' is already exist.", type);
            states_.push_back(state);
            state->machine_ = this;
            state->OnInit(*this);
        }
    }

    T& Owner() const { return *owner_; }
    int FsmStateCount() const override { return static_cast<int>(states_.size()); }
    bool IsRunning() const override { return current_ != nullptr; }
    bool IsDestroyed() const override { return destroyed_; }
    Ref<State> CurrentState() const { return current_; }
    std::string CurrentStateName() const override { return current_ ? DottedName(TypeName(typeid(*current_))) : ""; }
    // In scaled seconds.
    float CurrentStateTime() const override { return time_; }

    template<class TState>
    void Start() {
        Start(typeid(TState));
    }
    void Start(const std::type_info& state) {
        if (IsRunning()) throw GameFrameworkException("FSM is running, can not start again.");
        Ref<State> first = GetState(state);
        if (!first) throw Failure("FSM '{0}' can not start state '{1}' which is not exist.", state);
        Enter(first);
    }

    template<class TState>
    bool HasState() const {
        return HasState(typeid(TState));
    }
    bool HasState(const std::type_info& state) const { return GetState(state) != nullptr; }
    template<class TState>
    Ref<TState> GetState() const {
        return GetState(typeid(TState)).template As<TState>();
    }
    Ref<State> GetState(const std::type_info& type) const {
        for (const Own<State>& state : states_)
            if (typeid(*state) == type) return state;
        return nullptr;
    }

    // Passes an event to the current state.
    void FireEvent(const Value& sender, int eventId, const Value& userData = {}) {
        Current()->OnEvent(*this, sender, eventId, userData);
    }

    // Named values that the states share. A missing one reads as null.
    bool HasData(const std::string& name) const { return !GetData(name).IsNull(); }
    Value GetData(const std::string& name) const {
        auto found = data_.find(Valid(name));
        return found == data_.end() ? Value() : found->second;
    }
    template<class TData>
    TData GetData(const std::string& name) const {
        return FirstOf<TData>({GetData(name)});
    }
    void SetData(const std::string& name, Value data) { data_[Valid(name)] = std::move(data); }
    bool RemoveData(const std::string& name) { return data_.erase(Valid(name)) > 0; }

    void Update(float elapseSeconds, float realElapseSeconds) override {
        if (!current_) return;
        time_ += elapseSeconds;
        current_->OnUpdate(*this, elapseSeconds, realElapseSeconds);
    }
    // An exception in one state stops neither the others nor the caller.
    void Shutdown() override {
        if (current_) Guarded("OnLeave in " + FullName(), [&] { Leave(*current_, true); });
        current_ = nullptr;
        time_ = 0;
        for (const Own<State>& state : std::exchange(states_, {}))
            Guarded("OnDestroy in " + FullName(), [&] { state->OnDestroy(*this); });
        data_.clear();
        destroyed_ = true;
    }

private:
    friend State;
    // FsmState tells when it takes effect. The current state can be entered again.
    void ChangeState(const std::type_info& state) {
        State* left = Current();
        Ref<State> next = GetState(state);
        if (!next) throw Failure("FSM '{0}' can not change state to '{1}' which is not exist.", state);
        Leave(*left, false);
        Enter(next);
    }
    void Leave(State& state, bool isShutdown) {
        state.StopListening();
        state.OnLeave(*this, isShutdown);
    }
    void Enter(Ref<State> state) {
        current_ = &*state;
        time_ = 0;
        current_->OnEnter(*this);
    }
    State* Current() const {
        if (!current_) throw GameFrameworkException("Current state is invalid.");
        return current_;
    }
    static const std::string& Valid(const std::string& name) {
        if (name.empty()) throw GameFrameworkException("Data name is invalid.");
        return name;
    }
    GameFrameworkException Failure(std::string_view format, const std::type_info& state) const {
        return GameFrameworkException(Format(format, FullName(), DottedName(TypeName(state))));
    }

    Ref<T> owner_;
    States states_;
    State* current_ = nullptr;
    float time_ = 0;
    bool destroyed_ = false;
    std::map<std::string, Value, std::less<>> data_;
};

}

#pragma once
#include "framework/core/Fsm.hpp"
#include "framework/core/GameFrameModule.hpp"

namespace GameFramework {

// Creates, updates and destroys state machines, and finds them by their owner's class and their name, if any.
class FsmManager : public GameFrameModule {
public:
    int Count() const { return static_cast<int>(machines_.size()); }
    // In the order of creation.
    std::vector<Ref<FsmBase>> GetAllFsms() const { return {machines_.begin(), machines_.end()}; }

    template<class T>
    bool HasFsm(const std::string& name = {}) const {
        return GetFsm<T>(name) != nullptr;
    }
    template<class T>
    Ref<Fsm<T>> GetFsm(const std::string& name = {}) const {
        return static_cast<Fsm<T>*>(Find(FsmBase::FullName(TypeName<T>(), name)));
    }

    template<class T>
    Fsm<T>& CreateFsm(Ref<T> owner, typename Fsm<T>::States states) {
        return CreateFsm<T>("", owner, std::move(states));
    }
    template<class T>
    Fsm<T>& CreateFsm(const std::string& name, Ref<T> owner, typename Fsm<T>::States states) {
        std::string fullName = FsmBase::FullName(TypeName<T>(), name);
        if (Find(fullName)) throw GameFrameworkException("Already exist FSM '" + fullName + "'.");
        auto* machine = new Fsm<T>(name, owner, std::move(states));
        machines_.push_back(machine);
        return *machine;
    }

    // False if there is none.
    template<class T>
    bool DestroyFsm(const std::string& name = {}) {
        return Destroy(Find(FsmBase::FullName(TypeName<T>(), name)));
    }
    template<class T>
    bool DestroyFsm(Ref<Fsm<T>> fsm) {
        if (!fsm) throw GameFrameworkException("FSM is invalid.");
        return Destroy(fsm.Get());
    }

    int Priority() const override { return ModulePriority::FsmPriority; }
    void Init() override { FinishInit(); }
    void Start() override {}
    void Update(float elapseSeconds, float realElapseSeconds) override;
    void Shutdown() override;

private:
    FsmBase* Find(const std::string& fullName) const;
    bool Destroy(FsmBase* machine);

    std::vector<FsmBase*> machines_;
};

}

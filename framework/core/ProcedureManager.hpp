#pragma once
#include "framework/core/GameFrameModule.hpp"
#include "framework/core/ProcedureBase.hpp"

namespace GameFramework {

// Runs a game's procedures, one at a time.
//
//     auto& procedures = GameFrameEntry::GetModule<ProcedureManager>();
//     procedures.Register({Make<ProcedurePreLoad>(), Make<ProcedureStarGame>(), Make<ProcedureExit>()});
//     procedures.StartProcedure<ProcedurePreLoad>();
class ProcedureManager : public GameFrameModule {
public:
    // Call this once. Until then, everything below throws GameFrameworkException.
    void Register(ProcedureFsm::States procedures);

    template<class T>
    void StartProcedure() {
        StartProcedure(typeid(T));
    }
    void StartProcedure(const std::type_info& procedure) { Machine().Start(procedure); }
    template<class T>
    bool HasProcedure() const {
        return HasProcedure(typeid(T));
    }
    bool HasProcedure(const std::type_info& procedure) const { return Machine().HasState(procedure); }
    template<class T>
    Ref<T> GetProcedure() const {
        return GetProcedure(typeid(T)).As<T>();
    }
    Ref<ProcedureBase> GetProcedure(const std::type_info& procedure) const {
        return Machine().GetState(procedure).As<ProcedureBase>();
    }
    Ref<ProcedureBase> CurrentProcedure() const { return Machine().CurrentState().As<ProcedureBase>(); }
    // Scaled seconds since the procedure was entered.
    float CurrentProcedureTime() const { return Machine().CurrentStateTime(); }

    int Priority() const override { return ModulePriority::ProcedurePriority; }
    void Init() override { FinishInit(); }
    void Start() override {}
    void Update(float elapseSeconds, float realElapseSeconds) override {}
    void Shutdown() override;

private:
    ProcedureFsm& Machine() const;
    Ref<ProcedureFsm> machine_;
};

}

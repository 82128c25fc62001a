#include "framework/core/ProcedureManager.hpp"
#include "framework/core/FsmManager.hpp"
#include "framework/core/GameFrameEntry.hpp"

namespace GameFramework {

void ProcedureManager::Register(ProcedureFsm::States procedures) {
    machine_ = &GameFrameEntry::GetModule<FsmManager>().CreateFsm<ProcedureManager>(this, std::move(procedures));
}

ProcedureFsm& ProcedureManager::Machine() const {
    if (!machine_) throw GameFrameworkException("You must initialize procedure first.");
    return *machine_;
}

void ProcedureManager::Shutdown() {
    // When all modules end, the machines are already gone here.
    if (machine_) GameFrameEntry::GetModule<FsmManager>().DestroyFsm(machine_);
    IsInit = false;
}

}

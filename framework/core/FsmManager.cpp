#include "framework/core/FsmManager.hpp"
#include "engine/base/Guarded.hpp"

namespace GameFramework {

FsmBase* FsmManager::Find(const std::string& fullName) const {
    for (FsmBase* machine : machines_)
        if (machine->FullName() == fullName) return machine;
    return nullptr;
}

// Takes the machine off the list first, so that nobody finds it while its states end.
bool FsmManager::Destroy(FsmBase* machine) {
    if (!machine) return false;
    std::erase(machines_, machine);
    machine->Shutdown();
    Bury(*machine);
    return true;
}

void FsmManager::Update(float elapseSeconds, float realElapseSeconds) {
    // By index, because states create and destroy machines.
    for (std::size_t i = 0; i < machines_.size(); ++i) {
        FsmBase& machine = *machines_[i];
        Guarded([&] { return "Update of " + machine.FullName(); },
                [&] { machine.Update(elapseSeconds, realElapseSeconds); });
    }
}

void FsmManager::Shutdown() {
    while (!machines_.empty()) Destroy(machines_.front());
    IsInit = false;
}

}

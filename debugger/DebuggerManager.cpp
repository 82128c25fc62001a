#include "debugger/DebuggerManager.hpp"
#include "framework/core/GameFrameworkException.hpp"

namespace GameFramework {

void DebuggerManager::RegisterDebuggerWindow(const std::string& path, Own<IDebuggerWindow> window, const Values& args) {
    if (path.empty()) throw GameFrameworkException("Path is invalid.");
    if (!window) throw GameFrameworkException("Debugger window is invalid.");
    DebuggerWindowRoot->RegisterDebuggerWindow(path, window);
    window->Initialize(args);
}

void DebuggerManager::Update(float elapseSeconds, float realElapseSeconds) {
    if (ActiveWindow) DebuggerWindowRoot->OnUpdate(elapseSeconds, realElapseSeconds);
}

void DebuggerManager::Shutdown() {
    ActiveWindow = false;
    DebuggerWindowRoot->Shutdown();
}

}

#pragma once
#include "debugger/DebuggerWindowGroup.hpp"

namespace GameFramework {

// The tree of all windows, and whether the debugger is on.
class DebuggerManager {
public:
    const Own<DebuggerWindowGroup> DebuggerWindowRoot = Make<DebuggerWindowGroup>();
    bool ActiveWindow = false;

    // Works also while it is off. Raises GameFrameworkException.
    void RegisterDebuggerWindow(const std::string& path, Own<IDebuggerWindow> window, const Values& args = {});
    void Update(float elapseSeconds, float realElapseSeconds);
    void Shutdown();
};

}

#pragma once
#include "debugger/DebuggerWindowGroup.hpp"

namespace GameFramework {

// The tree of all windows, and whether the debugger is on.
class DebuggerManager {
public:
    const Own<DebuggerWindowGroup> DebuggerWindowRoot = Make<DebuggerWindowGroup>();
    bool ActiveWindow = false;

    // Also works while the debugger is off. Throws GameFrameworkException if the path is invalid or taken.
    void RegisterDebuggerWindow(const std::string& path, Own<IDebuggerWindow> window, const Values& args = {});
    void Update(float elapseSeconds, float realElapseSeconds);
    void Shutdown();
};

}

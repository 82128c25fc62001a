#pragma once
#include "debugger/ScrollableDebuggerWindowBase.hpp"

namespace GameFramework {

// What the framework's pools of reusable objects have done so far. No tab leads to it; to look at it, register it:
//
//     DebuggerSystem::I()->RegisterDebuggerWindow("Profiler/Pools", Make<ReferencePoolInformationWindow>());
class ReferencePoolInformationWindow : public ScrollableDebuggerWindowBase {
    void OnDrawScrollableContent() override;
    bool fullClassNames = false;
};

}

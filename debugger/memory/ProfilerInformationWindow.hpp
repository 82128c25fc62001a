#pragma once
#include "debugger/ScrollableDebuggerWindowBase.hpp"

namespace GameFramework {

// How much memory the program takes.
class ProfilerInformationWindow : public ScrollableDebuggerWindowBase {
    void OnDrawScrollableContent() override;
};

}

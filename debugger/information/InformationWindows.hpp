#pragma once
#include "debugger/ScrollableDebuggerWindowBase.hpp"

namespace GameFramework {

// Pages of facts, read anew each time. What the engine doesn't know is an empty value.

class PathInformationWindow : public ScrollableDebuggerWindowBase {
    void OnDrawScrollableContent() override;
};

class TimeInformationWindow : public ScrollableDebuggerWindowBase {
    void OnDrawScrollableContent() override;
};

class InputTouchInformationWindow : public ScrollableDebuggerWindowBase {
    void OnDrawScrollableContent() override;
};

}

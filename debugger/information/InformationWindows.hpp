#pragma once
#include "debugger/ScrollableDebuggerWindowBase.hpp"

namespace GameFramework {

// Pages of facts, read anew each time. What the engine doesn't know is an empty value.

class EnvironmentInformationWindow : public ScrollableDebuggerWindowBase {
    void OnEnter() override;
    void OnDrawScrollableContent() override;
    // Asked once: the host application's answers are logged.
    std::string identifier_, version_;
};

class ScreenInformationWindow : public ScrollableDebuggerWindowBase {
    void OnDrawScrollableContent() override;
};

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

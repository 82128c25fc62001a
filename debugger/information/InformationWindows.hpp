#pragma once
#include "debugger/ScrollableDebuggerWindowBase.hpp"

// Pages of facts of the device and the program, read again each time.
namespace GameFramework {

// ---- DeviceWindows.cpp

class SystemInformationWindow : public ScrollableDebuggerWindowBase {
    void OnDrawScrollableContent() override;
};

class EnvironmentInformationWindow : public ScrollableDebuggerWindowBase {
    void OnEnter() override;
    void OnDrawScrollableContent() override;
    // Asked once: the host application's answers are logged.
    std::string identifier_, version_, store_, network_;
};

class ScreenInformationWindow : public ScrollableDebuggerWindowBase {
    void OnDrawScrollableContent() override;
};

class GraphicsInformationWindow : public ScrollableDebuggerWindowBase {
    void OnDrawScrollableContent() override;
};

// ---- ProgramWindows.cpp

class SceneInformationWindow : public ScrollableDebuggerWindowBase {
    void OnDrawScrollableContent() override;
};

class PathInformationWindow : public ScrollableDebuggerWindowBase {
    void OnDrawScrollableContent() override;
};

class TimeInformationWindow : public ScrollableDebuggerWindowBase {
    void OnDrawScrollableContent() override;
};

class QualityInformationWindow : public ScrollableDebuggerWindowBase {
    void OnDrawScrollableContent() override;
    void DrawLevels();
    bool m_ApplyExpensiveOnLevelChange = false;
};

class WebPlayerInformationWindow : public ScrollableDebuggerWindowBase {
    void OnDrawScrollableContent() override;
};

}

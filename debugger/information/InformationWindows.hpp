#pragma once
#include "debugger/ScrollableDebuggerWindowBase.hpp"

// Pages with facts about the device and the program, read again for each frame.
namespace GameFramework {

// ---- DeviceWindows.cpp

class SystemInformationWindow : public ScrollableDebuggerWindowBase {
    void OnDrawScrollableContent() override;
};

class EnvironmentInformationWindow : public ScrollableDebuggerWindowBase {
    void OnEnter() override;
    void OnDrawScrollableContent() override;
    // Asked only when the page opens, as the log shows each call to the host application.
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

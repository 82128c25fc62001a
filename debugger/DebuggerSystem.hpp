#pragma once
#include "debugger/DebuggerManager.hpp"
#include "debugger/FpsCounter.hpp"
#include "debugger/ReporterWindow.hpp"
#include "engine/time/Routine.hpp"
#include "engine/ui/Gui.hpp"
#include <algorithm>

namespace GameFramework {

// The testers' tools in the running game: an icon with the frame rate, which opens a window with a tab for each page.
// Test builds have it at once; release builds only after a hidden gesture, five quick taps at the upper or lower edge
// of the screen (KZQSDKManager), and if the online value "gm_tool_param" allows it (SDKToolManager::IsCanShowGM).
//
//     if (Ref<DebuggerSystem> debugger = DebuggerSystem::I())
//         debugger->RegisterDebuggerWindow("Information/Towers", Make<TowersWindow>());
class DebuggerSystem : public GuiComponent {
public:
    // Null in runs without a debugger.
    static Ref<DebuggerSystem> I() { return instance_; }

    // While the debugger is off, windows wait in a queue.
    void RegisterDebuggerWindow(const std::string& path, Own<IDebuggerWindow> window, const Values& args = {});
    bool UnregisterDebuggerWindow(const std::string& path);
    Own<IDebuggerWindow> GetDebuggerWindow(const std::string& path) const;
    bool SelectDebuggerWindow(const std::string& path);

    bool ActiveWindow() const { return manager_.ActiveWindow; }
    void SetDebuggerActive(bool on);

    // In scaled units.
    Rect IconRect, WindowRect;
    float WindowScale = DefaultWindowScale;
    bool ShowFullWindow = false;
    static constexpr int ElementHeight = 50;
    static Rect DefaultIconRect();
    static Rect DefaultWindowRect();
    static constexpr float DefaultWindowScale = 1;
    void ResetLayout();

    void OnCreated() override;
    void OnStarted() override;
    void OnUpdate() override;
    void OnGui() override;
    // The settings that can undo the scale need a height of 520; a larger scale would push them all off the screen.
    float GuiScale() const override { return std::min(WindowScale, std::max(Gui::ScreenSize().y / 520, 1.0f)); }

private:
    struct DebuggerRecord {
        std::string path;
        Own<IDebuggerWindow> debuggerWindow;
        Values args;
    };
    void RegisterPendingWindows();
    void RegisterBuiltInWindows();
    void OnAppChangeTestMode(const Values& args);
    Routine CheckGateAndActivate();
    void DrawFullWindow();
    void DrawIconWindow();
    void DrawWindowGroup(DebuggerWindowGroup& group);

    static inline Ref<DebuggerSystem> instance_;
    DebuggerManager manager_;
    const Own<ReporterWindow> console_ = Make<ReporterWindow>();
    FpsCounter fps_{0.5f};
    std::vector<DebuggerRecord> pending_;
    bool builtInWindowsRegistered_ = false, forceSelectionEnter_ = true;

    BOOST_DESCRIBE_CLASS(DebuggerSystem, (GuiComponent), (), (), ())
};

}

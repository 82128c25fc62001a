#include "debugger/DebuggerSystem.hpp"
#include "debugger/OperationsWindow.hpp"
#include "debugger/SettingsWindow.hpp"
#include "debugger/information/InformationWindows.hpp"
#include "engine/base/Guarded.hpp"
#include "engine/base/Log.hpp"
#include "engine/base/Text.hpp"
#include "engine/render/Screen.hpp"
#include "engine/scene/World.hpp"
#include "engine/time/Clock.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include "framework/storage/AppSetting.hpp"
#include "framework/storage/GlobalData.hpp"
#include "framework/storage/UserDataPrefs.hpp"
#include "sdk/device/SDKToolManager.hpp"
#include "sdk/reports/ReportManager.hpp"
#include <algorithm>

namespace GameFramework {

Rect DebuggerSystem::DefaultIconRect() { return {10, 0.25f * static_cast<float>(TheScreen().Height()), 100, 100}; }
Rect DebuggerSystem::DefaultWindowRect() {
    return {0, 0, static_cast<float>(TheScreen().Width()), static_cast<float>(TheScreen().Height())};
}
void DebuggerSystem::ResetLayout() {
    IconRect = DefaultIconRect();
    WindowRect = DefaultWindowRect();
    WindowScale = 1;
}

// ---- On and off

void DebuggerSystem::OnCreated() {
    if (instance_) {
        LogWarning("场景里面有多个日志系统，删除后创建的一个");
        return Destroy(&Node());
    }
    instance_ = this;
    TheGui().skin.font = new Font("Debugger", {}, {.fallbacks = {"baloo"}}); // other letters come from the system
    ResetLayout();
    TheWorld().Keep(&Node());
}

void DebuggerSystem::OnStarted() {
    if (instance_ != this) return;
    AppSetting::appBuildTestApkVer = "2306261745";
    Log("App打包版本：" + AppSetting::appBuildTestApkVer);
    UserDataPrefs::OnInit(); // it may start before the game does
    manager_.RegisterDebuggerWindow("游戏日志", console_);
    SetDebuggerActive(!GlobalData::IsReleaseVersion());
}

void DebuggerSystem::SetDebuggerActive(bool on) {
    if (on && GlobalData::IsReleaseVersion()) {
        SDKToolManager::Instance()->ShowToast("警告！，正式包开了非正式模式");
        ReportManager::Instance()->ReportGMToolOpen();
    }
    manager_.ActiveWindow = on;
    fps_ = FpsCounter(0.5f);
    if (on) RegisterPendingWindows();
}

void DebuggerSystem::OnUpdate() {
    if (ActiveWindow()) {
        auto elapsed = static_cast<float>(Time().DeltaTime()), real = static_cast<float>(Time().UnscaledDeltaTime());
        fps_.Update(elapsed, real);
        manager_.Update(elapsed, real);
    } else if (!MsgDispatcher::HasEventListener(GlobalEventType::AppChangeTestMode)) {
        // The end of a game drops all listeners.
        MsgDispatcher::AddEventListener(GlobalEventType::AppChangeTestMode,
                                        {this, &DebuggerSystem::OnAppChangeTestMode});
    }
}

void DebuggerSystem::OnAppChangeTestMode(const Values& args) {
    if (args.empty()) return;
    int mode = ValueAt<int>(args, 0);
    Log("收到消息改变APP测试模式:" + std::to_string(mode));
    if (!ActiveWindow() && mode == 1) StartRoutine(CheckGateAndActivate());
}

Routine DebuggerSystem::CheckGateAndActivate() {
    bool allowed = co_await SDKToolManager::Instance()->IsCanShowGM();
    if (allowed && !ActiveWindow()) SetDebuggerActive(true);
}

// ---- Windows

void DebuggerSystem::RegisterDebuggerWindow(const std::string& path, Own<IDebuggerWindow> window, const Values& args) {
    if (ActiveWindow()) return manager_.RegisterDebuggerWindow(path, std::move(window), args);
    if (std::ranges::find(pending_, path, &DebuggerRecord::path) == pending_.end())
        pending_.push_back({path, std::move(window), args});
}

bool DebuggerSystem::UnregisterDebuggerWindow(const std::string& path) {
    constexpr std::size_t Most = 100;
    if (ActiveWindow()) return manager_.DebuggerWindowRoot->UnregisterDebuggerWindow(path);
    std::erase_if(pending_, [&](const DebuggerRecord& record) { return record.path == path; });
    if (pending_.size() > Most) pending_.clear();
    return false;
}

Own<IDebuggerWindow> DebuggerSystem::GetDebuggerWindow(const std::string& path) const {
    return ActiveWindow() ? manager_.DebuggerWindowRoot->GetDebuggerWindow(path) : nullptr;
}

bool DebuggerSystem::SelectDebuggerWindow(const std::string& path) {
    return ActiveWindow() && manager_.DebuggerWindowRoot->SelectDebuggerWindow(path);
}

void DebuggerSystem::RegisterPendingWindows() {
    for (const DebuggerRecord& record : std::exchange(pending_, {}))
        Guarded("The debugger's window " + record.path,
                [&] { RegisterDebuggerWindow(record.path, record.debuggerWindow, record.args); });
    CLog::Warning(std::string("DebugSystem:") + (builtInWindowsRegistered_ ? "True" : "False"));
    if (!std::exchange(builtInWindowsRegistered_, true)) RegisterBuiltInWindows();
}

void DebuggerSystem::RegisterBuiltInWindows() {
    RegisterDebuggerWindow("Information/Environment", Make<EnvironmentInformationWindow>());
    RegisterDebuggerWindow("Information/Screen", Make<ScreenInformationWindow>());
    RegisterDebuggerWindow("Information/Input/Touch", Make<InputTouchInformationWindow>());
    RegisterDebuggerWindow("Information/Other/Path", Make<PathInformationWindow>());
    RegisterDebuggerWindow("Information/Other/Time", Make<TimeInformationWindow>());
    RegisterDebuggerWindow("Other/Settings", Make<SettingsWindow>());
    RegisterDebuggerWindow("Other/Operations", Make<OperationsWindow>());
}

// ---- Drawing

void DebuggerSystem::OnGui() {
    if (!ActiveWindow()) return;
    if (ShowFullWindow)
        DrawFullWindow();
    else
        DrawIconWindow();
}

void DebuggerSystem::DrawFullWindow() {
    constexpr float DragHeight = 50;
    Gui& gui = TheGui();
    WindowRect = gui.BeginWindow(WindowRect, "<b>游戏日志系统</b>", gui.skin.label, DragHeight);
    DrawWindowGroup(*manager_.DebuggerWindowRoot);
    gui.EndWindow();
}

void DebuggerSystem::DrawIconWindow() {
    Gui& gui = TheGui();
    GuiStyle small{.fontSize = 14, .padding = 3}, button = gui.skin.button;
    button.fontSize = 15;
    button.padding = 0;
    if (console_->numOfLogsError() > 0) button.text = {1, 0, 0, 1};
    float width = IconRect.width, height = IconRect.height;
    IconRect = gui.BeginWindow(IconRect, "<b>帧率</b>", small, 0.2f * height);
    gui.Label(AppSetting::appBuildTestApkVer, small, 0.2f * height);
    gui.BeginRow({0.1f * width, 0.8f * width, 0});
    gui.Space(0);
    if (gui.Button(Format("<b>FPS: {0:F2}</b>", fps_.CurrentFps()), button, 0.55f * height)) ShowFullWindow = true;
    gui.EndRow();
    gui.EndWindow();
}

void DebuggerSystem::DrawWindowGroup(DebuggerWindowGroup& group) {
    constexpr float Gap = 10;
    Gui& gui = TheGui();
    bool isRoot = &group == manager_.DebuggerWindowRoot.Get();
    int count = group.DebuggerWindowCount();
    // The last window may have gone.
    if (group.SelectedIndex() >= count) group.SetSelectedIndex(std::max(count - 1, 0));

    gui.Space(Gap);
    std::vector<std::string> captions = group.GetDebuggerWindowNames();
    if (isRoot) captions.push_back("关闭");
    for (std::string& caption : captions) caption = "<b>" + caption + "</b>";
    int index = gui.Toolbar(group.SelectedIndex(), captions, ElementHeight);
    if (index >= count) {
        ShowFullWindow = false;
        return;
    }
    if (index != group.SelectedIndex() || forceSelectionEnter_) {
        group.SelectedWindow()->OnLeave();
        group.SetSelectedIndex(index);
        group.SelectedWindow()->OnEnter();
        forceSelectionEnter_ = false;
    }
    Own<IDebuggerWindow> window = group.SelectedWindow();
    if (auto* inner = dynamic_cast<DebuggerWindowGroup*>(window.Get())) DrawWindowGroup(*inner);
    window->OnDraw();
}

}

#include "debugger/DebuggerSystem.hpp"
#include "debugger/OperationsWindow.hpp"
#include "debugger/SettingsWindow.hpp"
#include "debugger/information/InformationWindows.hpp"
#include "debugger/information/InputWindows.hpp"
#include "debugger/memory/ProfilerInformationWindow.hpp"
#include "debugger/memory/ReferencePoolInformationWindow.hpp"
#include "debugger/memory/RuntimeMemoryInformationWindow.hpp"
#include "debugger/memory/RuntimeMemorySummaryWindow.hpp"
#include "engine/animation/AnimationClip.hpp"
#include "engine/animation/AnimatorController.hpp"
#include "engine/assets/BundleManifest.hpp"
#include "engine/assets/Mesh.hpp"
#include "engine/assets/TextAsset.hpp"
#include "engine/audio/AudioClip.hpp"
#include "engine/base/Guarded.hpp"
#include "engine/base/Log.hpp"
#include "engine/base/Text.hpp"
#include "engine/scene/World.hpp"
#include "engine/time/Clock.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include "framework/storage/AppSetting.hpp"
#include "framework/storage/GlobalData.hpp"
#include "sdk/device/SDKToolManager.hpp"
#include "sdk/reports/ReportManager.hpp"
#include <algorithm>

namespace GameFramework {

Rect DebuggerSystem::DefaultIconRect() { return {10, 0.25f * Gui::ScreenSize().y, 100, 100}; }
Rect DebuggerSystem::DefaultWindowRect() { return {0, 0, Gui::ScreenSize().x, Gui::ScreenSize().y}; }
void DebuggerSystem::ResetLayout() {
    IconRect = DefaultIconRect();
    WindowRect = DefaultWindowRect();
    WindowScale = DefaultWindowScale;
}

// ---- On and off

void DebuggerSystem::OnCreated() {
    if (instance_) {
        LogWarning("场景里面有多个日志系统，删除后创建的一个");
        return Destroy(&Node());
    }
    instance_ = this;
    TheGui().skin.font = new Font("Debugger", {}, {.fallbacks = {"baloo"}}); // other letters come from the system
    TheGui().skin.label.fontSize = 20;
    ResetLayout();
    TheWorld().Keep(&Node());
}

void DebuggerSystem::OnStarted() {
    if (instance_ != this) return;
    AppSetting::appBuildTestApkVer = "2306261745";
    Log("App打包版本：" + AppSetting::appBuildTestApkVer);
    manager_.RegisterDebuggerWindow("游戏日志", console_);
    SetDebuggerActive(!GlobalData::IsReleaseVersion());
}

void DebuggerSystem::SetDebuggerActive(bool on) {
    if (on && GlobalData::IsReleaseVersion()) {
        SDKToolManager::Instance()->ShowToast("警告！，正式包开了非正式模式");
        ReportManager::Instance()->ReportGMToolOpen();
    }
    manager_.ActiveWindow = on;
    fps_ = FpsCounter(fps_.UpdateInterval);
    if (on) RegisterPendingWindows();
}

void DebuggerSystem::OnUpdate() {
    if (ActiveWindow()) {
        auto elapsed = static_cast<float>(Time().DeltaTime()), real = static_cast<float>(Time().UnscaledDeltaTime());
        fps_.Update(elapsed, real);
        manager_.Update(elapsed, real);
    } else if (!MsgDispatcher::HasEventListener(GlobalEventType::AppChangeTestMode)) {
        // The end of a game removes all listeners.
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
    RegisterDebuggerWindow("Information/System", Make<SystemInformationWindow>());
    RegisterDebuggerWindow("Information/Environment", Make<EnvironmentInformationWindow>());
    RegisterDebuggerWindow("Information/Screen", Make<ScreenInformationWindow>());
    RegisterDebuggerWindow("Information/Graphics", Make<GraphicsInformationWindow>());
    RegisterDebuggerWindow("Information/Input/Summary", Make<InputSummaryInformationWindow>());
    RegisterDebuggerWindow("Information/Input/Touch", Make<InputTouchInformationWindow>());
    RegisterDebuggerWindow("Information/Input/Location", Make<InputLocationInformationWindow>());
    RegisterDebuggerWindow("Information/Input/Acceleration", Make<InputAccelerationInformationWindow>());
    RegisterDebuggerWindow("Information/Input/Gyroscope", Make<InputGyroscopeInformationWindow>());
    RegisterDebuggerWindow("Information/Input/Compass", Make<InputCompassInformationWindow>());
    RegisterDebuggerWindow("Information/Other/Scene", Make<SceneInformationWindow>());
    RegisterDebuggerWindow("Information/Other/Path", Make<PathInformationWindow>());
    RegisterDebuggerWindow("Information/Other/Time", Make<TimeInformationWindow>());
    RegisterDebuggerWindow("Information/Other/Quality", Make<QualityInformationWindow>());
    RegisterDebuggerWindow("Information/Other/Web Player", Make<WebPlayerInformationWindow>());
    RegisterDebuggerWindow("Profiler/Summary", Make<ProfilerInformationWindow>());
    RegisterDebuggerWindow("Profiler/Memory/总览", Make<RuntimeMemorySummaryWindow>());
    auto memory = [this](const char* tab, const char* kind, std::vector<LivingObject> (*find)()) {
        RegisterDebuggerWindow(std::string("Profiler/Memory/") + tab, Make<RuntimeMemoryInformationWindow>(kind, find));
    };
    memory("All", "Object", &FindAll<Object>);
    memory("贴图", "Texture", &FindAll<Texture>);
    memory("Mesh", "Mesh", &FindAll<Mesh>);
    memory("材质", "Material", &FindAll<Material>);
    memory("Shader", "Shader", &FindShaders);
    memory("动画", "AnimationClip", &FindAll<AnimationClip>);
    memory("音频", "AudioClip", &FindAll<AudioClip>);
    memory("Font", "Font", &FindAll<Font>);
    memory("Text", "TextAsset", &FindAll<TextAsset>);
    memory("序列化", "DataAsset", &FindAll<AnimatorController, BundleManifest>);
    RegisterDebuggerWindow("Profiler/Reference Pool", Make<ReferencePoolInformationWindow>());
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
    // The last window may have been removed.
    if (group.SelectedIndex() >= count) group.SetSelectedIndex(std::max(count - 1, 0));

    gui.Space(Gap);
    std::vector<std::string> captions = group.GetDebuggerWindowNames();
    if (isRoot) captions.push_back("关闭");
    for (std::string& caption : captions) caption = "<b>" + caption + "</b>";
    int index = gui.Toolbar(group.SelectedIndex(), captions, ElementHeight);
    if (index >= count) {
        if (isRoot) ShowFullWindow = false; // other groups may be empty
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

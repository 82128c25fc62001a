#include "common/testpanel/DebugCostomControl.hpp"
#include "debugger/DebuggerSystem.hpp"
#include "engine/base/Guarded.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include <algorithm>

namespace GameFramework {
namespace {

constexpr const char* WindowName = "GM";

}

void DebugCostomControl::EnsurePanel() {
    if (panel_) return;
    panel_ = Make<DebugCostomControl>();
    MsgDispatcher::AddEventListener(GlobalEventType::ExitGame, &DebugCostomControl::OnExitGame);
    DebuggerSystem::I()->RegisterDebuggerWindow(WindowName, panel_);
}

// The bus removes this listener when the game ends.
void DebugCostomControl::OnExitGame(const Values&) {
    if (!panel_) return;
    panel_ = nullptr;
    if (Ref<DebuggerSystem> debugger = DebuggerSystem::I()) debugger->UnregisterDebuggerWindow(WindowName);
}

void DebugCostomControl::AddFunction(const std::string& name, Handler handler) {
    if (!DebuggerSystem::I()) return;
    EnsurePanel();
    auto& commands = panel_->commands_;
    if (std::ranges::find(commands, handler, &DebugCostomControlData::functionCallBack) != commands.end())
        return CLog::Error("当前已经注册过 " + name);
    commands.push_back({name, handler});
}

void DebugCostomControl::SetFunName(Handler handler, const std::string& name) {
    if (!panel_) return;
    for (DebugCostomControlData& command : panel_->commands_)
        if (command.functionCallBack == handler) command.functionName = name;
}

void DebugCostomControl::OnDrawScrollableContent() {
    constexpr float Height = 45, Gap = 5;
    Gui& gui = TheGui();
    GuiStyle button = gui.skin.button, field = gui.skin.textField;
    button.fontSize = field.fontSize = 36;
    button.padding = field.padding = 0;

    gui.Label("输入对应的数值 多数据用空格分开");
    inputText_ = gui.TextField(inputText_, field, Height);
    gui.Label("选择测试功能");
    scroll_ = gui.BeginScrollView(scroll_);
    Handler pressed = nullptr;
    for (const DebugCostomControlData& command : commands_) {
        if (gui.Button(command.functionName, button, Height)) pressed = command.functionCallBack;
        gui.Space(Gap);
    }
    gui.EndScrollView();
    if (pressed) Guarded("A test command", [&] { pressed(inputText_); });
}

}

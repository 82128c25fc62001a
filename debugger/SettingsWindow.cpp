#include "debugger/SettingsWindow.hpp"
#include "debugger/DebuggerSystem.hpp"
#include "engine/base/Log.hpp"
#include "engine/base/Text.hpp"
#include "engine/data/Preferences.hpp"
#include "engine/ui/Gui.hpp"
#include <algorithm>

namespace GameFramework {
namespace {

constexpr float RowHeight = 40;

struct Setting {
    const char* key;
    float& (*value)(DebuggerSystem& debugger);
};
constexpr Setting settings[] = {
    {"Debugger.Icon.X", [](DebuggerSystem& d) -> float& { return d.IconRect.x; }},
    {"Debugger.Icon.Y", [](DebuggerSystem& d) -> float& { return d.IconRect.y; }},
    {"Debugger.Window.X", [](DebuggerSystem& d) -> float& { return d.WindowRect.x; }},
    {"Debugger.Window.Y", [](DebuggerSystem& d) -> float& { return d.WindowRect.y; }},
    {"Debugger.Window.Width", [](DebuggerSystem& d) -> float& { return d.WindowRect.width; }},
    {"Debugger.Window.Height", [](DebuggerSystem& d) -> float& { return d.WindowRect.height; }},
    {"Debugger.Window.Scale", [](DebuggerSystem& d) -> float& { return d.WindowScale; }},
};

// "-", a slider and "+".
void DrawNumber(const char* title, float& value, float least, float most, float step) {
    Gui& gui = TheGui();
    gui.BeginRow({130, RowHeight, 0, RowHeight});
    gui.Label(title, RowHeight);
    float changed = value;
    if (gui.RepeatButton("-", RowHeight)) changed -= step;
    changed = gui.Slider(changed, least, most, RowHeight);
    if (gui.RepeatButton("+", RowHeight)) changed += step;
    gui.EndRow();
    // A stored value isn't clamped until somebody changes it.
    if (changed != value) value = std::clamp(changed, least, std::max(least, most));
}

}

void SettingsWindow::Initialize(const Values&) {
    DebuggerSystem& debugger = *DebuggerSystem::I();
    for (std::size_t i = 0; i < stored_.size(); ++i) {
        float& value = settings[i].value(debugger);
        stored_[i] = value = ThePreferences().GetFloat(settings[i].key, value);
    }
    const Rect& window = debugger.WindowRect;
    Log(Format("(x:{0:F2}, y:{1:F2}, width:{2:F2}, height:{3:F2})", window.x, window.y, window.width, window.height));
}

void SettingsWindow::OnUpdate(float, float) {
    for (std::size_t i = 0; i < stored_.size(); ++i) {
        float value = settings[i].value(*DebuggerSystem::I());
        if (value != stored_[i]) ThePreferences().Set(settings[i].key, stored_[i] = value);
    }
}

void SettingsWindow::OnDrawScrollableContent() {
    constexpr float Least = 100, Margin = 20, PresetHeight = 60;
    Gui& gui = TheGui();
    DebuggerSystem& debugger = *DebuggerSystem::I();
    Vec2 screen = Gui::ScreenSize();
    gui.Label("<b>Window Settings</b>");
    gui.BeginBox();
    gui.BeginRow({130, 0});
    gui.Label("Position:");
    gui.Label("Drag window caption to move position.");
    gui.EndRow();
    DrawNumber("Width:", debugger.WindowRect.width, Least, screen.x - Margin, 1);
    DrawNumber("Height:", debugger.WindowRect.height, Least, screen.y - Margin, 1);
    DrawNumber("Scale:", debugger.WindowScale, 0.5f, 4, 0.01f);

    gui.BeginRow(std::vector<float>(8));
    for (float scale = 0.5f; scale <= 4; scale += 0.5f)
        if (gui.Button(Format("{0:F1}x", scale), PresetHeight)) debugger.WindowScale = scale;
    gui.EndRow();
    if (gui.Button("Reset Layout", ButtonHeight)) debugger.ResetLayout();
    gui.EndBox();
}

}

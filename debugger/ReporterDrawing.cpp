#include "debugger/DebuggerSystem.hpp"
#include "debugger/ReporterWindow.hpp"
#include "engine/base/Text.hpp"
#include "engine/time/Clock.hpp"
#include <algorithm>

namespace GameFramework {
namespace {

constexpr Color kindColors[] = {{1, 1, 1, 1}, {1, 0.85f, 0.3f, 1}, {1, 0.45f, 0.4f, 1}};

// The part of the text that fits in a row.
std::string Start(const std::string& text) {
    constexpr std::size_t Longest = 200;
    std::size_t length = std::min({text.find('\n'), text.size(), Longest});
    while (length > 0 && length < text.size() && (text[length] & 0xC0) == 0x80) --length; // not within a character
    return text.substr(0, length);
}

std::string SampleText(const ReporterLog::Sample& sample) {
    return Format("{0:F3} s   {1}   {2:F3} mb   {3:F3} FPS", sample.time, sample.scene, sample.memory, sample.fps);
}

}

void ReporterWindow::OnDrawScrollableContent() {
    if (currentView != ReporterView::Logs) return;
    float height = (1 - ListShare) * DebuggerSystem::I()->WindowRect.height;
    DrawToolbar();
    DrawLogList(0);
    showGraph ? DrawGraphPane(height) : DrawDetailPane(height);
}

void ReporterWindow::DrawToolbar() {
    constexpr float Height = 44;
    Gui& gui = TheGui();
    GuiStyle off = gui.skin.button;
    off.fontSize = 18;
    off.padding = 2;
    GuiStyle on = off;
    on.background = on.pressed;
    auto toggle = [&](const std::string& text, bool& value, const Color& color = {1, 1, 1, 1}) {
        GuiStyle style = value ? on : off;
        style.text = color;
        if (!gui.Button(text, style, Height)) return false;
        value = !value;
        return true;
    };
    auto row = [&](std::initializer_list<bool> buttons) {
        gui.BeginRow(std::vector<float>(static_cast<std::size_t>(std::ranges::count(buttons, true))));
    };
    bool changed = false;
    row({true, true, showClearOnNewSceneLoadedButton, showCopyButton, showSaveButton});
    if (gui.Button("Clear", off, Height)) ClearLogs();
    changed |= toggle("Collapse", collapse);
    if (showClearOnNewSceneLoadedButton) toggle("Clear on new scene", clearOnNewSceneLoaded);
    if (showCopyButton && gui.Button("Copy", off, Height)) CopySelected();
    if (showSaveButton && gui.Button("Save", off, Height)) Save();
    gui.EndRow();

    row({showTimeButton, showSceneButton, showMemButton, showFpsButton, true});
    if (showTimeButton) toggle(showSceneButton ? Format("Time {0:F1}", Time().UnscaledTime()) : "Time", showTime);
    if (showSceneButton) toggle("Scene " + scene_, showScene);
    if (showMemButton) toggle("Memory", showMemory);
    if (showFpsButton) toggle(Format("FPS {0:F3}", fps_), showFps);
    toggle("Graph", showGraph);
    gui.EndRow();

    row({true, true, true});
    const int* counts = log_.Counts(collapse);
    changed |= toggle(Format("Log {0}", counts[ReporterLog::Plain]), showLog, kindColors[ReporterLog::Plain]);
    changed |=
        toggle(Format("Warning {0}", counts[ReporterLog::Warning]), showWarning, kindColors[ReporterLog::Warning]);
    changed |= toggle(Format("Error {0}", counts[ReporterLog::Error]), showError, kindColors[ReporterLog::Error]);
    gui.EndRow();

    if (showSearchText) {
        gui.BeginRow({80, 0});
        gui.Label("Filter", Height);
        std::string filter = gui.TextField(filterText, Height);
        changed |= std::exchange(filterText, filter) != filter;
        gui.EndRow();
    }
    if (changed) RebuildVisibleList();
}

// Only the rows in view are drawn.
void ReporterWindow::DrawLogList(float height) {
    constexpr float CellWidth = 84;
    Gui& gui = TheGui();
    std::size_t rows = currentLog_.size();
    std::size_t seen = static_cast<std::size_t>(DebuggerSystem::I()->WindowRect.height * ListShare / RowHeight) + 1;
    std::size_t first =
        std::min(static_cast<std::size_t>(std::max(listPosition_.y, 0.0f) / RowHeight), rows - std::min(rows, seen));
    std::size_t end = std::min(rows, first + seen);
    std::vector<float> widths{0};
    for (bool cell : {showTime, showScene, showMemory, showFps, collapse})
        if (cell) widths.push_back(CellWidth);

    const float top = gui.FreeArea(0).place.y;
    listPosition_ = gui.BeginScrollView(listPosition_, height);
    gui.Space(static_cast<float>(first) * RowHeight);
    Message* pressed = nullptr;
    for (std::size_t i = first; i < end; ++i) {
        Message& message = *currentLog_[i];
        const ReporterLog::Sample& sample = message.sample;
        float shade = i % 2 ? 0.12f : 0.17f;
        GuiStyle style{.fontSize = 18, .text = kindColors[message.Group()], .padding = 4, .oneLine = true};
        style.background = &message == selected_ ? Color(0.2f, 0.35f, 0.55f, 1) : Color(shade, shade, shade, 1);
        style.pressed = style.background;
        gui.BeginRow(widths);
        if (gui.Button(Start(*message.condition), style, RowHeight)) pressed = &message;
        style.fontSize = 15;
        if (showTime) gui.Label(Format("{0:F3}", sample.time), style, RowHeight);
        if (showScene) gui.Label(sample.scene, style, RowHeight);
        if (showMemory) gui.Label(Format("{0:F3} mb", sample.memory), style, RowHeight);
        if (showFps) gui.Label(Format("{0:F3}", sample.fps), style, RowHeight);
        if (collapse) gui.Label(std::to_string(message.count), style, RowHeight);
        gui.EndRow();
    }
    gui.Space(static_cast<float>(rows - end) * RowHeight);
    gui.EndScrollView();
    const float bottom = gui.FreeArea(0).place.y;
    if (pressed) selected_ = pressed;
    if (gui.Current().pass == Gui::Pass::Draw) SetListHeight(bottom - top);
}

void ReporterWindow::DrawDetailPane(float height) {
    if (!selected_) return;
    Gui& gui = TheGui();
    GuiStyle style{.fontSize = 18};
    detailPosition_ = gui.BeginScrollView(detailPosition_, height);
    gui.Label(SampleText(selected_->sample), style);
    gui.Label(*selected_->condition, style);
    if (!selected_->stacktrace->empty()) gui.Label(*selected_->stacktrace, style);
    gui.EndScrollView();
}

// The frame rate as bars and the memory as a line, message by message. A finger moves the graph and selects a message.
void ReporterWindow::DrawGraphPane(float height) {
    constexpr float GraphSize = 4, TextHeight = 26, Dot = 3, Most = 100000;
    Gui& gui = TheGui();
    GuiStyle style{.fontSize = 18, .padding = 2};
    const auto& messages = log_.All();
    float width = DebuggerSystem::I()->WindowRect.width;
    float end = std::max(GraphSize * static_cast<float>(messages.size()) - width, 0.0f);
    if (graphFollows_) graphPosition_ = end;
    auto first = std::min(static_cast<std::size_t>(graphPosition_ / GraphSize), messages.size());
    std::size_t last = std::min(first + static_cast<std::size_t>(width / GraphSize), messages.size());

    ReporterLog::Sample high, low{.memory = Most, .fps = Most};
    for (std::size_t i = first; i < last; ++i) {
        const ReporterLog::Sample& sample = messages[i].sample;
        high.memory = std::max(high.memory, sample.memory);
        low.memory = std::min(low.memory, sample.memory);
        high.fps = std::max(high.fps, sample.fps);
        low.fps = std::min(low.fps, sample.fps);
    }
    if (first == last) low = {};
    auto extreme = [&](const char* name, const ReporterLog::Sample& sample) {
        gui.Label(Format("{0}: {1:F3} mb   {2:F3} FPS", name, sample.memory, sample.fps), style, TextHeight);
    };
    extreme("Most", high);
    Gui::Area area = gui.FreeArea(height - 3 * TextHeight);
    extreme("Least", low);
    gui.Label(graphSample_ < messages.size() ? SampleText(messages[graphSample_].sample) : "", style, TextHeight);

    if (area.held) {
        graphPosition_ = std::clamp(graphPosition_ - area.movement.x, 0.0f, end);
        graphFollows_ = graphPosition_ >= end;
        graphSample_ = first + static_cast<std::size_t>(std::max(area.pointer.x, 0.0f) / GraphSize);
    }
    if (gui.Current().pass != Gui::Pass::Draw) return;
    auto level = [&](float value, float most) { return most > 0 ? value / most * (area.place.height - Dot) : 0; };
    for (std::size_t i = first; i < last; ++i) {
        const ReporterLog::Sample& sample = messages[i].sample;
        float x = area.place.x + static_cast<float>(i - first) * GraphSize, bottom = area.place.Max().y;
        float fps = level(sample.fps, high.fps), memory = level(sample.memory, high.memory);
        gui.Fill({x, bottom - fps, GraphSize - 1, fps},
                 i == graphSample_ ? Color(1, 1, 1, 1) : Color(0.2f, 0.6f, 0.3f, 1));
        gui.Fill({x, bottom - memory - Dot, GraphSize, Dot}, {0.4f, 0.7f, 1, 1});
    }
}

}

#include "debugger/ReporterWindow.hpp"
#include "debugger/DebuggerSystem.hpp"
#include "engine/assets/Scenes.hpp"
#include "engine/base/Guarded.hpp"
#include "engine/base/Text.hpp"
#include "engine/data/Files.hpp"
#include "engine/time/Clock.hpp"
#include "framework/storage/UserDataPrefs.hpp"
#include "sdk/device/SDKToolManager.hpp"
#include <algorithm>

namespace GameFramework {
namespace {

constexpr float RowHeight = 36, ListShare = 0.75f;

constexpr Color kindColors[] = {{1, 1, 1, 1}, {1, 0.85f, 0.3f, 1}, {1, 0.45f, 0.4f, 1}};

// What fits into a row.
std::string Start(const std::string& text) {
    constexpr std::size_t Longest = 200;
    std::size_t length = std::min({text.find('\n'), text.size(), Longest});
    while (length > 0 && length < text.size() && (text[length] & 0xC0) == 0x80) --length; // within a character
    return text.substr(0, length);
}

}

// ---- Its settings: what only a shutdown writes

void ReporterWindow::Initialize(const Values&) {
    auto read = [](const char* key, bool& value) { value = UserDataPrefs::GetInt(key, value) == 1; };
    read("Reporter_showLog", shows_[ReporterLog::Plain]);
    read("Reporter_showWarning", shows_[ReporterLog::Warning]);
    read("Reporter_showError", shows_[ReporterLog::Error]);
    read("Reporter_collapse", collapse_);
    read("Reporter_showTime", showTime_);
    read("Reporter_showScene", showScene_);
    read("Reporter_showFps", showFps_);
    filterText_ = UserDataPrefs::GetString("Reporter_filterText");
}

void ReporterWindow::Shutdown() {
    UserDataPrefs::SetInt("Reporter_showTime", showTime_);
    UserDataPrefs::SetInt("Reporter_showScene", showScene_);
    UserDataPrefs::SetInt("Reporter_showFps", showFps_);
    UserDataPrefs::SetInt("Reporter_showLog", shows_[ReporterLog::Plain]);
    UserDataPrefs::SetInt("Reporter_showWarning", shows_[ReporterLog::Warning]);
    UserDataPrefs::SetInt("Reporter_showError", shows_[ReporterLog::Error]);
    UserDataPrefs::SetString("Reporter_filterText", filterText_);
    UserDataPrefs::OnSave();
}

// ---- The messages

void ReporterWindow::OnEnter() { Log("EnterReporter"); }

void ReporterWindow::OnUpdate(float, float realElapseSeconds) {
    constexpr int RequiredFrames = 10;
    constexpr float UpdateInterval = 0.25f;
    log_.TakeWaiting({static_cast<float>(Time().UnscaledTime()), ActiveSceneName(), Format("{0:F3}", fps_)},
                     [this](Message& message, bool isNew) { AddRow(message, isNew); });
    if (cleared_ != log_.cleared) RebuildVisibleList();
    ++frames_;
    seconds_ += realElapseSeconds;
    if (seconds_ <= UpdateInterval || frames_ <= RequiredFrames) return;
    fps_ = static_cast<float>(frames_) / seconds_;
    frames_ = 0;
    seconds_ = 0;
}

bool ReporterWindow::Passes(const Message& message) const {
    return shows_[message.Group()] &&
           (filterText_.empty() || ToLower(*message.condition).find(ToLower(filterText_)) != std::string::npos);
}

void ReporterWindow::AddRow(Message& message, bool isNew) {
    if (cleared_ != log_.cleared) return RebuildVisibleList(); // finds this one, too
    if ((collapse_ && !isNew) || !Passes(message)) return;
    float seen = DebuggerSystem::I()->WindowRect.height * ListShare;
    // A list at its end stays there.
    bool atEnd = listPosition_.y + seen >= static_cast<float>(currentLog_.size()) * RowHeight;
    currentLog_.push_back(&message);
    if (atEnd) listPosition_.y += RowHeight;
}

void ReporterWindow::RebuildVisibleList() {
    if (std::exchange(cleared_, log_.cleared) != log_.cleared) selected_ = nullptr;
    currentLog_.clear();
    if (collapse_) {
        std::ranges::copy_if(log_.Collapsed(), std::back_inserter(currentLog_),
                             [this](const Message* message) { return Passes(*message); });
    } else {
        for (const Message& message : log_.All())
            if (Passes(message)) currentLog_.push_back(const_cast<Message*>(&message));
    }
    if (!selected_) return;
    auto row = std::ranges::find(currentLog_, selected_);
    if (row == currentLog_.end())
        row = std::ranges::find_if(currentLog_, [this](const Message* message) {
            return message->condition == selected_->condition && message->stacktrace == selected_->stacktrace;
        });
    if (row != currentLog_.end()) listPosition_.y = RowHeight * static_cast<float>(row - currentLog_.begin());
}

void ReporterWindow::ClearLogs() {
    log_.ClearLogs();
    RebuildVisibleList();
}

void ReporterWindow::CopySelected() const {
    std::string text = selected_ ? *selected_->condition + "\n\n" + *selected_->stacktrace : "No log selected";
    SDKToolManager::Instance()->CopyMsgToClipboard(text);
}

void ReporterWindow::Save() const {
    std::string path = Folders().persistent + "/logs.txt";
    Log("Saving logs to " + path);
    Guarded("Saving the logs", [&] { log_.SaveLogsToFile(path); });
}

// ---- Drawing

void ReporterWindow::OnDrawScrollableContent() {
    float height = DebuggerSystem::I()->WindowRect.height;
    DrawToolbar();
    DrawLogList(0);
    DrawDetailPane((1 - ListShare) * height);
}

void ReporterWindow::DrawToolbar() {
    Gui& gui = TheGui();
    GuiStyle off = gui.skin.button;
    off.fontSize = 18;
    off.padding = 2;
    GuiStyle on = off;
    on.background = on.pressed;
    auto toggle = [&](const std::string& text, bool& value, const Color& color = {1, 1, 1, 1}) {
        GuiStyle style = value ? on : off;
        style.text = color;
        if (!gui.Button(text, style, DebuggerSystem::ElementHeight)) return false;
        value = !value;
        return true;
    };
    bool changed = false;
    gui.BeginRow(std::vector<float>(5));
    if (gui.Button("Clear", off, DebuggerSystem::ElementHeight)) ClearLogs();
    changed |= toggle("Collapse", collapse_);
    toggle("Time", showTime_);
    toggle("Scene", showScene_);
    toggle("FPS", showFps_);
    gui.EndRow();
    gui.BeginRow(std::vector<float>(5));
    const int* counts = log_.Counts(collapse_);
    const char* kinds[] = {"Log", "Warning", "Error"};
    for (int kind = 0; kind < 3; ++kind)
        changed |= toggle(Format("{0} {1}", kinds[kind], counts[kind]), shows_[kind], kindColors[kind]);
    if (gui.Button("Copy", off, DebuggerSystem::ElementHeight)) CopySelected();
    if (gui.Button("Save", off, DebuggerSystem::ElementHeight)) Save();
    gui.EndRow();
    if (changed) RebuildVisibleList();
}

// Only the rows in view are drawn.
void ReporterWindow::DrawLogList(float height) {
    constexpr float CellWidth = 90;
    Gui& gui = TheGui();
    std::size_t rows = currentLog_.size();
    std::size_t seen = static_cast<std::size_t>(DebuggerSystem::I()->WindowRect.height * ListShare / RowHeight) + 1;
    std::size_t first =
        std::min(static_cast<std::size_t>(std::max(listPosition_.y, 0.0f) / RowHeight), rows - std::min(rows, seen));
    std::size_t end = std::min(rows, first + seen);
    std::vector<float> widths{0};
    for (bool cell : {showTime_, showScene_, showFps_, collapse_})
        if (cell) widths.push_back(CellWidth);

    listPosition_ = gui.BeginScrollView(listPosition_, height);
    gui.Space(static_cast<float>(first) * RowHeight);
    Message* pressed = nullptr;
    for (std::size_t i = first; i < end; ++i) {
        Message& message = *currentLog_[i];
        float shade = i % 2 ? 0.12f : 0.17f;
        GuiStyle style{.fontSize = 18, .text = kindColors[message.Group()], .padding = 4, .oneLine = true};
        style.background = &message == selected_ ? Color(0.2f, 0.35f, 0.55f, 1) : Color(shade, shade, shade, 1);
        style.pressed = style.background;
        gui.BeginRow(widths);
        if (gui.Button(Start(*message.condition), style, RowHeight)) pressed = &message;
        if (showTime_) gui.Label(Format("{0:F3}", message.sample.time), style, RowHeight);
        if (showScene_) gui.Label(message.sample.scene, style, RowHeight);
        if (showFps_) gui.Label(message.sample.fpsText, style, RowHeight);
        if (collapse_) gui.Label(std::to_string(message.count), style, RowHeight);
        gui.EndRow();
    }
    gui.Space(static_cast<float>(rows - end) * RowHeight);
    gui.EndScrollView();
    if (pressed) selected_ = pressed;
}

void ReporterWindow::DrawDetailPane(float height) {
    if (!selected_) return;
    Gui& gui = TheGui();
    GuiStyle style{.fontSize = 18};
    const ReporterLog::Sample& sample = selected_->sample;
    detailPosition_ = gui.BeginScrollView(detailPosition_, height);
    gui.Label(Format("{0:F3} s   {1}   {2} FPS", sample.time, sample.scene, sample.fpsText), style);
    gui.Label(*selected_->condition, style);
    if (!selected_->stacktrace->empty()) gui.Label(*selected_->stacktrace, style);
    gui.EndScrollView();
}

}

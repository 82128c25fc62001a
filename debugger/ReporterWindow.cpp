#include "debugger/ReporterWindow.hpp"
#include "engine/app/DeviceFacts.hpp"
#include "engine/assets/Scenes.hpp"
#include "engine/base/Guarded.hpp"
#include "engine/base/Text.hpp"
#include "engine/data/Files.hpp"
#include "engine/data/Preferences.hpp"
#include "engine/time/Clock.hpp"
#include "sdk/device/SDKToolManager.hpp"
#include <algorithm>

namespace GameFramework {

// ---- Settings

// They are saved only at shutdown, and not all of them.
struct ReporterWindow::Setting {
    const char* key;
    bool ReporterWindow::*value;
    bool stored = true;
};

const std::vector<ReporterWindow::Setting>& ReporterWindow::Settings() {
    static const std::vector<Setting> settings{
        {"Reporter_clearOnNewSceneLoaded", &ReporterWindow::clearOnNewSceneLoaded},
        {"Reporter_showTime", &ReporterWindow::showTime},
        {"Reporter_showScene", &ReporterWindow::showScene},
        {"Reporter_showMemory", &ReporterWindow::showMemory},
        {"Reporter_showFps", &ReporterWindow::showFps},
        {"Reporter_showGraph", &ReporterWindow::showGraph},
        {"Reporter_showLog", &ReporterWindow::showLog},
        {"Reporter_showWarning", &ReporterWindow::showWarning},
        {"Reporter_showError", &ReporterWindow::showError},
        {"Reporter_showClearOnNewSceneLoadedButton", &ReporterWindow::showClearOnNewSceneLoadedButton},
        {"Reporter_showTimeButton", &ReporterWindow::showTimeButton},
        {"Reporter_showSceneButton", &ReporterWindow::showSceneButton},
        {"Reporter_showMemButton", &ReporterWindow::showMemButton},
        {"Reporter_showFpsButton", &ReporterWindow::showFpsButton},
        {"Reporter_showSearchText", &ReporterWindow::showSearchText},
        {"Reporter_collapse", &ReporterWindow::collapse, false},
        {"Reporter_showCopyButton", &ReporterWindow::showCopyButton, false},
        {"Reporter_showSaveButton", &ReporterWindow::showSaveButton, false},
    };
    return settings;
}

void ReporterWindow::Initialize(const Values&) {
    for (const Setting& setting : Settings())
        this->*setting.value = ThePreferences().GetInt(setting.key, this->*setting.value) == 1;
    currentView = static_cast<ReporterView>(ThePreferences().GetInt("Reporter_currentView", int(currentView)));
    filterText = ThePreferences().GetText("Reporter_filterText");
}

void ReporterWindow::Shutdown() {
    ThePreferences().Set("Reporter_currentView", int(currentView));
    ThePreferences().Set("Reporter_show", int(show));
    ThePreferences().Set("Reporter_size", RowHeight);
    for (const Setting& setting : Settings())
        if (setting.stored) ThePreferences().Set(setting.key, int(this->*setting.value));
    ThePreferences().Set("Reporter_filterText", filterText);
    ThePreferences().Save();
}

// ---- The messages

void ReporterWindow::OnEnter() {
    Log("EnterReporter");
    show = true;
}

void ReporterWindow::OnUpdate(float, float realElapseSeconds) {
    constexpr int RequiredFrames = 10;
    constexpr float UpdateInterval = 0.25f;
    constexpr float Megabyte = 1 << 20;
    std::string scene = ActiveSceneName();
    if (scene.empty()) scene = "AssetBundleScene";
    if (std::exchange(scene_, scene) != scene && clearOnNewSceneLoaded) ClearLogs();
    log_.TakeWaiting({.time = static_cast<float>(Time().UnscaledTime()),
                      .memory = static_cast<float>(ProcessMemory()) / Megabyte,
                      .fps = fps_,
                      .scene = scene},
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
    const bool shows[] = {showLog, showWarning, showError};
    return shows[message.Group()] &&
           (filterText.empty() || ToLower(*message.condition).find(ToLower(filterText)) != std::string::npos);
}

void ReporterWindow::AddRow(Message& message, bool isNew) {
    if (cleared_ != log_.cleared) return RebuildVisibleList(); // includes this message
    if ((collapse && !isNew) || !Passes(message)) return;
    // If the list was at its end, it stays there.
    bool atEnd = listPosition_.y + listHeight_ + 1 >= static_cast<float>(currentLog_.size()) * RowHeight;
    currentLog_.push_back(&message);
    if (atEnd) listPosition_.y += RowHeight;
}

void ReporterWindow::RebuildVisibleList() {
    if (std::exchange(cleared_, log_.cleared) != log_.cleared) selected_ = nullptr;
    currentLog_.clear();
    if (collapse) {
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

// The text of a message takes up room, and so do new tabs. The selected row, or else the end, stays visible.
void ReporterWindow::SetListHeight(float height) {
    auto row = std::ranges::find(currentLog_, selected_);
    float bottom = RowHeight * static_cast<float>((row == currentLog_.end() ? row : row + 1) - currentLog_.begin());
    if (bottom <= listPosition_.y + listHeight_ + 1) listPosition_.y = std::max(listPosition_.y, bottom - height);
    listHeight_ = height;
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

}

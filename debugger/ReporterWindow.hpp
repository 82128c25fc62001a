#pragma once
#include "debugger/ReporterLog.hpp"
#include "debugger/ScrollableDebuggerWindowBase.hpp"

namespace GameFramework {

enum class ReporterView { None, Logs, Info, Snapshot, GameCustom };

// The debugger's first page: what the program logs, by kind, with the full text of the selected message below the list.
class ReporterWindow : public ScrollableDebuggerWindowBase {
public:
    // Since the log was last cleared.
    int numOfLogsError() const { return log_.Counts(false)[ReporterLog::Error]; }

    void Initialize(const Values& args) override;
    void Shutdown() override;
    void OnEnter() override;
    void OnLeave() override { show = false; }
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

private:
    using Message = ReporterLog::Message;
    static constexpr float RowHeight = 36, ListShare = 0.75f; // the list's share of the window
    void OnDrawScrollableContent() override;
    void DrawToolbar();
    void DrawLogList(float height);
    void DrawDetailPane(float height);
    void DrawGraphPane(float height);
    bool Passes(const Message& message) const;
    void AddRow(Message& message, bool isNew);
    void RebuildVisibleList();
    void SetListHeight(float height);
    void ClearLogs();
    void CopySelected() const;
    void Save() const;

    ReporterLog log_;
    std::vector<Message*> currentLog_; // the rows of the list
    Message* selected_ = nullptr;
    int cleared_ = 0;
    Vec2 listPosition_, detailPosition_;
    float listHeight_ = 0; // of the visible part of the list
    std::string scene_;

    // Settings that are kept for the next run; see the table in the source.
    struct Setting;
    static const std::vector<Setting>& Settings();
    ReporterView currentView = ReporterView::Logs; // the only one that is drawn
    bool show = false;                             // the page is open
    bool showLog = true, showWarning = true, showError = true;
    bool collapse = false, clearOnNewSceneLoaded = false, showGraph = false;
    bool showTime = false, showScene = false, showMemory = false, showFps = false;
    bool showClearOnNewSceneLoadedButton = true, showTimeButton = true, showSceneButton = true, showMemButton = true,
         showFpsButton = true, showSearchText = true, showCopyButton = true, showSaveButton = true;
    std::string filterText;

    float graphPosition_ = 0;            // the position of its left edge
    bool graphFollows_ = true;           // keeps showing the newest message
    std::size_t graphSample_ = SIZE_MAX; // the selected message

    float fps_ = 0, seconds_ = 0;
    int frames_ = 0;
};

}

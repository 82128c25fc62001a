#pragma once
#include "debugger/ReporterLog.hpp"
#include "debugger/ScrollableDebuggerWindowBase.hpp"

namespace GameFramework {

// The debugger's first page: what the program logs, by kind, with the selected message whole below the list.
class ReporterWindow : public ScrollableDebuggerWindowBase {
public:
    // Since the last clearing.
    int numOfLogsError() const { return log_.Counts(false)[ReporterLog::Error]; }

    void Initialize(const Values& args) override;
    void Shutdown() override;
    void OnEnter() override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

private:
    using Message = ReporterLog::Message;
    void OnDrawScrollableContent() override;
    void DrawToolbar();
    void DrawLogList(float height);
    void DrawDetailPane(float height);
    bool Passes(const Message& message) const;
    void AddRow(Message& message, bool isNew);
    void RebuildVisibleList();
    void ClearLogs();
    void CopySelected() const;
    void Save() const;

    ReporterLog log_;
    std::vector<Message*> currentLog_; // the rows of the list
    Message* selected_ = nullptr;
    int cleared_ = 0;
    bool shows_[3] = {true, true, true}; // by ReporterLog::Kind
    bool collapse_ = false, showTime_ = false, showScene_ = false, showFps_ = false;
    std::string filterText_;
    Vec2 listPosition_, detailPosition_;

    float fps_ = 0, seconds_ = 0;
    int frames_ = 0;
};

}

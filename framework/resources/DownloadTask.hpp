#pragma once
#include "engine/data/Files.hpp"
#include "engine/data/WebRequest.hpp"
#include "framework/resources/DownloadManager.hpp"

namespace GameFramework {

// A file being downloaded, for DownloadManager.
class DownloadTask : public TaskBase {
public:
    DownloadTask(DownloadManager& manager, std::string path, std::string address, int priority, Value userData);

    std::string Description() const override { return info_.DownloadPath; }
    // Waits while another download is writing to the same path.
    StartTaskStatus Start() override;
    void Update(float realElapseSeconds) override;
    void Fail(const std::string& error) override { End(error); }
    void Cancel() override;

private:
    std::string TemporaryPath() const { return info_.DownloadPath + ".download"; }
    void Receive(std::string_view bytes);
    Routine Transfer();
    void MoveIntoPlace();
    void End(const std::string& error);

    DownloadManager& manager_;
    DownloadEventArgs info_;
    float timeout_, waited_ = 0;
    int flushSize_, unflushed_ = 0;
    Own<WebRequest> request_;
    std::unique_ptr<FileStream> file_;
};

}

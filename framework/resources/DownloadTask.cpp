#include "framework/resources/DownloadTask.hpp"
#include "framework/core/CLog.hpp"
#include "framework/storage/FileManager.hpp"

namespace GameFramework {
namespace {

int lastDownload = 0;
constexpr int RangeNotSatisfiableErrorCode = 416;

}

DownloadTask::DownloadTask(DownloadManager& manager, std::string path, std::string address, int priority,
                           Value userData)
    : TaskBase(++lastDownload, priority),
      manager_(manager), info_{SerialId, std::move(path), std::move(address), 0, "", std::move(userData)},
      timeout_(manager.Timeout), flushSize_(manager.FlushSize) {}

StartTaskStatus DownloadTask::Start() {
    for (const Own<TaskBase>& other : manager_.pool_.Working())
        if (!other->Done && other->Description() == info_.DownloadPath) return StartTaskStatus::HasToWait;
    try {
        FileManager::Instance().CheckFileSavePath(info_.DownloadPath);
        file_ = std::make_unique<FileStream>(TemporaryPath());
    } catch (const FileError& error) {
        CLog::Log(LogTAG::Download, "exception=" + std::string(error.what()));
        End(error.what());
        return StartTaskStatus::UnknownError;
    }
    manager_.DownloadStart(info_);
    request_ = Make<WebRequest>(info_.DownloadUri);
    request_->received.Add({Ref<Object>(this), [this](std::string_view bytes) { Receive(bytes); }});
    manager_.StartRoutine(Transfer());
    return StartTaskStatus::CanResume;
}

void DownloadTask::Receive(std::string_view bytes) {
    if (Done) return;
    try {
        file_->Write(bytes);
        auto length = static_cast<int>(bytes.size());
        info_.CurrentLength += length;
        unflushed_ += length;
        if (unflushed_ >= flushSize_) {
            file_->Flush();
            unflushed_ = 0;
        }
        manager_.counter_.RecordDownloadedLength(length);
        manager_.DownloadUpdate(info_);
    } catch (const std::exception& error) {
        if (!Done) End(error.what());
    }
}

Routine DownloadTask::Transfer() {
    bool succeeded = co_await request_->Send();
    if (Done) co_return;
    if (!succeeded) {
        if (request_->Code() == RangeNotSatisfiableErrorCode) DeleteFile(TemporaryPath());
        co_return End(request_->ErrorText());
    }
    try {
        MoveIntoPlace();
    } catch (const Error& error) {
        co_return End(error.what());
    }
    End("");
}

void DownloadTask::MoveIntoPlace() {
    if (request_->BytesReceived() != info_.CurrentLength) throw Error("Internal download error.");
    file_->Close();
    MoveFile(TemporaryPath(), info_.DownloadPath);
}

void DownloadTask::Update(float realElapseSeconds) {
    waited_ += realElapseSeconds;
    if (waited_ < timeout_) return;
    CLog::Log(LogTAG::Download, "任务超时了=", waited_);
    End("Timeout");
}

void DownloadTask::End(const std::string& error) {
    Cancel();
    info_.ErrorMessage = error;
    // Before calling the handlers, which may add the same address again.
    auto known = manager_.byAddress_.find(info_.DownloadUri);
    if (known != manager_.byAddress_.end() && known->second == SerialId) manager_.byAddress_.erase(known);
    (error.empty() ? manager_.DownloadSuccess : manager_.DownloadFailure)(info_);
}

void DownloadTask::Cancel() {
    Done = true;
    file_.reset();
    if (request_) request_->Abort();
}

}

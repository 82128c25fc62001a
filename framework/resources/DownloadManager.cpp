#include "framework/resources/DownloadManager.hpp"
#include "engine/time/Clock.hpp"
#include "framework/core/GameFrameworkException.hpp"
#include "framework/core/KeptComponent.hpp"
#include "framework/resources/DownloadTask.hpp"

namespace GameFramework {

Ref<DownloadManager> DownloadManager::Instance() { return KeptComponent<DownloadManager>("DownloadManager"); }

void DownloadManager::Shutdown() {
    Instance()->RemoveAllDownloads();
    DestroyNow(&Instance()->Node());
}

int DownloadManager::AddDownload(const std::string& downloadPath, const std::string& downloadUri, int priority,
                                 Value userData) {
    if (downloadPath.empty()) throw GameFrameworkException("Download path is invalid.");
    if (downloadUri.empty()) throw GameFrameworkException("Download uri is invalid.");
    Own<DownloadTask> task = Make<DownloadTask>(*this, downloadPath, downloadUri, priority, std::move(userData));
    byAddress_.emplace(downloadUri, task->SerialId);
    pool_.AddTask(task);
    return task->SerialId;
}

bool DownloadManager::RemoveDownload(int serialId) {
    std::erase_if(byAddress_, [&](const auto& entry) { return entry.second == serialId; });
    return pool_.RemoveTask(serialId);
}

void DownloadManager::RemoveAllDownloads() {
    byAddress_.clear();
    pool_.RemoveAllTasks();
}

int DownloadManager::HaveDownTask(const std::string& downloadUri) const {
    auto found = byAddress_.find(downloadUri);
    return found == byAddress_.end() ? -1 : found->second;
}

void DownloadManager::OnUpdate() {
    pool_.Update(Time().UnscaledDeltaTime());
    counter_.Update(Time().UnscaledDeltaTime());
}

}

#pragma once
#include "engine/scene/Component.hpp"
#include "framework/resources/DownloadCounter.hpp"
#include "framework/resources/TaskPool.hpp"
#include <map>

namespace GameFramework {

// What a download's events carry.
struct DownloadEventArgs {
    int SerialId = 0;
    std::string DownloadPath, DownloadUri;
    std::int64_t CurrentLength = 0;
    std::string ErrorMessage;
    Value UserData;
};

// Downloads files. Each download ends with success or failure. Until then its data is in "path.download", so a file at
// the path itself is always complete. After a failure, another AddDownload starts from the first byte.
//
//     Ref<DownloadManager> downloads = DownloadManager::Instance();
//     downloads->DownloadSuccess.Add(this, &Packs::OnDownloaded);
//     int id = downloads->AddDownload(path, address);
class DownloadManager : public Component {
public:
    static Ref<DownloadManager> Instance();
    static void Shutdown();

    Event<void(const DownloadEventArgs&)> DownloadStart, DownloadUpdate, DownloadSuccess, DownloadFailure;
    // Seconds for a whole transfer. Like FlushSize, it applies to downloads added later.
    float Timeout = 300;
    int FlushSize = 1 << 20; // bytes

    // Returns a serial id.
    int AddDownload(const std::string& downloadPath, const std::string& downloadUri, int priority = 0,
                    Value userData = {});
    // No event is raised for it.
    bool RemoveDownload(int serialId);
    void RemoveAllDownloads();
    // The first download added for this address, or -1 if there is none or it has ended.
    int HaveDownTask(const std::string& downloadUri) const;
    bool HaveDownTask(int serialId) const { return bool(pool_.Find(serialId)); }
    void ChangeDownTaskPriority(int serialId, int priority) { pool_.ChangeTaskPriority(serialId, priority); }
    std::vector<TaskInfo> GetAllDownloadInfos() const { return pool_.GetAllTaskInfos(); }
    bool Paused() const { return pool_.Paused; }
    void SetPaused(bool paused) { pool_.Paused = paused; }
    float CurrentSpeed() const { return counter_.CurrentSpeed(); } // bytes per second

    void OnUpdate() override;

private:
    friend class DownloadTask;
    static constexpr int MostTransfers = 21;
    TaskPool pool_{MostTransfers};
    DownloadCounter counter_{1, 10};
    std::map<std::string, int> byAddress_;

    BOOST_DESCRIBE_CLASS(DownloadManager, (Component), (), (), ())
};

}

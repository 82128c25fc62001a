#pragma once
#include "engine/scene/Component.hpp"
#include "framework/resources/DownloadCounter.hpp"
#include "framework/resources/TaskPool.hpp"
#include <map>

namespace GameFramework {

// What the events of a download tell.
struct DownloadEventArgs {
    int SerialId = 0;
    std::string DownloadPath, DownloadUri;
    std::int64_t CurrentLength = 0;
    std::string ErrorMessage;
    Value UserData;
};

// Downloads files. Each ends with success or failure; until then its data stands beside the path, as "path.download", so
// what stands under the path is whole.
//
//     Ref<DownloadManager> downloads = DownloadManager::Instance();
//     downloads->DownloadSuccess.Add(this, &Packs::OnDownloaded);
//     int id = downloads->AddDownload(path, address);
class DownloadManager : public Component {
public:
    static Ref<DownloadManager> Instance();
    static void Shutdown();

    Event<void(const DownloadEventArgs&)> DownloadStart, DownloadUpdate, DownloadSuccess, DownloadFailure;
    // Seconds for a whole transfer. Counts for downloads that are added later, as does the next.
    float Timeout = 300;
    int FlushSize = 1 << 20; // bytes

    // Answers a serial id.
    int AddDownload(const std::string& downloadPath, const std::string& downloadUri, int priority = 0,
                    Value userData = {});
    // No event tells of its end.
    bool RemoveDownload(int serialId);
    void RemoveAllDownloads();
    // The download that was first added for this address and has not ended; -1 when there is none.
    int HaveDownTask(const std::string& downloadUri) const;
    bool HaveDownTask(int serialId) const { return bool(pool_.Find(serialId)); }
    void ChangeDownTaskPriority(int serialId, int priority) { pool_.ChangeTaskPriority(serialId, priority); }
    std::vector<TaskInfo> GetAllDownloadInfos() const { return pool_.GetAllTaskInfos(); }
    bool Paused() const { return pool_.Paused; }
    void SetPaused(bool paused) { pool_.Paused = paused; }
    float CurrentSpeed() const { return counter_.CurrentSpeed(); } // bytes a second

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

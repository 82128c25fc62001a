#pragma once
#include "engine/assets/Bundle.hpp"
#include "framework/core/IControl.hpp"
#include "framework/resources/DLCCache.hpp"
#include "framework/resources/DownloadManager.hpp"
#include "framework/resources/WebRequestManager.hpp"
#include <map>

namespace GameFramework {

// A loaded content pack.
struct DLCAssets {
    Ref<Bundle> bundle;
    template<class T>
    Ref<T> LoadAsset(std::string_view name) const {
        return bundle ? bundle->Load<T>(name) : nullptr;
    }
};

// Content packs: bundles that players download on demand. Their digest is checked, and they stay on the device.
//
//     DLCManager& packs = DLCManager::I();
//     packs.DownloadOverEventHandler.Add(this, &Shop::OnPack);       // called at the end of each download
//     packs.DownDLC("agents");
//     packs.LoadDLC("agents.vessa3d", [](const DLCAssets* pack) { ... });
class DLCManager : public ControlBase<DLCManager> {
public:
    Event<void(bool succeeded, const std::string& bundleName)> DownloadOverEventHandler;

    // Asks the server again for the list of packs. Downloads have to wait for its answer.
    void StartDownMainFest();
    bool IsMainFestDownOver() const { return ready_; }

    // Takes the name without extension. False if nothing starts and no event follows: the list hasn't arrived yet, or
    // this pack is already on its way.
    bool DownDLC(const std::string& name);
    // Takes the name with extension. Calls back with null if the pack isn't on the device.
    void LoadDLC(const std::string& bundleName, Callback<void(const DLCAssets*)> callback);
    enum class State { Missing = 0, Cached = 1, Unknown = 2 };
    State HaveDLCAssets(const std::string& bundleName) const;

    static std::string BasePath();

    void OnInit() override;
    void OnDispose() override;

private:
    void ReadLocalMainFest();
    void RequestRemoteMainFest();
    void OnMainFestRequest(WebRequestEvent event, const WebRequestEventArgs& args);
    void ApplyRemoteMainFest(std::optional<DLCMainFest> remote);
    std::string RemoteBasePath() const;
    bool CheckFileMD5(const DLCElement& element) const;
    void OnDownloadStart(const DownloadEventArgs& args);
    void OnDownloadSuccess(const DownloadEventArgs& args);
    void OnDownloadFailure(const DownloadEventArgs& args);
    void LogDownloadOver(bool succeeded, const std::string& bundleName);
    Routine LoadBundle(DLCElement element, Callback<void(const DLCAssets*)> callback);

    DLCCache cache_{BasePath() + "/DLCCache.txt"};
    std::optional<DLCMainFest> mainFest_;
    std::map<int, DLCElement> downloads_; // by serial id
    std::map<std::string, DLCAssets> loaded_;
    bool ready_ = false;
};

}

#include "framework/resources/DLCManager.hpp"
#include "engine/base/Log.hpp"
#include "engine/base/Text.hpp"
#include "engine/data/Files.hpp"
#include "engine/data/Json.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/MD5Utils.hpp"
#include "framework/core/ServiceSettings.hpp"
#include "framework/storage/AppSetting.hpp"
#include "framework/storage/EncryptedFileStore.hpp"
#include "framework/storage/GamePath.hpp"
#include "framework/ui/UpdateManager.hpp"

namespace GameFramework {
namespace {

// After everything that the game itself needs.
constexpr int DownloadPriority = -100;

std::string LocalMainFest() { return DLCManager::BasePath() + "/" + DLCDefine::MainfestName; }

std::optional<DLCMainFest> Parse(const std::string& json) {
    std::optional<DLCMainFest> mainFest = FromJson<DLCMainFest>(json);
    if (!mainFest) return mainFest;
    std::vector<DLCElement> elements;
    for (DLCElement& element : std::exchange(mainFest->dLCElements, {})) {
        if (!StaysInFolder(element.bundName))
            LogError("A content pack has a name that leads elsewhere: " + element.bundName);
        else if (mainFest->Find(element.bundName))
            LogError("存储相同的bundName[" + element.bundName + "]");
        else
            mainFest->dLCElements.push_back(std::move(element));
    }
    return mainFest;
}

}

std::string DLCManager::BasePath() { return GamePath::Instance().RootPath() + "DLC"; }

std::string DLCManager::RemoteBasePath() const {
    std::string path = Services().contentPackAddress + AppSetting::ReruRizaName() + "/BaseVer/";
    CLog::Log("远端服务器路径为：" + path);
    return path;
}

void DLCManager::OnInit() {
    cache_.LaodCache();
    Ref<DownloadManager> downloads = DownloadManager::Instance();
    downloads->DownloadStart.Add(this, &DLCManager::OnDownloadStart);
    downloads->DownloadSuccess.Add(this, &DLCManager::OnDownloadSuccess);
    downloads->DownloadFailure.Add(this, &DLCManager::OnDownloadFailure);
    StartDownMainFest();
    DownloadOverEventHandler.Clear();
    DownloadOverEventHandler.Add(this, &DLCManager::LogDownloadOver);
}

void DLCManager::OnDispose() {
    DownloadOverEventHandler.Clear();
    Ref<DownloadManager> downloads = DownloadManager::Instance();
    downloads->DownloadStart.Remove(this, &DLCManager::OnDownloadStart);
    downloads->DownloadSuccess.Remove(this, &DLCManager::OnDownloadSuccess);
    downloads->DownloadFailure.Remove(this, &DLCManager::OnDownloadFailure);
}

// ---- The list of packs

void DLCManager::StartDownMainFest() {
    ReadLocalMainFest();
    RequestRemoteMainFest();
}

void DLCManager::ReadLocalMainFest() {
    try {
        std::string json = EncryptedFileStore::ReadFilByEncrypt(LocalMainFest());
        if (json.empty()) return;
        if (auto mainFest = Parse(json)) mainFest_ = std::move(mainFest);
        CLog::Log("DLC:本地DLC清单资源读取完成");
    } catch (const Error& error) {
        CLog::Warning(error.what());
    }
}

void DLCManager::RequestRemoteMainFest() {
    if (!IsPrivateAddress(Services().contentPackAddress))
        return CLog::Warning("Content packs need an https address in the service settings");
    WebRequestManager::Instance()->AddForeignRequest(RemoteBasePath() + DLCDefine::MainfestName,
                                                     {this, &DLCManager::OnMainFestRequest});
}

void DLCManager::OnMainFestRequest(WebRequestEvent event, const WebRequestEventArgs& args) {
    if (event == WebRequestEvent::Failure)
        CLog::Log("获取远端清单资源失败:" + args.ErrorMessage + " ====URL:" + args.WebRequestUri);
    if (event != WebRequestEvent::Success) return;
    std::optional<DLCMainFest> remote;
    try {
        remote = Parse(EncryptedFileStore::DecryptString(args.WebResponse));
    } catch (const Error& error) {
        CLog::Warning(error.what());
    }
    ApplyRemoteMainFest(std::move(remote));
}

void DLCManager::ApplyRemoteMainFest(std::optional<DLCMainFest> remote) {
    ready_ = true;
    if (!remote) return CLog::Log("DLC:远端清单文件获取失败，不进行补丁清单下载");
    if (mainFest_ && mainFest_->ver >= remote->ver) return CLog::Log("DLC:不用下载最新的DLC清单文件");
    CLog::Log("DLC:检查到远端清单文件有新版版");
    mainFest_ = std::move(remote);
    EncryptedFileStore::SaveFileByEncrypt(LocalMainFest(), ToJson(*mainFest_));
    CLog::Log("DLC:清单文件更新完成");
}

DLCManager::State DLCManager::HaveDLCAssets(const std::string& bundleName) const {
    const DLCElement* element = mainFest_ ? mainFest_->Find(bundleName) : nullptr;
    if (!element) return State::Unknown;
    return cache_.Find(element->md5) ? State::Cached : State::Missing;
}

// ---- Downloads

bool DLCManager::DownDLC(const std::string& name) {
    if (!ready_) {
        CLog::Warning("DLC:清单文件没有更新完");
        return false;
    }
    std::string key = ToLower(name) + AppSetting::ExtName;
    for (const auto& [id, element] : downloads_)
        if (element.bundName == key) {
            CLog::Log("DLC:重复下载:[" + key + "]");
            return false;
        }
    State state = HaveDLCAssets(key);
    if (state != State::Missing) {
        CLog::Log(state == State::Cached ? "已有缓存，不需要进行下载" : "服务器没有此资源" + key);
        DownloadOverEventHandler(state == State::Cached, key);
        return true;
    }
    DLCElement element = *mainFest_->Find(key);
    element.localPath = BasePath() + "/" + std::to_string(mainFest_->ver) + "/" + element.bundName;
    int id = DownloadManager::Instance()->AddDownload(element.localPath, RemoteBasePath() + element.bundName,
                                                      DownloadPriority);
    downloads_[id] = std::move(element);
    return true;
}

void DLCManager::OnDownloadStart(const DownloadEventArgs& args) {
    if (downloads_.contains(args.SerialId)) CLog::Log("DLC:DownPatch下载开始:" + std::to_string(args.SerialId));
}

void DLCManager::OnDownloadSuccess(const DownloadEventArgs& args) {
    CLog::Log("DLC:DownPatch下载成功事件:" + std::to_string(args.SerialId));
    auto download = downloads_.extract(args.SerialId);
    if (!download) return;
    const DLCElement& element = download.mapped();
    bool sound = CheckFileMD5(element);
    if (sound) {
        cache_.AddElement(element);
        cache_.SaveCache();
    }
    DownloadOverEventHandler(sound, element.bundName);
}

void DLCManager::OnDownloadFailure(const DownloadEventArgs& args) {
    CLog::Log("DLC:DownPatch下载失败事件:" + std::to_string(args.SerialId) + args.ErrorMessage + args.DownloadUri);
    if (auto download = downloads_.extract(args.SerialId)) DownloadOverEventHandler(false, download.mapped().bundName);
}

bool DLCManager::CheckFileMD5(const DLCElement& element) const {
    if (!FileExists(element.localPath)) {
        CLog::Warning("DLC:文件校验失败，文件未找到" + element.localPath);
        return false;
    }
    std::int64_t size = 0;
    std::string digest = MD5Utils::MD5File(element.localPath, size);
    if (digest == element.md5) return true;
    CLog::Warning("DLC:文件校验失败,下载的文件MD5[" + digest + "] 清单里面的MD5[" + element.md5 + "]");
    return false;
}

void DLCManager::LogDownloadOver(bool succeeded, const std::string& bundleName) {
    CLog::Log(Format("资源[{0}]下载完成，结果[{1}]", bundleName, succeeded));
}

// ---- Loading

void DLCManager::LoadDLC(const std::string& bundleName, Callback<void(const DLCAssets*)> callback) {
    std::string key = ToLower(bundleName);
    if (auto known = loaded_.find(key); known != loaded_.end() && known->second.bundle) {
        CLog::Log("DLC:资源已经缓存" + key);
        return callback(&known->second);
    }
    State state = HaveDLCAssets(key);
    if (state == State::Cached) {
        UpdateManager::Instance()->StartRoutine(
            LoadBundle(*cache_.Find(mainFest_->Find(key)->md5), std::move(callback)));
        return;
    }
    CLog::Log((state == State::Unknown ? "DLC:资源在清单中未找到" : "DLC:请先下载资源") + key);
    callback(nullptr);
}

Routine DLCManager::LoadBundle(DLCElement element, Callback<void(const DLCAssets*)> callback) {
    Loading<Ref<Bundle>> opening = OpenBundle(element.localPath, AppSetting::BundleOffset);
    Ref<Bundle> bundle = co_await opening;
    // Simultaneous loads share the first bundle. If it can't be opened, the next load tries again.
    DLCAssets& pack = loaded_[element.bundName];
    if (!pack.bundle)
        pack.bundle = bundle;
    else if (bundle)
        bundle->Unload();
    callback(&pack);
}

}

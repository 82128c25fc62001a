#include "framework/resources/VersionMondule.hpp"
#include "engine/base/Log.hpp"
#include "engine/base/Text.hpp"
#include "engine/data/Files.hpp"
#include "engine/data/WebRequest.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/GameFrameEntry.hpp"
#include "framework/core/HostServices.hpp"
#include "framework/resources/KeywordEncryption.hpp"
#include "framework/resources/ResourcesModule.hpp"
#include "framework/resources/StartFailure.hpp"
#include "framework/storage/AppSetting.hpp"
#include "framework/storage/EncryptedFileStore.hpp"
#include "framework/ui/UpdateManager.hpp"

namespace GameFramework {

void VersionMondule::Init() {
    if (IsInit) return InitCallback();
    UpdateManager::Instance()->StartRoutine(Prepare());
}

Routine VersionMondule::Prepare() {
    try {
        co_await KeywordEncryption::LoadNameMap();
        co_await AppSetting::LoadProjectSetting();
        co_await GameFrameEntry::LoadGameInfoTable(); // otherwise the store's packs may not be known yet
        GPAssetPackType pack = GameFrameEntry::GetGameAssetPackType(AppSetting::ReruRizaName());
        if (pack != GPAssetPackType::Disable) {
            co_await ReadAssetPack(pack);
        } else {
            co_await NextFrame();
            if (auto* known = servicesByGame_.Find(AppSetting::ReruRizaName()))
                BundleServices = *known;
            else
                co_await ReadStreamingList();
        }
    } catch (const Error& error) {
        CLog::Error(error.what());
        BundleServices = nullptr;
    }
    if (!BundleServices) co_return FailStart("The game's list of content can't be read");
    GameFrameEntry::GetModule<ResourcesModule>().bundleServices = BundleServices;
    CLog::Log(LogTAG::GFDefault, "初始化VersionMondule完成");
    FinishInit();
}

Routine VersionMondule::ReadAssetPack(GPAssetPackType type) {
    BundleServices = nullptr;
    CLog::Log(LogTAG::GFDefault, "资源进行了谷歌资源分包");
    co_await Seconds(0.5);
    std::string folder = Host().GetGoogleAssetPath(AppSetting::ReruRizaName()), list;
    if (folder.empty()) co_return CLog::Error("谷歌资源未下载完成");
    if (type == GPAssetPackType::Ondemand) {
        std::string path = folder + "/" + AppSetting::ABFiles;
        CLog::Log(LogTAG::GFDefault, "开始读取abfile文件Ondemand:" + path);
        list = EncryptedFileStore::ReadFilByEncrypt(path);
    } else {
        folder = Replace(folder, "assets", Folders().streamingAssets);
        std::string path = folder + "/" + AppSetting::ABFiles;
        CLog::Log(LogTAG::GFDefault, "开始加载谷歌分包资源abfile文件:" + path);
        Own<WebRequest> request = Make<WebRequest>(path);
        if (co_await request->Send())
            list = EncryptedFileStore::DecryptString(request->Answer());
        else
            CLog::Error("加载谷歌资源abfile错误：" + request->ErrorText());
    }
    if (list.empty()) co_return CLog::Error("谷歌资源abfile文件为空");
    BundleServices = std::make_shared<AssetPackBundleServices>(list, folder);
}

Routine VersionMondule::ReadStreamingList() {
    BundleServices = nullptr;
    std::string address = AppSetting::StreamingAssetsURL() + AppSetting::ABFiles;
    Log("StreamingABFiles" + address);
    Own<WebRequest> request = Make<WebRequest>(address);
    if (!co_await request->Send()) co_return CLog::Error("加载ABFileStreaming错误：" + request->ErrorText());
    std::string list = request->Answer();
    if (AppSetting::IsReleaseAB) list = EncryptedFileStore::DecryptString(list);
    Log(AppSetting::IsReleaseAB ? "ABFileStreaming正式：" : "ABFileStreaming测试：");
    auto services = std::make_shared<StreamingBundleServices>();
    services->ReadStreamingPatchManifest(list);
    BundleServices = services;
    if (!servicesByGame_.Add(AppSetting::ReruRizaName(), services))
        CLog::Warning("已经缓存了ABFile文件，又重新加载了一遍");
}

}

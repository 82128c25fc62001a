#include "framework/resources/BundleServices.hpp"
#include "engine/base/Text.hpp"
#include "framework/core/CLog.hpp"
#include "framework/storage/AppSetting.hpp"

namespace GameFramework {

std::string StreamingBundleServices::Folder() const { return AppSetting::ABStreamingAssetsPath(); }

BundleAssetInfo StreamingBundleServices::GetAssetBundleInfo(const std::string& bundleName) const {
    const PatchElement* element = manifest_.Find(bundleName);
    if (!element) {
        CLog::Warning("Not found element in patch manifest : " + bundleName);
        return {bundleName};
    }
    return {bundleName, Folder() + element->ObfuscatorName, "", element->Version, manifest_.IsEncrypAB};
}

RawAssetInfo StreamingBundleServices::GetRawAssetInfo(const std::string& assetName) const {
    BundleAssetInfo file = GetAssetBundleInfo(assetName);
    // What the list doesn't name comes with the application.
    bool isInAPP = IsInAPP() || file.LocalPath.empty();
    RawAssetInfo info{assetName, file.LocalPath, file.RemoteURL, file.Version, isInAPP};
    CLog::Log(LogTAG::AssetBundles,
              Format("CreateRawAssetInfo:AssetName=[{0}] LocalPath=[{1}] RemoteURL=[{2}] Version=[{3}]", info.AssetName,
                     info.LocalPath, info.RemoteURL, info.Version));
    return info;
}

}

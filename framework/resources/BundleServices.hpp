#pragma once
#include "framework/resources/PatchManifest.hpp"

namespace GameFramework {

// The location of a bundle. The path is empty if the game has no such bundle.
struct BundleAssetInfo {
    std::string BundleName;
    std::string LocalPath;
    std::string RemoteURL;
    int Version = 0;
    bool IsEncrypAB = false;
};

// The location of a file that isn't a bundle.
struct RawAssetInfo {
    std::string AssetName;
    std::string LocalPath;
    std::string RemoteURL;
    int Version = 0;
    bool IsInAPP = true;
};

// Knows the bundles of the running game.
class IBundleServices {
public:
    virtual ~IBundleServices() = default;
    virtual bool CheckContentIntegrity(const std::string& bundleName) const = 0;
    virtual BundleAssetInfo GetAssetBundleInfo(const std::string& bundleName) const = 0;
    virtual RawAssetInfo GetRawAssetInfo(const std::string& assetName) const = 0;
    virtual bool CheckHaveLocalAsset(const std::string& bundleName) const = 0;
};

// Bundles that come with the application.
class StreamingBundleServices : public IBundleServices {
public:
    void ReadStreamingPatchManifest(std::string_view text) { manifest_ = PatchManifest(text); }

    bool CheckContentIntegrity(const std::string& bundleName) const override { return true; }
    BundleAssetInfo GetAssetBundleInfo(const std::string& bundleName) const override;
    RawAssetInfo GetRawAssetInfo(const std::string& assetName) const override;
    bool CheckHaveLocalAsset(const std::string& bundleName) const override { return manifest_.Find(bundleName); }

protected:
    virtual std::string Folder() const;
    virtual bool IsInAPP() const { return true; }

private:
    PatchManifest manifest_;
};

// Bundles that the store delivered separately. Claims to have every bundle.
class AssetPackBundleServices : public StreamingBundleServices {
public:
    AssetPackBundleServices(std::string_view list, std::string packFolder) : folder_(std::move(packFolder) + "/") {
        ReadStreamingPatchManifest(list);
    }
    bool CheckHaveLocalAsset(const std::string& bundleName) const override { return true; }

protected:
    std::string Folder() const override { return folder_; }
    bool IsInAPP() const override { return false; }

private:
    std::string folder_;
};

}

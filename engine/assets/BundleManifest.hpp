#pragma once
#include "engine/assets/Asset.hpp"
#include "engine/assets/AssetData.hpp"
#include <map>

namespace engine {

// Which bundles a game has and what they need. It is the asset "AssetBundleManifest" in the bundle named after the
// game.
class BundleManifest : public Asset {
public:
    // For each bundle, all others that must be open before its assets are loaded, including indirect dependencies.
    using Dependencies = std::map<std::string, std::vector<std::string>, std::less<>>;

    BundleManifest(std::string name, Dependencies dependencies, std::vector<std::string> withVariant = {})
        : Asset(std::move(name)), dependencies_(std::move(dependencies)), withVariant_(std::move(withVariant)) {}

    std::vector<std::string> AllDependencies(std::string_view bundle) const {
        auto found = dependencies_.find(bundle);
        return found == dependencies_.end() ? std::vector<std::string>() : found->second;
    }
    // Bundles of which there are several for a choice at run time. Our content has none.
    const std::vector<std::string>& BundlesWithVariant() const { return withVariant_; }

private:
    Dependencies dependencies_;
    std::vector<std::string> withVariant_;
};

AssetWriter WriteManifest(const BundleManifest::Dependencies& dependencies);
MakeAsset ReadManifest(const std::string& name, AssetReader& data);

}

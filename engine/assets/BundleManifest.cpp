#include "engine/assets/BundleManifest.hpp"

namespace engine {

AssetWriter WriteManifest(const BundleManifest::Dependencies& dependencies) {
    AssetWriter data;
    data.Put(static_cast<std::uint32_t>(dependencies.size()));
    for (const auto& [bundle, needed] : dependencies) {
        data.PutText(bundle);
        data.Put(static_cast<std::uint32_t>(needed.size()));
        for (const std::string& name : needed) data.PutText(name);
    }
    return data;
}

MakeAsset ReadManifest(const std::string& name, AssetReader& data) {
    BundleManifest::Dependencies dependencies;
    for (auto bundles = data.Get<std::uint32_t>(); bundles > 0; --bundles) {
        auto& needed = dependencies[data.GetText()];
        for (auto count = data.Get<std::uint32_t>(); count > 0; --count) needed.push_back(data.GetText());
    }
    return [=](const UsedAssets&) { return new BundleManifest(name, dependencies); };
}

}

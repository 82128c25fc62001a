#include "framework/resources/AtlasLoader.hpp"
#include "engine/assets/Bundle.hpp"
#include "engine/base/Text.hpp"
#include "framework/core/CLog.hpp"
#include "framework/resources/ResLoadHelper.hpp"
#include "framework/storage/AppSetting.hpp"

namespace GameFramework {

void AtlasLoader::OnEnabled() { AtlasRequested().Add(this, &AtlasLoader::OnAtlasRequested); }
void AtlasLoader::OnDisabled() { AtlasRequested().Remove(this, &AtlasLoader::OnAtlasRequested); }

void AtlasLoader::OnAtlasRequested(const std::string& tag, Answer callback) {
    if (IsDisabled) return;
    CLog::Log(LogTAG::AssetBundles, "RequestAtlas:" + tag);
    std::string path = AppSetting::UIAtlasDir + tag + ".spriteatlas";
    Ref<Atlas> atlas = FindLoadedAtlas(ToLower(path + AppSetting::ExtName), tag);
    if (atlas || !isAutoLoaderAtlas) return callback(atlas);

    CLog::Log(tag + "图集未找到，重新加载");
    ResLoadHelper::LoadAsset(path, [callback](Own<ResourcesInfo> info) {
        Ref<Atlas> loaded = info->mainObject().As<Atlas>();
        if (!loaded) return CLog::Warning("图集加载失败");
        CLog::Log("图集重新加载成功：" + loaded->Name());
        callback(loaded);
    });
}

Ref<Atlas> AtlasLoader::FindLoadedAtlas(const std::string& bundleName, const std::string& atlasName) const {
    Ref<Bundle> bundle = FindOpenBundle(bundleName);
    Ref<Atlas> atlas = bundle ? bundle->Load<Atlas>(atlasName) : nullptr;
    if (!bundle)
        CLog::Log(LogTAG::AssetBundles, "图集资源包未加载：" + bundleName);
    else if (!atlas)
        CLog::Log(LogTAG::AssetBundles, "图集资源加载失败：" + atlasName);
    return atlas;
}

}

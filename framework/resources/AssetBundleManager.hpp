#pragma once
#include "engine/assets/BundleManifest.hpp"
#include "engine/scene/Component.hpp"
#include "framework/resources/AssetBundleLoadOperation.hpp"
#include "framework/resources/DebugReport.hpp"

namespace GameFramework {

// Opens the game's bundles, with all that they depend on, and closes them when nobody has used them for a minute.
//
// Every request counts one use of the bundle and one of each bundle it depends on; UnloadAssetBundle gives back exactly
// those. A request that fails has given them back itself.
class AssetBundleManager : public Component {
public:
    // Seconds of scaled time that an unused bundle stays open.
    static constexpr float AssetUnloadinterval = 60;

    static void Initialize();
    // Ends all bundles and requests; nobody hears of it.
    static void Shutdown();
    // None before Initialize and after Shutdown.
    static Ref<AssetBundleManager> Instance() { return instance_; }

    // For what waits for bundles: it ends with them, when the game is left.
    static void StartGameRoutine(Routine routine);

    // What depends on what, from the bundle that is named like the game. Comes before all else.
    static Own<AssetBundleLoadOperation> LoadManifest(const std::string& name);

    // By names as the list of the bundles has them.
    static Own<AssetBundleLoadOperation> LoadAssetBundleAsync(const std::string& name);
    static Own<AssetBundleLoadOperation> LoadAssetAsync(const std::string& bundleName, const std::string& assetName);
    static Own<AssetBundleLoadOperation> LoadLevelAsync(const std::string& bundleName, const std::string& levelName,
                                                        bool isAdditive);
    // One that is there already, with all that its bundle needs; else none, and no use is counted.
    static Ref<Object> UseLoadedAsset(const std::string& bundleName, const std::string& assetName);
    static void UnloadAssetBundle(const std::string& name);
    // While a bundle is being opened; no use is counted.
    static std::optional<Loading<Ref<Bundle>>> GetAssetBundleWWW(const std::string& name);

    // Ends a bundle even if it is in use. Those uses count again when it is reopened.
    static void ForceUnload(const std::string& name);
    // Ends all bundles but these, those that they need and the game's manifest, and all uses of the others. Running
    // requests fail.
    static void UnloadAllExcept(std::vector<std::string> keep);

    // While set, bundles that are given back stay open.
    static inline bool CloseAutoUnLoadAssetBundle = false;
    // Which of several variants of a bundle is loaded, the best first.
    static inline std::vector<std::string> ActiveVariants;

    static DebugReport GetDebugReport();

    void OnUpdate() override;

private:
    struct LoadedAssetBundle {
        Ref<Bundle> bundle;
        std::optional<Loading<Ref<Bundle>>> opening;
        int uses = 0;          // requests for this bundle
        int references = 0;    // and those for bundles that need it
        float untilUnload = 0; // counts while there is no reference
        double spawnTime = 0;
        std::string error;
    };
    using Operation = Own<AssetBundleLoadOperation>;
    // What to do with the bundle once it is open.
    enum class Then { Nothing, LoadAsset, LoadScene, AddScene };

    Operation Load(const std::string& name, Then then, const std::string& asset = {});
    Routine Run(Operation operation, Then then, std::string asset);
    void Fail(AssetBundleLoadOperation& operation, const std::string& error);
    void End(AssetBundleLoadOperation& operation, const std::string& error);
    void Request(const std::string& name);
    void GiveBack(const std::string& name);
    // The bundle and all that it depends on.
    std::vector<std::string> WithDependencies(const std::string& name) const;
    std::string RemapVariantName(const std::string& name) const;
    void Open(const std::string& name);
    Routine WaitForOpen(std::string name, Loading<Ref<Bundle>> opening);
    static void Close(LoadedAssetBundle& bundle);

    static inline Ref<AssetBundleManager> instance_;
    OrderedMap<std::string, LoadedAssetBundle> bundles_;
    std::vector<Operation> operations_;
    Ref<BundleManifest> manifest_;

    BOOST_DESCRIBE_CLASS(AssetBundleManager, (Component), (), (), ())
};

}

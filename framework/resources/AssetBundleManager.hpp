#pragma once
#include "engine/assets/BundleManifest.hpp"
#include "engine/scene/Component.hpp"
#include "framework/resources/AssetBundleLoadOperation.hpp"
#include "framework/resources/DebugReport.hpp"

namespace GameFramework {

// Opens the game's bundles with everything they depend on, and closes them once they have been unused for a minute.
//
// Each request counts as a use of the bundle and of every bundle it depends on. UnloadAssetBundle releases exactly
// those uses. A failed request has already released them.
class AssetBundleManager : public Component {
public:
    // Seconds of scaled time that an unused bundle stays open.
    static constexpr float AssetUnloadinterval = 60;

    static void Initialize();
    // Closes all bundles and drops all requests, without notice.
    static void Shutdown();
    // Null before Initialize and after Shutdown.
    static Ref<AssetBundleManager> Instance() { return instance_; }

    // For routines that wait for bundles. They end when the game is left.
    static void StartGameRoutine(Routine routine);

    // Loads the list of dependencies, from the bundle named after the game. Has to come before everything else.
    static Own<AssetBundleLoadOperation> LoadManifest(const std::string& name);

    // These take names from the list of bundles.
    static Own<AssetBundleLoadOperation> LoadAssetBundleAsync(const std::string& name);
    static Own<AssetBundleLoadOperation> LoadAssetAsync(const std::string& bundleName, const std::string& assetName);
    static Own<AssetBundleLoadOperation> LoadLevelAsync(const std::string& bundleName, const std::string& levelName,
                                                        bool isAdditive);
    // An asset that is already loaded, with everything its bundle needs. Otherwise null, and no use is counted.
    static Ref<Object> UseLoadedAsset(const std::string& bundleName, const std::string& assetName);
    static void UnloadAssetBundle(const std::string& name);
    // Empty unless the bundle is being opened right now. Doesn't count as a use.
    static std::optional<Loading<Ref<Bundle>>> GetAssetBundleWWW(const std::string& name);

    // Closes a bundle even if it is in use. Its uses stay counted for when it is reopened.
    static void ForceUnload(const std::string& name);
    // Closes all bundles except these, their dependencies and the game's manifest, and drops all uses of the others.
    // Running requests fail.
    static void UnloadAllExcept(std::vector<std::string> keep);

    // While set, UnloadAssetBundle leaves bundles open.
    static inline bool CloseAutoUnLoadAssetBundle = false;
    // Which variant of a bundle to load, best first.
    static inline std::vector<std::string> ActiveVariants;

    static DebugReport GetDebugReport();

    void OnUpdate() override;

private:
    struct LoadedAssetBundle {
        Ref<Bundle> bundle;
        std::optional<Loading<Ref<Bundle>>> opening;
        int uses = 0;          // requests for this bundle
        int references = 0;    // plus requests for bundles that need it
        float untilUnload = 0; // counts down while there are no references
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
    // The bundle and everything it depends on.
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

#pragma once
#include "engine/assets/Asset.hpp"
#include "engine/assets/Loading.hpp"
#include <map>

namespace engine {

class BundleFile;

// A file of assets, made by the content builder. It holds data only, never code.
//
//     Ref<Bundle> bundle = co_await OpenBundle(path);
//     Ref<Texture> flag = bundle->Load<Texture>("Flag");                  // at once
//     Ref<Texture> map = co_await bundle->LoadLater<Texture>("Map");      // without blocking
//     bundle->Unload();                                                   // flag and map read as null now
//
// Other assets that an asset uses are loaded with it, from this bundle or from others that are open by then. An asset
// is loaded once and stays until its bundle is unloaded.
class Bundle : public Object {
public:
    // As the content builder named it: "ui/menu/arenaui.prefab.vessa3d".
    const std::string& Name() const;
    std::vector<std::string> AssetNames() const;
    // The name of the first one; empty if there is none.
    std::string MainAsset() const;
    bool Has(std::string_view asset) const { return IndexOf(asset) < places_.size(); }

    // An asset by its exact name; none if it is missing, damaged or of another class. T is an asset class, SceneObject
    // for a template, or Object for any.
    template<class T = Object>
    Ref<T> Load(std::string_view asset) {
        return LoadObject(asset).template As<T>();
    }
    // Only if it is already loaded.
    Ref<Object> Loaded(std::string_view asset) const;
    template<class T = Object>
    Loading<Ref<T>> LoadLater(std::string_view asset) {
        Loading<Ref<T>> answer;
        LoadObjectLater(asset, answer.ProgressCell(),
                        [answer](Ref<Object> object) mutable { answer.Complete(object.As<T>()); });
        return answer;
    }

    // Something that code makes from the bundle's assets: made on the first call, found by this name later, and
    // destroyed with the bundle.
    template<class Make>
    auto Derived(const std::string& name, const Make& make) -> decltype(make()) {
        Ref<Object>& made = derived_[name];
        if (!made) made = make();
        return made.As<std::remove_pointer_t<decltype(make().Get())>>();
    }

    // Destroys the bundle and every object that came from it, even those in use.
    void Unload();

private:
    friend class AssetLoad;
    friend class SceneLoading;
    friend Ref<Bundle> AddBundle(std::shared_ptr<const BundleFile>);
    explicit Bundle(std::shared_ptr<const BundleFile> file);
    std::size_t IndexOf(std::string_view asset) const; // past the end if there is none
    Ref<Object> LoadObject(std::string_view asset);
    void LoadObjectLater(std::string_view asset, std::shared_ptr<float> progress,
                         std::function<void(Ref<Object>)> done);

    // One for each entry of the file.
    struct Place {
        Ref<Object> object;
        std::vector<Ref<Object>> parts;
        std::shared_ptr<struct Decoding> decoding;
    };
    std::shared_ptr<const BundleFile> file_;
    std::vector<Place> places_;
    std::map<std::string, Ref<Object>> derived_;
};

// Opens a bundle that starts at this offset of the file. If there is no valid bundle, the result is none and the log
// says why.
Loading<Ref<Bundle>> OpenBundle(std::string path, std::uint64_t offset = 0);
Ref<Bundle> OpenBundleNow(const std::string& path, std::uint64_t offset = 0);

// For tests: `later` gets everything that was loaded without blocking, on the main thread. A part arrives when `later`
// calls it.
void DelayLoads(std::function<void(std::function<void()> part)> later);

// By the name from the content builder; none if it isn't open.
Ref<Bundle> FindOpenBundle(std::string_view name);
std::vector<Ref<Bundle>> OpenBundles();
void UnloadAllBundles();

}

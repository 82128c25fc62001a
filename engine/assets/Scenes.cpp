#include "engine/assets/Scenes.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/assets/Template.hpp"
#include "engine/base/Log.hpp"
#include "engine/scene/World.hpp"
#include "engine/time/Clock.hpp"

namespace engine {
namespace {

class Scene : public Asset {
public:
    Scene(std::string name, Ref<SceneObject> content) : Asset(std::move(name)), content(content) {}
    const Ref<SceneObject> content;
};

Ref<Bundle> FindBundleOf(const std::string& scene) {
    if (Resources() && Resources()->Has(scene)) return Resources();
    for (const Ref<Bundle>& bundle : OpenBundles())
        if (bundle->Has(scene)) return bundle;
    return nullptr;
}

}

Own<SceneLoading> LoadScene(std::string name, SceneMode mode, Ref<Bundle> bundle) {
    auto loading = Make<SceneLoading>();
    loading->Start(name, mode, bundle ? bundle : FindBundleOf(name));
    return loading;
}

void SceneLoading::Start(const std::string& name, SceneMode mode, Ref<Bundle> bundle) {
    auto activate = [=, self = Own<SceneLoading>(this)](Ref<Object> asset) {
        if (!asset.As<Scene>()) LogError("There is no scene \"" + name + "\"");
        self->Activate(asset, mode);
    };
    if (bundle)
        bundle->LoadObjectLater(name, progress_, activate);
    else
        Post([=] { activate(nullptr); });
}

void SceneLoading::Activate(Ref<Object> asset, SceneMode mode) {
    static std::uint64_t lastChange = 0;
    const std::uint64_t now = Time().FrameCount();
    if (!activationAllowed || lastChange == now)
        return Post([=, self = Own<SceneLoading>(this)] { self->Activate(asset, mode); });
    if (Ref<Scene> scene = asset.As<Scene>()) {
        World& world = TheWorld();
        std::vector<int> old = world.Scenes();
        int fresh = world.AddScene(scene->Name());
        if (mode == SceneMode::Single) {
            lastChange = now;
            world.SetActiveScene(fresh);
            for (int each : old) world.UnloadScene(each);
        }
        world.FillScene(fresh, *scene->content);
    } else {
        failed_ = true;
    }
    done_ = true;
    completed();
}

std::string ActiveSceneName() { return TheWorld().SceneName(TheWorld().ActiveScene()); }

MakeAsset ReadScene(const std::string& name, AssetReader& data) {
    return [name, make = ReadTemplate(name, data)](const UsedAssets& used) {
        Ref<SceneObject> content = used.Keep(static_cast<SceneObject*>(make(used)));
        return new Scene(name, content);
    };
}

}

#pragma once
#include "engine/assets/AssetData.hpp"
#include "engine/assets/Bundle.hpp"
#include "engine/base/Event.hpp"

namespace engine {

enum class SceneMode {
    Single,  // the new scene replaces all others
    Additive // it joins them
};

// A scene that is being loaded. Loading continues even if nobody holds this object.
class SceneLoading : public Counted {
public:
    // 0 to 1; 1 only when done.
    float Progress() const { return done_ ? 1 : 0.9f * *progress_; }
    // Its objects exist, or there is no such scene, which is logged.
    bool Done() const { return done_; }
    // There was no such scene.
    bool Failed() const { return failed_; }
    Event<void()> completed;
    // While this is off, everything is prepared, but the change of scene waits.
    bool activationAllowed = true;

private:
    friend Own<SceneLoading> LoadScene(std::string, SceneMode, Ref<Bundle>);
    void Start(const std::string& name, SceneMode mode, Ref<Bundle> bundle);
    void Activate(Ref<Object> scene, SceneMode mode);
    std::shared_ptr<float> progress_ = std::make_shared<float>(0.0f);
    bool done_ = false, failed_ = false;
};

// Loads a scene by name: from this bundle, or from the resources or any open bundle that has it. The scene changes at
// the start of a later frame, never within the call. Loading the current scene restarts it. Every scene gets to start
// before another one replaces it.
Own<SceneLoading> LoadScene(std::string name, SceneMode mode = SceneMode::Single, Ref<Bundle> bundle = nullptr);

std::string ActiveSceneName();

// As an asset of the kind "scene": a template whose children are the scene's root objects.
MakeAsset ReadScene(const std::string& name, AssetReader& data);

}

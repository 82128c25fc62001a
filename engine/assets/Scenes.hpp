#pragma once
#include "engine/assets/AssetData.hpp"
#include "engine/assets/Bundle.hpp"
#include "engine/base/Event.hpp"

namespace engine {

enum class SceneMode {
    Single,  // the new scene takes the place of all others
    Additive // beside them
};

// A scene on its way. It goes on without owners.
class SceneLoading : public Counted {
public:
    // 0 to 1; 1 only when done.
    float Progress() const { return done_ ? 1 : 0.9f * *progress_; }
    // Its objects exist, or there is no such scene, which the log tells.
    bool Done() const { return done_; }
    // There was no such scene.
    bool Failed() const { return failed_; }
    Event<void()> completed;
    // Off: all is prepared, but the change waits until this is on again.
    bool activationAllowed = true;

private:
    friend Own<SceneLoading> LoadScene(std::string, SceneMode, Ref<Bundle>);
    void Start(const std::string& name, SceneMode mode, Ref<Bundle> bundle);
    void Activate(Ref<Object> scene, SceneMode mode);
    std::shared_ptr<float> progress_ = std::make_shared<float>(0.0f);
    bool done_ = false, failed_ = false;
};

// Loads a scene by name: from this bundle, or from the resources or whatever open bundle has it. The change itself
// comes at the start of a later frame, never within the call. The scene that is loaded already starts again. Each has
// begun before another one takes its place.
Own<SceneLoading> LoadScene(std::string name, SceneMode mode = SceneMode::Single, Ref<Bundle> bundle = nullptr);

std::string ActiveSceneName();

// As an asset of the kind "scene": a template whose children are the scene's root objects.
MakeAsset ReadScene(const std::string& name, AssetReader& data);

}

#pragma once
#include "engine/scene/SceneObject.hpp"

namespace engine {

// All scene objects, and what a frame does with them. Games use the functions in SceneObject.hpp; this class is for the
// frame, for loading scenes and for finding objects.
class World {
public:
    World();

    // These find active objects only, by exact name or tag, and include kept objects.
    Ref<SceneObject> Find(std::string_view name) const;
    Ref<SceneObject> FindWithTag(std::string_view tag) const;
    std::vector<Ref<SceneObject>> FindAllWithTag(std::string_view tag) const;
    std::span<SceneObject* const> Roots() const { return roots_; }

    // New root objects belong to the active scene. Unloading a scene destroys its objects at once.
    int AddScene(std::string name);
    // Copies everything below a template to the top of a scene in one go, so that references between the objects lead
    // to the copies.
    void FillScene(int scene, const SceneObject& content);
    void SetActiveScene(int scene) { activeScene_ = scene; }
    int ActiveScene() const { return activeScene_; }
    std::string SceneName(int scene) const;
    void UnloadScene(int scene);
    std::vector<int> Scenes() const;
    // The object and everything below it outlive their scene.
    void Keep(Ref<SceneObject> object);

    // In the next frame, calls this operation on every component of the named object that has it. The phone's host
    // application sends its answers this way.
    void SendMessage(std::string objectName, std::string operation, std::string argument = {});

    // The steps of a frame.
    void StartNew();
    void Update();
    void FixedUpdate();
    void DestroyMarked();

    // Tells every component whose created hook has run, on inactive objects, too.
    void Notify(const std::function<void(Component&)>& notice);
    // Destroys everything, for when the program ends and for tests.
    void Clear();

private:
    friend class SceneObject;
    friend class Component;
    friend Ref<SceneObject> NewObject(std::string, Ref<SceneObject>);
    friend Ref<SceneObject> NewTemplate(std::string);
    friend Ref<SceneObject> Instantiate(Ref<SceneObject>, Ref<SceneObject>);
    friend Ref<SceneObject> Instantiate(Ref<SceneObject>, Vec3, const Quat&);
    friend void Destroy(Ref<Object>);
    friend void Destroy(Ref<Object>, double);
    friend void DestroyNow(Ref<Object>);

    using Components = std::vector<Ref<Component>>;
    struct Copying;
    Ref<SceneObject> New(std::string name, SceneObject* parent, bool inScene);
    void AddRoot(SceneObject& object);
    SceneObject* Copy(const SceneObject& source, SceneObject* parent, Copying& copying);
    SceneObject* CopyTree(const SceneObject& source, SceneObject* parent, Copying& copying);
    Ref<SceneObject> FinishCopy(SceneObject* root, Copying& copying);
    void SetActiveInTree(SceneObject& node, bool active, Components& changed);
    void UpdateActive(SceneObject& node);
    void Wake(const Components& components);
    void ListForUpdates(Component& component);
    void SetRunning(Component& component, bool running);
    void PutOut(const Components& components);
    void End(Object& object);
    void EndTree(SceneObject& node);
    void EndComponent(Component& component);

    struct Scene {
        int id;
        std::string name;
    };
    std::vector<Scene> scenes_;
    int activeScene_ = 0, lastScene_ = 0;
    std::vector<SceneObject*> roots_;
    Components starting_, updating_, fixedUpdating_;
    std::vector<Ref<Object>> marked_;
    struct Timed {
        Ref<Object> object;
        std::int64_t due;
    };
    std::vector<Timed> timed_;
};

World& TheWorld();

}

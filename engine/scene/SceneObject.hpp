#pragma once
#include "engine/scene/Component.hpp"
#include "engine/scene/RectTransform.hpp"
#include "engine/scene/Transform.hpp"

namespace engine {

enum class KeepPose { Local, World };
enum class Inactive { Skip, Include };

// A node of the one tree that holds everything: models, sprites, UI, sounds, and plain groups of them.
//
//     Ref<SceneObject> tower = NewObject("Tower", island);
//     tower->Add<Model>()->mesh = castle;
//     Ref<Button> ok = dialog->Find("Buttons/Ok")->Get<Button>();
//     Destroy(tower);
//
// Objects belong to the tree, from NewObject or Instantiate until Destroy; everybody else holds them by Ref. An
// inactive object and everything below it aren't drawn, catch no touches and get no hooks.
class SceneObject final : public Object {
public:
    const std::string& Name() const { return name_; }
    void SetName(std::string name) { name_ = std::move(name); }
    const std::string& Tag() const { return tag_; }
    void SetTag(std::string tag) { tag_ = std::move(tag); }
    int Layer() const { return layer_; }
    void SetLayer(int layer) { layer_ = layer; }

    // The object's own switch; ActiveInTree also depends on its ancestors.
    bool ActiveSelf() const { return activeSelf_; }
    bool ActiveInTree() const { return activeInTree_; }
    void SetActive(bool active);

    Transform transform{*this};

    // The tree. A new child becomes the last one.
    Ref<SceneObject> Parent() const { return parent_; }
    std::size_t ChildCount() const { return children_.size(); }
    // Null past the end.
    Ref<SceneObject> Child(std::size_t index) const;
    // For loops that don't change the tree.
    std::span<SceneObject* const> Children() const { return children_; }
    void SetParent(Ref<SceneObject> parent, KeepPose keep);
    std::size_t SiblingIndex() const;
    void SetSiblingIndex(std::size_t index);
    void SetAsFirstSibling() { SetSiblingIndex(0); }
    void SetAsLastSibling() { SetSiblingIndex(SIZE_MAX); }
    bool IsBelow(const SceneObject& ancestor) const;
    // The id of a root object's scene (see World::Scenes); -1 if the object is kept.
    int Scene() const { return scene_; }
    // Changes when objects or components at or below this one are added, removed, reordered or switched on or off: for
    // code that keeps a list of them.
    std::uint32_t TreeVersion() const { return treeVersion_; }
    void TreeChanged() {
        for (SceneObject* node = this; node; node = node->parent_) ++node->treeVersion_;
    }

    // A direct child by name, or a deeper object by its path "a/b/c". Finds inactive ones, too.
    Ref<SceneObject> Find(std::string_view path) const;
    // The first object of this name anywhere below, depth first.
    Ref<SceneObject> FindBelow(std::string_view name) const;
    // "Canvas/Dialog/Ok", for logs and scripts.
    std::string Path() const;

    template<class T>
    Ref<T> Add() {
        return static_cast<T*>(AddComponent(ClassOf<T>()).Get());
    }
    Ref<Component> AddComponent(const ComponentClass& componentClass);
    template<class T>
    Ref<T> GetOrAdd() {
        Ref<T> found = Get<T>();
        return found ? found : Add<T>();
    }
    // T may be a class, a base class or an interface.
    template<class T>
    Ref<T> Get() const {
        for (Component* component : components_)
            if (T* found = Cast<T>(component)) return found;
        return nullptr;
    }
    std::span<Component* const> Components() const { return components_; }

    // Depth first, starting with this object.
    template<class T>
    Ref<T> GetInTree(Inactive inactive = Inactive::Skip) const {
        Ref<T> first;
        VisitTree(inactive, [&](const SceneObject& node) { return !(first = node.Get<T>()); });
        return first;
    }
    template<class T>
    std::vector<Ref<T>> GetAllInTree(Inactive inactive = Inactive::Skip) const {
        std::vector<Ref<T>> all;
        VisitTree(inactive, [&](const SceneObject& node) {
            for (Component* component : node.components_)
                if (T* found = Cast<T>(component)) all.push_back(found);
            return true;
        });
        return all;
    }
    // The nearest one, starting with this object and going up.
    template<class T>
    Ref<T> GetUpwards() const {
        for (const SceneObject* node = this; node; node = node->parent_)
            if (Ref<T> found = node->Get<T>()) return found;
        return nullptr;
    }

    // Goes on until `visit` returns false.
    template<class Visitor>
    bool VisitTree(Inactive inactive, const Visitor& visit) const {
        if (inactive == Inactive::Skip && !activeInTree_) return true;
        if (!visit(*this)) return false;
        for (SceneObject* child : children_)
            if (!child->VisitTree(inactive, visit)) return false;
        return true;
    }

private:
    friend class World;
    friend class Transform;
    SceneObject(std::string name, SceneObject* parent, bool inScene);

    template<class T>
    static T* Cast(Component* component) {
        if constexpr (std::is_same_v<T, Component>)
            return component;
        else if constexpr (std::is_final_v<T>)
            // Several times as fast, and such searches run in every frame.
            return &component->Class() == &ClassOf<T>() ? static_cast<T*>(component) : nullptr;
        else
            return dynamic_cast<T*>(component);
    }
    Component* Attach(const ComponentClass& componentClass);
    void Unlink();

    std::string name_, tag_ = "Untagged";
    int layer_ = 0;
    int scene_ = 0;
    std::uint32_t treeVersion_ = 0;
    bool activeSelf_ = true, activeInTree_ = false, inScene_ = true;
    SceneObject* parent_ = nullptr;
    std::vector<SceneObject*> children_;
    std::vector<Component*> components_;
};

// An empty object at the top of the scene or below a parent.
Ref<SceneObject> NewObject(std::string name, Ref<SceneObject> parent = nullptr);
// The root of an object tree outside the scene, to be filled and copied: nothing in it runs or is drawn.
Ref<SceneObject> NewTemplate(std::string name);

// Copies an object or template with everything below it. References within the copied tree lead to the copies. The copy
// is active if its source is, and can be used at once.
Ref<SceneObject> Instantiate(Ref<SceneObject> source, Ref<SceneObject> parent = nullptr);
Ref<SceneObject> Instantiate(Ref<SceneObject> source, Vec3 position, const Quat& rotation);

// Takes effect later in the frame; until then, the target still exists and works. Does nothing if it is null or gone.
void Destroy(Ref<Object> objectOrComponent);
void Destroy(Ref<Object> objectOrComponent, double afterSeconds);
// Takes effect before the call returns.
void DestroyNow(Ref<Object> objectOrComponent);

template<class T>
Ref<T> Component::Get() const {
    return node_->Get<T>();
}

}

#include "engine/scene/SceneObject.hpp"
#include "engine/scene/World.hpp"

namespace engine {

SceneObject::SceneObject(std::string name, SceneObject* parent, bool inScene)
    : name_(std::move(name)), inScene_(inScene), parent_(parent) {
    if (parent) {
        parent->children_.push_back(this);
        inScene_ = parent->inScene_;
        layer_ = parent->layer_;
        activeInTree_ = parent->activeInTree_;
        parent->TreeChanged();
    } else {
        activeInTree_ = inScene;
    }
}

Ref<SceneObject> SceneObject::Child(std::size_t index) const {
    return index < children_.size() ? children_[index] : nullptr;
}

bool SceneObject::IsBelow(const SceneObject& ancestor) const {
    for (const SceneObject* node = parent_; node; node = node->parent_)
        if (node == &ancestor) return true;
    return false;
}

std::size_t SceneObject::SiblingIndex() const {
    const auto& siblings = parent_ ? parent_->children_ : TheWorld().roots_;
    return static_cast<std::size_t>(std::find(siblings.begin(), siblings.end(), this) - siblings.begin());
}

void SceneObject::SetSiblingIndex(std::size_t index) {
    auto& siblings = parent_ ? parent_->children_ : TheWorld().roots_;
    if (std::erase(siblings, this) == 0) return;
    siblings.insert(siblings.begin() + static_cast<std::ptrdiff_t>(std::min(index, siblings.size())), this);
    TreeChanged();
}

Ref<SceneObject> SceneObject::Find(std::string_view path) const {
    // A name may itself contain a "/", so try the whole path first, then its parts.
    for (SceneObject* child : children_)
        if (child->name_ == path) return child;
    std::size_t slash = path.find('/');
    if (slash == std::string_view::npos) return nullptr;
    for (SceneObject* child : children_)
        if (child->name_ == path.substr(0, slash))
            if (Ref<SceneObject> found = child->Find(path.substr(slash + 1))) return found;
    return nullptr;
}

Ref<SceneObject> SceneObject::FindBelow(std::string_view name) const {
    Ref<SceneObject> found;
    VisitTree(Inactive::Include, [&](const SceneObject& node) {
        if (&node == this || node.name_ != name) return true;
        found = const_cast<SceneObject*>(&node);
        return false;
    });
    return found;
}

std::string SceneObject::Path() const { return parent_ ? parent_->Path() + "/" + name_ : name_; }

Component* SceneObject::Attach(const ComponentClass& componentClass) {
    if (!componentClass.make) throw Error(std::string(componentClass.name) + " cannot be added: it is abstract");
    Component* component = componentClass.make();
    component->node_ = this;
    component->class_ = &componentClass;
    components_.push_back(component);
    return component;
}

Ref<Component> SceneObject::AddComponent(const ComponentClass& componentClass) {
    Ref<Component> component = Attach(componentClass);
    if (activeInTree_) TheWorld().Wake({component});
    return component;
}

void SceneObject::SetActive(bool active) {
    if (activeSelf_ == active) return;
    activeSelf_ = active;
    TheWorld().UpdateActive(*this);
}

void SceneObject::Unlink() {
    std::erase(parent_ ? parent_->children_ : TheWorld().roots_, this);
    TreeChanged();
}

void SceneObject::SetParent(Ref<SceneObject> newParent, KeepPose keep) {
    SceneObject* parent = newParent.Get();
    if (parent == parent_) return;
    if (parent && (parent == this || parent->IsBelow(*this)))
        throw Error("\"" + Path() + "\" cannot hang below itself");

    Vec3 position = transform.Position(), scale = transform.WorldScale();
    Quat rotation = transform.Rotation();
    Vec3 oldAbove = parent_ ? parent_->transform.WorldScale() : Vec3(1);
    Unlink();
    parent_ = parent;
    (parent ? parent->children_ : TheWorld().roots_).push_back(this);
    TreeChanged();
    if (!parent) scene_ = TheWorld().ActiveScene();
    bool inScene = !parent || parent->inScene_;
    VisitTree(Inactive::Include, [&](const SceneObject& node) {
        const_cast<SceneObject&>(node).inScene_ = inScene;
        return true;
    });
    transform.Changed();

    if (keep == KeepPose::World) {
        // Under a scale of 0, the world pose means nothing: keep the local values, so that all comes back with the
        // scale.
        Vec3 above = parent ? parent->transform.WorldScale() : Vec3(1);
        Vec3 localPosition = transform.LocalPosition(), localScale = transform.LocalScale();
        Vec3 wanted = parent ? parent->transform.ToLocal(position) : position;
        auto choose = [](float oldAbove, float above, float kept, float wanted) {
            return oldAbove == 0 || above == 0 ? kept : wanted;
        };
        transform.SetRotation(rotation);
        transform.SetLocalPosition({choose(oldAbove.x, above.x, localPosition.x, wanted.x),
                                    choose(oldAbove.y, above.y, localPosition.y, wanted.y),
                                    choose(oldAbove.z, above.z, localPosition.z, wanted.z)});
        transform.SetLocalScale({choose(oldAbove.x, above.x, localScale.x, scale.x / above.x),
                                 choose(oldAbove.y, above.y, localScale.y, scale.y / above.y),
                                 choose(oldAbove.z, above.z, localScale.z, scale.z / above.z)});
    }
    TheWorld().UpdateActive(*this);
}

}

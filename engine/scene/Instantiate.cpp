#include "engine/scene/World.hpp"

// Creates scene objects, and copies them with everything below them.
namespace engine {

void World::AddRoot(SceneObject& object) {
    roots_.push_back(&object);
    object.scene_ = activeScene_;
}

Ref<SceneObject> World::New(std::string name, SceneObject* parent, bool inScene) {
    auto* object = new SceneObject(std::move(name), parent, inScene);
    if (inScene && !parent) AddRoot(*object);
    return object;
}

Ref<SceneObject> NewObject(std::string name, Ref<SceneObject> parent) {
    return TheWorld().New(std::move(name), parent.Get(), true);
}

Ref<SceneObject> NewTemplate(std::string name) { return TheWorld().New(std::move(name), nullptr, false); }

struct World::Copying {
    std::unordered_map<const Object*, Object*> copies;
    std::vector<std::pair<const Component*, Component*>> components;
    Components active;
};

// If a component's constructor throws, no half-finished copy stays in the tree.
SceneObject* World::Copy(const SceneObject& source, SceneObject* parent, Copying& copying) {
    try {
        return CopyTree(source, parent, copying);
    } catch (...) {
        End(*copying.copies.at(&source));
        throw;
    }
}

SceneObject* World::CopyTree(const SceneObject& source, SceneObject* parent, Copying& copying) {
    auto* copy = new SceneObject(source.name_, parent, true);
    copy->tag_ = source.tag_;
    copy->layer_ = source.layer_;
    copy->activeSelf_ = source.activeSelf_;
    copy->activeInTree_ = copy->activeInTree_ && copy->activeSelf_;
    copy->transform.rotation_ = source.transform.rotation_;
    copy->transform.scale_ = source.transform.scale_;
    copy->transform.position_ = source.transform.position_;
    if (source.transform.HasRect()) copy->transform.MakeRect().SetShape(source.transform.Rect().GetShape());
    copying.copies[&source] = copy;
    copy->components_.reserve(source.components_.size());
    for (Component* component : source.components_) {
        Component* twin = copy->Attach(*component->class_);
        twin->enabled_ = component->enabled_;
        copying.components.emplace_back(component, twin);
        copying.copies[component] = twin;
        if (copy->activeInTree_) copying.active.push_back(twin);
    }
    copy->children_.reserve(source.children_.size());
    for (SceneObject* child : source.children_) CopyTree(*child, copy, copying);
    return copy;
}

namespace {

bool MayHoldReferences(const TypeInfo& type) {
    return type.kind == FieldKind::Reference || type.kind == FieldKind::Record ||
           (type.kind == FieldKind::List && MayHoldReferences(type.element()));
}

void RedirectReferences(void* value, const TypeInfo& type, const std::unordered_map<const Object*, Object*>& copies) {
    if (type.kind == FieldKind::Reference) {
        auto found = copies.find(type.getObject(value));
        if (found != copies.end()) type.setObject(value, found->second);
    } else if (type.kind == FieldKind::Record) {
        for (const Field& field : type.fields)
            if (MayHoldReferences(field.type())) RedirectReferences(field.In(value), field.type(), copies);
    } else if (type.kind == FieldKind::List) {
        for (std::size_t i = 0, count = type.count(value); i < count; ++i)
            RedirectReferences(const_cast<void*>(type.at(value, i)), type.element(), copies);
    }
}

}

Ref<SceneObject> World::FinishCopy(SceneObject* root, Copying& copying) {
    for (auto& [source, copy] : copying.components) {
        for (const Field& field : source->class_->fields->fields) {
            const TypeInfo& type = field.type();
            void* value = field.In(copy);
            type.assign(value, field.In(source));
            if (MayHoldReferences(type)) RedirectReferences(value, type, copying.copies);
        }
    }
    Ref<SceneObject> result = root;
    Wake(copying.active);
    return result;
}

Ref<SceneObject> Instantiate(Ref<SceneObject> source, Ref<SceneObject> parent) {
    World& world = TheWorld();
    World::Copying copying;
    SceneObject* copy = world.Copy(*source, parent.Get(), copying);
    if (!parent) world.AddRoot(*copy);
    return world.FinishCopy(copy, copying);
}

Ref<SceneObject> Instantiate(Ref<SceneObject> source, Vec3 position, const Quat& rotation) {
    World& world = TheWorld();
    World::Copying copying;
    SceneObject* copy = world.Copy(*source, nullptr, copying);
    world.AddRoot(*copy);
    copy->transform.SetLocalPosition(position);
    copy->transform.SetLocalRotation(rotation);
    return world.FinishCopy(copy, copying);
}

void World::FillScene(int scene, const SceneObject& content) {
    Copying copying;
    for (SceneObject* child : content.children_) {
        SceneObject* root = Copy(*child, nullptr, copying);
        AddRoot(*root);
        root->scene_ = scene;
    }
    FinishCopy(nullptr, copying);
}

}

#include "engine/scene/World.hpp"
#include "engine/scene/Hooks.hpp"
#include "engine/time/Clock.hpp"
#include "engine/time/Nanoseconds.hpp"

namespace engine {
namespace {

// Kept objects don't belong to a scene that could be unloaded.
constexpr int KeptScene = -1;

}

World& TheWorld() {
    static World& world = *new World;
    return world;
}

World::World() { activeScene_ = AddScene(""); }

Ref<SceneObject> World::Find(std::string_view name) const {
    Ref<SceneObject> found;
    for (SceneObject* root : roots_)
        if (!root->VisitTree(Inactive::Skip, [&](const SceneObject& node) {
                if (node.Name() != name) return true;
                found = const_cast<SceneObject*>(&node);
                return false;
            }))
            break;
    return found;
}

std::vector<Ref<SceneObject>> World::FindAllWithTag(std::string_view tag) const {
    std::vector<Ref<SceneObject>> all;
    for (SceneObject* root : roots_)
        root->VisitTree(Inactive::Skip, [&](const SceneObject& node) {
            if (node.Tag() == tag) all.push_back(const_cast<SceneObject*>(&node));
            return true;
        });
    return all;
}

Ref<SceneObject> World::FindWithTag(std::string_view tag) const {
    auto all = FindAllWithTag(tag);
    return all.empty() ? nullptr : all.front();
}

int World::AddScene(std::string name) {
    scenes_.push_back({++lastScene_, std::move(name)});
    return lastScene_;
}

std::string World::SceneName(int scene) const {
    for (const Scene& each : scenes_)
        if (each.id == scene) return each.name;
    return {};
}

std::vector<int> World::Scenes() const {
    std::vector<int> ids;
    for (const Scene& each : scenes_) ids.push_back(each.id);
    return ids;
}

void World::UnloadScene(int scene) {
    std::vector<Ref<SceneObject>> leaving;
    for (SceneObject* root : roots_)
        if (root->scene_ == scene) leaving.push_back(root);
    for (const Ref<SceneObject>& root : leaving) DestroyNow(root);
    std::erase_if(scenes_, [&](const Scene& each) { return each.id == scene; });
}

void World::Keep(Ref<SceneObject> object) {
    if (!object) return;
    if (object->parent_) object->SetParent(nullptr, KeepPose::World);
    object->scene_ = KeptScene;
}

void World::SendMessage(std::string objectName, std::string operation, std::string argument) {
    Post([objectName = std::move(objectName), operation = std::move(operation), argument = std::move(argument)] {
        Ref<SceneObject> target = TheWorld().Find(objectName);
        if (!target || !CallOperation(*target, operation, argument))
            LogWarning("Nobody hears the message \"" + operation + "\" to \"" + objectName + "\"");
    });
}

// ---- Life cycle

void World::ListForUpdates(Component& component) {
    if (component.class_->updates && !std::exchange(component.updating_, true)) updating_.push_back(&component);
    if (component.class_->fixedUpdates && !std::exchange(component.fixedUpdating_, true))
        fixedUpdating_.push_back(&component);
}

void World::SetRunning(Component& component, bool running) {
    if (component.active_ == running) return;
    component.active_ = running;
    component.node_->TreeChanged();
    if (!running) {
        CallHook(component, "OnDisabled", [&] { component.OnDisabled(); });
        return;
    }
    if (component.started_)
        ListForUpdates(component);
    else if (!std::exchange(component.starting_, true))
        starting_.push_back(&component);
    CallHook(component, "OnEnabled", [&] { component.OnEnabled(); });
}

// Hooks may add, copy, switch off and destroy objects, so each component is checked again before its hook.
void World::Wake(const Components& components) {
    for (const Ref<Component>& component : components) {
        if (!component || component->created_ || !component->node_->activeInTree_) continue;
        component->created_ = true;
        CallHook(*component, "OnCreated", [&] { component->OnCreated(); });
    }
    for (const Ref<Component>& component : components)
        if (component && component->created_ && component->enabled_ && component->node_->activeInTree_)
            SetRunning(*component, true);
}

// Hooks may have switched some of them on again.
void World::PutOut(const Components& components) {
    for (const Ref<Component>& component : components) {
        if (!component || component->node_->activeInTree_) continue;
        SetRunning(*component, false);
        if (component) component->StopAllRoutines();
    }
}

void World::SetActiveInTree(SceneObject& node, bool active, Components& changed) {
    node.activeInTree_ = active;
    for (Component* component : node.components_) changed.push_back(component);
    for (SceneObject* child : node.children_) {
        bool childActive = active && child->activeSelf_;
        if (child->activeInTree_ != childActive) SetActiveInTree(*child, childActive, changed);
    }
}

void World::UpdateActive(SceneObject& node) {
    bool active = node.activeSelf_ && node.inScene_ && (!node.parent_ || node.parent_->activeInTree_);
    if (active == node.activeInTree_) return;
    // Kept to reuse its memory, since pools and lists switch objects all the time. If a hook does so, too, it gets a
    // new list.
    static Components kept;
    Components changed = std::exchange(kept, {});
    SetActiveInTree(node, active, changed);
    node.TreeChanged();
    active ? Wake(changed) : PutOut(changed);
    changed.clear();
    kept = std::move(changed);
}

void World::StartNew() {
    // Started hooks may switch on more components, which start in the same round.
    for (std::size_t i = 0; i < starting_.size(); ++i) {
        Ref<Component> component = starting_[i];
        if (!component) continue;
        component->starting_ = false;
        if (!component->active_) continue;
        component->started_ = true;
        ListForUpdates(*component);
        CallHook(*component, "OnStarted", [&] { component->OnStarted(); });
    }
    starting_.clear();
}

namespace {
// Components added during the walk are for the next one; those that no longer run leave the list.
template<class Call>
void Walk(std::vector<Ref<Component>>& list, const Call& call) {
    std::size_t count = list.size(), kept = 0;
    for (std::size_t i = 0; i < count; ++i) {
        Component* component = list[i].Get();
        if (component && call(*component)) list[kept++] = list[i];
    }
    list.erase(list.begin() + static_cast<std::ptrdiff_t>(kept), list.begin() + static_cast<std::ptrdiff_t>(count));
}
}

void World::Update() {
    Walk(updating_, [](Component& component) {
        if (component.active_) CallHook(component, "OnUpdate", [&] { component.OnUpdate(); });
        return component.updating_ = component.active_;
    });
}

void World::FixedUpdate() {
    Walk(fixedUpdating_, [](Component& component) {
        if (component.active_) CallHook(component, "OnFixedUpdate", [&] { component.OnFixedUpdate(); });
        return component.fixedUpdating_ = component.active_;
    });
}

void World::Notify(const std::function<void(Component&)>& notice) {
    Components all;
    for (SceneObject* root : roots_)
        root->VisitTree(Inactive::Include, [&](const SceneObject& node) {
            for (Component* component : node.components_) all.push_back(component);
            return true;
        });
    for (const Ref<Component>& component : all)
        if (component && component->created_) CallHook(*component, "notice", [&] { notice(*component); });
}

// ---- Destruction

void World::EndComponent(Component& component) {
    SetRunning(component, false);
    if (std::exchange(component.created_, false)) CallHook(component, "OnDestroyed", [&] { component.OnDestroyed(); });
    if (!component.Alive()) return;
    component.StopAllRoutines();
    Bury(component);
}

void World::EndTree(SceneObject& node) {
    // The hooks may still add parts, destroy them or move them elsewhere: whatever is left is destroyed, too.
    while (!node.children_.empty() || !node.components_.empty()) {
        if (!node.children_.empty()) {
            EndTree(*node.children_.front());
            continue;
        }
        Component* component = node.components_.front();
        EndComponent(*component);
        std::erase(node.components_, component);
    }
    node.Unlink();
    Bury(node);
}

void World::End(Object& object) {
    if (auto* node = dynamic_cast<SceneObject*>(&object)) {
        Components running;
        node->inScene_ = false; // so that no hook can switch it on again
        if (node->activeInTree_) SetActiveInTree(*node, false, running);
        PutOut(running);
        if (!node->Alive()) return;
        node->Unlink();
        EndTree(*node);
    } else if (auto* component = dynamic_cast<Component*>(&object)) {
        SceneObject& owner = component->Node();
        EndComponent(*component);
        std::erase(owner.components_, component);
    } else {
        Bury(object);
    }
}

void Destroy(Ref<Object> object) {
    if (object) TheWorld().marked_.push_back(object);
}
void Destroy(Ref<Object> object, double afterSeconds) {
    if (object) TheWorld().timed_.push_back({object, Time().Now() + Nanoseconds(afterSeconds)});
}
void DestroyNow(Ref<Object> object) {
    if (object) TheWorld().End(*object);
}

void World::DestroyMarked() {
    std::erase_if(timed_, [&](const Timed& each) {
        if (each.due > Time().Now()) return !each.object;
        marked_.push_back(each.object);
        return true;
    });
    for (std::size_t i = 0; i < marked_.size(); ++i) DestroyNow(marked_[i]);
    marked_.clear();
}

void World::Clear() {
    while (!roots_.empty()) End(*roots_.back());
    starting_.clear();
    updating_.clear();
    fixedUpdating_.clear();
    marked_.clear();
    timed_.clear();
    scenes_.clear();
    activeScene_ = AddScene("");
}

}

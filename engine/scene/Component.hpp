#pragma once
#include "engine/base/Fields.hpp"
#include "engine/time/Routine.hpp"

namespace engine {

class SceneObject;
struct ComponentClass;

// Gives a scene object its behaviour. The class has a description, so that templates can set its fields and copies keep
// them:
//
//     class Spinner : public Component {
//     public:
//         float speed = 90;
//         void OnUpdate() override { Node().transform.Turn({0, speed * Time().DeltaTime(), 0}); }
//         BOOST_DESCRIBE_CLASS(Spinner, (Component), (speed), (), ())
//     };
//
// Templates and messages from outside can call the member functions named in the description (see Operation).
//
// Hooks are called in this order: created, enabled, started, then updates, disabled, destroyed. A call that creates
// several objects runs all their created hooks, parents first, then all enabled hooks. If the object or an ancestor is
// switched off, the hooks wait until it is switched on; created then runs within that call. An exception in a hook is
// logged and ends only that hook.
class Component : public RoutineHost {
public:
    Component();

    SceneObject& Node() const { return *node_; }
    // Whether the component is enabled, and its object and all ancestors are active.
    bool Active() const { return active_; }
    bool Enabled() const { return enabled_; }
    void SetEnabled(bool enabled);

    template<class T>
    Ref<T> Get() const;

    virtual void OnCreated() {}
    virtual void OnEnabled() {}
    // Once, before the first update, but never within the call that creates the component.
    virtual void OnStarted() {}
    virtual void OnUpdate() {}
    // Every 0.02 s of scaled time.
    virtual void OnFixedUpdate() {}
    virtual void OnDisabled() {}
    // Only if OnCreated has run. References still work.
    virtual void OnDestroyed() {}

    // The application has gained or lost focus, is paused or resumed, or is about to quit.
    virtual void OnFocus(bool focused) {}
    virtual void OnPause(bool paused) {}
    virtual void OnQuit() {}

    const ComponentClass& Class() const { return *class_; }

protected:
    bool CanRunRoutines() const override;

private:
    friend class SceneObject;
    friend class World;
    SceneObject* node_ = nullptr;
    const ComponentClass* class_ = nullptr;
    bool enabled_ = true, created_ = false, active_ = false, started_ = false;
    // Whether the world's list for that step contains this component.
    bool starting_ = false, updating_ = false, fixedUpdating_ = false;

    BOOST_DESCRIBE_CLASS(Component, (), (), (), ())
};

// A member function that can be called by name, with a text, a number, the calling component or nothing.
struct Operation {
    std::string_view name;
    void (*call)(Component& component, const std::string& argument, Component* sender);
};

// What is known about a component's class.
struct ComponentClass {
    std::string_view name; // with namespaces
    const TypeInfo* fields = nullptr;
    Component* (*make)() = nullptr;
    std::vector<Operation> operations;
    bool updates = false, fixedUpdates = false;

    const Operation* FindOperation(std::string_view operation) const;
};

template<class T>
const ComponentClass& ClassOf();

// Makes classes available to templates and scenes. Each library lists its own, in one place.
//
//     RegisterComponents<Image, Text, Button>();
void RegisterComponent(const ComponentClass& componentClass);
template<class... Classes>
void RegisterComponents() {
    (RegisterComponent(ClassOf<Classes>()), ...);
}
// By full or short name; null when there is none.
const ComponentClass* FindComponentClass(std::string_view name);
std::span<const ComponentClass* const> ComponentClasses();

}

#include "engine/scene/ComponentClass.hpp"

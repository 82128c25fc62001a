#pragma once
#include "engine/base/Fields.hpp"
#include "engine/time/Routine.hpp"

namespace engine {

class SceneObject;
struct ComponentClass;

// What gives a scene object its behaviour. A component has a class description, so that templates can set its fields and
// copies carry them:
//
//     class Spinner : public Component {
//     public:
//         float speed = 90;
//         void OnUpdate() override { Node().transform.Turn({0, speed * Time().DeltaTime(), 0}); }
//         BOOST_DESCRIBE_CLASS(Spinner, (Component), (speed), (), ())
//     };
//
// Member functions named in the description can be called by templates and by messages from outside (see Operations).
//
// The hooks come in this order: created, enabled, started, then updates, disabled, destroyed. A call that creates
// objects runs all their created hooks, parents first, then all enabled hooks. While the object or an ancestor is
// switched off they wait for it to be switched on; created then runs within that call. An error in a hook is logged and
// ends that hook only.
class Component : public RoutineHost {
public:
    Component();

    SceneObject& Node() const { return *node_; }
    // Switched on and on an object that is active with all its ancestors.
    bool Active() const { return active_; }
    bool Enabled() const { return enabled_; }
    void SetEnabled(bool enabled);

    template<class T>
    Ref<T> Get() const;

    virtual void OnCreated() {}
    virtual void OnEnabled() {}
    // Once, before the first update, never within the creating call.
    virtual void OnStarted() {}
    virtual void OnUpdate() {}
    // Every 0.02 s of scaled time.
    virtual void OnFixedUpdate() {}
    virtual void OnDisabled() {}
    // Only where created ran. References still work.
    virtual void OnDestroyed() {}

    // The application has gained or lost the focus, is paused or resumed, is about to quit.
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
    // Stands in the world's list for that step.
    bool starting_ = false, updating_ = false, fixedUpdating_ = false;

    BOOST_DESCRIBE_CLASS(Component, (), (), (), ())
};

// Something a component can be told to do by name, with a text, a number, the component that asks for it, or nothing.
struct Operation {
    std::string_view name;
    void (*call)(Component& component, const std::string& argument, Component* sender);
};

// All that is known of a component's class.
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

// Classes that templates and scenes may name. Each library lists its own, in one place.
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

#pragma once
#include "engine/base/Callback.hpp"
#include "engine/scene/SceneObject.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// What hears the controls of a tree now. A copy of a template that goes on to another user forgets with this what the
// last one has added.
class ControlHandlers {
public:
    ControlHandlers() = default;
    explicit ControlHandlers(SceneObject& tree);
    void Restore() const;

private:
    template<class Control, class Event>
    void Keep(Event Control::*event);

    Ref<SceneObject> tree_;
    std::vector<Action> restore_;
};

}

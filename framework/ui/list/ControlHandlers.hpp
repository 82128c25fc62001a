#pragma once
#include "engine/base/Callback.hpp"
#include "engine/scene/SceneObject.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// Remembers which handlers the controls of a tree have now. When a copy of a template goes on to another user, this
// removes what the last one has added.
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

#pragma once
#include "engine/scene/BoundCall.hpp"
#include "engine/scene/SceneObject.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// Goes on a 3D model with a collider. Makes the calls named in its template as soon as a finger touches the model.
class ModelClick : public Component {
public:
    std::vector<BoundCall> clickEvent;
    bool needCheck = true; // ignores touches on the screens above

    // Whether this model is the first one under a point on the screen, ignoring the user interface above it.
    static bool IsTouched(const SceneObject& model, Vec2 point);

    void OnUpdate() override;

private:
    BOOST_DESCRIBE_CLASS(ModelClick, (Component), (clickEvent, needCheck), (), ())
};

}

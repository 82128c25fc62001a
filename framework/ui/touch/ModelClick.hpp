#pragma once
#include "engine/scene/BoundCall.hpp"
#include "engine/scene/SceneObject.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// On a model with a collider: calls what its template names as soon as a finger touches it.
class ModelClick : public Component {
public:
    std::vector<BoundCall> clickEvent;
    bool needCheck = true; // not through the screens that lie above

    // Whether this model is the first one under a point of the screen. What screens show above it doesn't count.
    static bool IsTouched(const SceneObject& model, Vec2 point);

    void OnUpdate() override;

private:
    BOOST_DESCRIBE_CLASS(ModelClick, (Component), (clickEvent, needCheck), (), ())
};

}

#pragma once
#include "engine/scene/SceneObject.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// Hidden objects stay active, with all that runs in them: their scale is 0.
void SetVisible(Ref<SceneObject> object, bool visible);
bool IsVisible(Ref<SceneObject> object);

// The id of the framework's own tweens of an object's scale. They end when the object is hidden, or they would bring it
// back.
constexpr const char* ScaleTweenId = "GameFramework.Scale";

// To the origin of the world, upright, in full size.
void ResetTransformation(Transform& transform);

}

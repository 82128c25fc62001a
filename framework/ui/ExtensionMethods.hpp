#pragma once
#include "engine/scene/SceneObject.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// Hiding an object sets its scale to 0. It stays active, and everything in it keeps running.
void SetVisible(Ref<SceneObject> object, bool visible);
bool IsVisible(Ref<SceneObject> object);

// The id of the framework's own scale tweens. They are stopped when the object is hidden; otherwise they would bring it
// back.
constexpr const char* ScaleTweenId = "GameFramework.Scale";

// Moves it to the world's origin, upright and in full size.
void ResetTransformation(Transform& transform);

}

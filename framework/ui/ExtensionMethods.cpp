#include "framework/ui/ExtensionMethods.hpp"
#include "engine/animation/Tween.hpp"

namespace GameFramework {

void SetVisible(Ref<SceneObject> object, bool visible) {
    if (!visible) KillTweens(object, ScaleTweenId);
    object->SetActive(true);
    object->transform.SetLocalScale(Vec3(visible ? 1.0f : 0.0f));
}

bool IsVisible(Ref<SceneObject> object) { return object->transform.LocalScale().Length() >= 0.00001f; }

void ResetTransformation(Transform& transform) {
    transform.SetPosition({});
    transform.SetLocalRotation(Quat(1, 0, 0, 0));
    transform.SetLocalScale(Vec3(1));
}

}

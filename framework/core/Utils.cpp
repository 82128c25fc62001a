#include "framework/core/Utils.hpp"
#include "engine/base/Numbers.hpp"
#include "engine/base/Random.hpp"
#include "engine/base/Text.hpp"
#include "engine/input/Input.hpp"
#include "framework/core/CLog.hpp"
#include "framework/ui/touch/ClickIsOverUI.hpp"
#include <set>

namespace GameFramework {

float Utils::Float(const Value& value) { return static_cast<float>(Round(value.ToFloat(), 2)); }

int Utils::Random(int min, int max) { return TheRandom().Range(min, max); }
float Utils::Random(float min, float max) { return TheRandom().Range(min, max); }

int Utils::RandomId(int min, int max, const std::vector<int>& exclude) {
    // Picks among the allowed ids, then skips the excluded ones. An empty range still contains its lower end.
    max = std::max(max, min + 1);
    std::set<int> excluded;
    for (int id : exclude)
        if (id >= min && id < max) excluded.insert(id);
    int allowed = max - min - static_cast<int>(excluded.size());
    if (allowed <= 0) throw Error("All ids are excluded");
    int id = Random(min, min + allowed);
    for (int each : excluded)
        if (each <= id) ++id;
    return id;
}

bool Utils::IsClickOnUI() {
    auto touches = TheInput().Touches();
    return !touches.empty() && ClickIsOverUI::IsPointerOverUIObject(touches.front().position);
}

Ref<SceneObject> Utils::Peer(Ref<SceneObject> object, std::string_view name) {
    Ref<SceneObject> parent = object->Parent();
    return parent ? parent->Find(name) : nullptr;
}

void Utils::SetLocalPositionY(Transform& transform, float y) {
    const Vec3 place = transform.LocalPosition();
    transform.SetLocalPosition({place.x, y, place.z});
}
void Utils::SetLocalScaleX(Transform& transform, float x) {
    const Vec3 scale = transform.LocalScale();
    transform.SetLocalScale({x, scale.y, scale.z});
}

void Utils::ClearChild(Ref<SceneObject> object) {
    if (!object) return;
    for (std::size_t i = object->ChildCount(); i-- > 0;) Destroy(object->Child(i));
}

void Utils::SetParent(Ref<SceneObject> parent, Ref<SceneObject> child, bool reset) {
    if (!parent || !child) return;
    child->SetParent(parent, KeepPose::Local);
    if (!reset) return;
    child->transform.SetLocalPosition({});
    child->transform.SetLocalRotation({1, 0, 0, 0});
    child->transform.SetLocalScale(Vec3(1));
    child->SetLayer(parent->Layer());
}

Ref<SceneObject> Utils::NewSceneObject(Ref<SceneObject> parent, const std::string& name) {
    Ref<SceneObject> object = NewObject(name);
    SetParent(parent, object, true);
    return object;
}

Ref<SceneObject> Utils::AddChildByGUI(Ref<SceneObject> parent, Ref<SceneObject> source) {
    Ref<SceneObject> copy = Instantiate(source);
    SetParent(parent, copy, true);
    return copy;
}

void Utils::SetLayerRecursively(Ref<SceneObject> object, int layer) {
    object->SetLayer(layer);
    for (SceneObject* child : object->Children())
        if (child->ActiveSelf()) SetLayerRecursively(child, layer);
}

void Utils::WriteLine(std::string_view format, const Values& values) {
    CLog::Log(LogTAG::GFDefault, FormatList(format, values));
}

}

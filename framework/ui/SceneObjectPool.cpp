#include "framework/ui/SceneObjectPool.hpp"
#include "engine/assets/Resources.hpp"
#include "framework/core/CLog.hpp"
#include <algorithm>
#include <map>

namespace GameFramework {
namespace {
std::map<std::string, std::vector<Ref<SceneObject>>> unused;
}

Ref<SceneObject> SceneObjectPool::GetObj(const std::string& name, Vec3 position, const std::string& folder) {
    auto& objects = unused[name];
    // A change of scene may have destroyed some.
    std::erase(objects, nullptr);
    if (!objects.empty()) {
        Ref<SceneObject> object = objects.front();
        objects.erase(objects.begin());
        object->SetActive(true);
        object->transform.SetPosition(position);
        return object;
    }
    Ref<SceneObject> source = LoadResource<SceneObject>(folder + name);
    if (!source) {
        CLog::Error("The program has no template \"" + folder + name + "\"");
        return nullptr;
    }
    Ref<SceneObject> object = Instantiate(source, position, Quat(1, 0, 0, 0));
    object->SetName(name);
    return object;
}

void SceneObjectPool::RecycleObj(Ref<SceneObject> object) {
    auto& objects = unused[object->Name()];
    if (std::find(objects.begin(), objects.end(), object) != objects.end()) return; // returned twice
    object->SetActive(false);
    objects.push_back(object);
}

}

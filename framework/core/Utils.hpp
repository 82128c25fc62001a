#pragma once
#include "engine/scene/SceneObject.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// Small helpers for scene objects, values and the log.
struct Utils {
    static int Int(const Value& value) { return value.ToInt(); }
    static std::int64_t Long(const Value& value) { return value.ToInt64(); }
    // Rounded to two decimals, halves to the even neighbour.
    static float Float(const Value& value);

    // From the engine's random source. Excludes the upper end for whole numbers, includes it for others.
    static int Random(int min, int max);
    static float Random(float min, float max);
    // Throws if every id is excluded.
    static int RandomId(int min, int max, const std::vector<int>& exclude = {});

    // Whether the first touch of this frame is on the user interface.
    static bool IsClickOnUI();

    // A sibling or child by its name or path "a/b", even if inactive; null if there is none.
    static Ref<SceneObject> Peer(Ref<SceneObject> object, std::string_view name);
    static Ref<SceneObject> Child(Ref<SceneObject> object, std::string_view name) { return object->Find(name); }
    template<class T>
    static Ref<T> FindInParents(Ref<SceneObject> object) {
        return object ? object->GetUpwards<T>() : nullptr;
    }

    // These change only one coordinate.
    static void SetLocalPositionY(Transform& transform, float y);
    static void SetLocalScaleX(Transform& transform, float x);

    static void ClearChild(Ref<SceneObject> object);
    // The child keeps its local pose. With reset, it gets a neutral one and the parent's layer.
    static void SetParent(Ref<SceneObject> parent, Ref<SceneObject> child, bool reset);
    static Ref<SceneObject> NewSceneObject(Ref<SceneObject> parent, const std::string& name);
    static Ref<SceneObject> AddChildByGUI(Ref<SceneObject> parent, Ref<SceneObject> source);
    // Inactive children and everything below them keep their layer.
    static void SetLayerRecursively(Ref<SceneObject> object, int layer);

    template<class... Args>
    static void LogForMat(std::string_view format, const Args&... values) {
        WriteLine(format, {Value(values)...});
    }
    // What follows the last "_": "305" in "item_12_305".
    static std::string Uid(std::string_view text) { return std::string(text.substr(text.rfind('_') + 1)); }

private:
    static void WriteLine(std::string_view format, const Values& values);
};

}

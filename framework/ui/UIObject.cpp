#include "framework/ui/UIObject.hpp"
#include "engine/base/Log.hpp"
#include "framework/core/CLog.hpp"
#include "framework/ui/ExtensionMethods.hpp"
#include "framework/ui/UpdateManager.hpp"
#include "framework/ui/list/DynamicList.hpp"

namespace GameFramework {

// ---- Binding

void UIObject::initSceneObject(Ref<SceneObject> object) {
    sceneObject = object;
    transform().SetLocalScale(Vec3(1));
    objectList_ = OutletsOf(*object);
    object->SetActive(true);
    isInstance_ = true;
    RunHook("InitializeComponent", [&] { InitializeComponent(); });
    RunHook("Initialize", [&] { Initialize(); });
    RunHook("SetVisible", [&] { SetVisible(isVisible_); });
    RunHook("InitializeSkin", [&] { InitializeSkin(); });
    RunHook("InitializeLater", [&] { InitializeLater(); });
}

void UIObject::Dispose() {
    if (isDispose_) return;
    RunHook("OnDispose", [&] {
        isDispose_ = true;
        OnDispose();
    });
    StopListening();
    std::exchange(atDispose_, {})();
    for (const Ref<RunningRoutine>& routine : std::exchange(routines_, {})) StopRoutine(routine);
    if (ownsObject_ && sceneObject) {
        // Their cells are reused by other lists.
        for (const Ref<DynamicList>& list : sceneObject->GetAllInTree<DynamicList>(Inactive::Include)) list->Dispose();
        Destroy(sceneObject);
    }
    sceneObject = nullptr;
    objectList_.Clear();
}

std::string UIObject::UIPath() const {
    std::string name = DottedName(TypeName(typeid(*this)));
    std::size_t dot = name.rfind('.');
    if (dot == std::string::npos) return "/" + name;
    name[dot] = '/';
    return name.substr(name.rfind('.') + 1);
}

void UIObject::LogHookError(std::string_view name) const {
    LogError(TypeName(typeid(*this)) + "." + std::string(name), std::current_exception());
}

// ---- Nodes

Ref<SceneObject> UIObject::Get(const std::string& name) const {
    if (const Ref<SceneObject>* outlet = objectList_.Find(name)) return *outlet;
    CLog::Error("未找到SceneObject对象,请在UIOutlet中设置:" + name);
    return nullptr;
}

Ref<SceneObject> UIObject::FindChild(const std::string& path, Ref<SceneObject> parent, std::string_view wanted) const {
    if (!parent) parent = sceneObject;
    Ref<SceneObject> child = parent->Find(path);
    if (!child)
        CLog::Error("父对象[" + parent->Name() + "],子路径[" + path + "]下未找到[" + std::string(wanted) +
                    "]类型的对象");
    return child;
}

void UIObject::SetVisible(bool visible) {
    if (sceneObject) {
        VisibleBefore(visible);
        VisibleImp(visible);
    }
    isVisible_ = visible;
}

void UIObject::VisibleImp(bool visible) { GameFramework::SetVisible(sceneObject, visible); }

void UIObject::ShowObject(std::initializer_list<Ref<SceneObject>> objects) {
    for (const Ref<SceneObject>& object : objects) SetVisible(object, true);
}

void UIObject::HideAllObject() {
    for (const auto& [name, object] : objectList_)
        if (object) SetVisible(object, false);
}

bool UIObject::IsVisible(Ref<SceneObject> object) { return GameFramework::IsVisible(object); }
void UIObject::SetVisible(Ref<SceneObject> object, bool visible) { GameFramework::SetVisible(object, visible); }

// ---- What lasts until Dispose

void UIObject::EachFrame(Action action) {
    // A removed handle may be called once more.
    int id = UpdateManager::AddHandle({this, [this, action] {
                                           if (!isDispose_) action();
                                       }});
    atDispose_.Add([id] { UpdateManager::RemoveHandleById(id); });
}

Ref<RunningRoutine> UIObject::StartRoutine(Routine routine) {
    if (isDispose_) return nullptr; // what the routine was waiting for came too late
    std::erase(routines_, nullptr);
    return routines_.emplace_back(UpdateManager::Instance()->StartRoutine(std::move(routine)));
}

}

#pragma once
#include "engine/base/TypeName.hpp"
#include "framework/core/Listener.hpp"
#include "framework/ui/UIOutlet.hpp"

namespace GameFramework {

// What screens (BaseUI) and list cells (BaseItem) have in common: a plain object that is bound to a scene object,
// usually a copy of its template. The nodes that the code needs are the template's outlets.
//
//     void RankItem::InitializeComponent() {
//         name_ = Get<Text>("txtName");
//         AddClick(Get<Button>("btnVisit"), this, &RankItem::OnVisit);
//         Listen("RankChanged", {this, &RankItem::OnRankChanged});
//     }
//
// An exception in a hook is logged and ends only that hook.
class UIObject : public Counted, public Listener {
public:
    // Null before binding and after Dispose.
    Ref<SceneObject> sceneObject;
    engine::Transform& transform() const { return sceneObject->transform; }
    RectTransform& rectTransform() const { return transform().Rect(); }

    // An outlet, or its component. Null if there is none; a missing outlet is logged.
    Ref<SceneObject> Get(const std::string& name) const;
    template<class T>
    Ref<T> Get(const std::string& name) const {
        Ref<SceneObject> outlet = Get(name);
        return outlet ? outlet->Get<T>() : nullptr;
    }
    // A component of the node at the path "rows/first" under a parent, by default this object.
    template<class T>
    Ref<T> GetComponen(const std::string& path, Ref<SceneObject> parent = nullptr) const {
        Ref<SceneObject> node = FindChild(path, parent, ShortTypeName<T>());
        return node ? node->Get<T>() : nullptr;
    }

    // Hidden objects stay active, but have no size. An object that is hidden before binding stays hidden.
    void SetVisible(bool visible);
    bool IsVisible() const { return isVisible_; }
    // The same for a part of it.
    static void SetVisible(Ref<SceneObject> object, bool visible);
    static bool IsVisible(Ref<SceneObject> object);

    // Ends the object and everything it has started. Calling this again does no harm.
    virtual void Dispose() final;
    // Ends all cells of a list.
    template<class Item>
    static void Dispose(std::vector<Own<Item>>& items) {
        for (const Own<Item>& item : std::exchange(items, {})) item->Dispose();
    }
    bool IsDispose() const { return isDispose_; }
    bool IsInstance() const { return isInstance_; } // is or was bound

    // The template's path under "UI/": the last part of the class's namespace and its name, "MainMenu/ArenaUI".
    virtual std::string UIPath() const;

protected:
    UIObject() = default;
    // Binds the object and runs these hooks, in this order.
    void initSceneObject(Ref<SceneObject> object);
    virtual void InitializeComponent() {} // fetch the outlets, wire the controls
    virtual void Initialize() {}
    virtual void VisibleBefore(bool visible) {} // also before each later change
    virtual void VisibleImp(bool visible);
    virtual void InitializeSkin() {}
    virtual void InitializeLater() {} // set up the first look

    // Release what the calls below don't end by themselves. The outlets still work.
    virtual void OnDispose() {}

    // These end with Dispose, as does Listen, so nothing is left behind.
    void EachFrame(Action action);
    Ref<RunningRoutine> StartRoutine(Routine routine);

    static void ShowObject(std::initializer_list<Ref<SceneObject>> objects);
    void HideAllObject(); // all outlets

    template<class Hook>
    void RunHook(std::string_view name, Hook hook) {
        try {
            if (!isDispose_) hook();
        } catch (...) {
            LogHookError(name);
        }
    }
    void LogHookError(std::string_view name) const;

    bool ownsObject_ = false; // Dispose destroys it

private:
    Ref<SceneObject> FindChild(const std::string& path, Ref<SceneObject> parent, std::string_view wanted) const;

    OutletMap objectList_;
    bool isVisible_ = true, isInstance_ = false, isDispose_ = false;
    Event<void()> atDispose_;
    std::vector<Ref<RunningRoutine>> routines_;
};

}

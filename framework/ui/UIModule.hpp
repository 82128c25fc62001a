#pragma once
#include "engine/render/Camera.hpp"
#include "engine/ui/Canvas.hpp"
#include "framework/core/GameFrameModule.hpp"
#include "framework/ui/BaseUI.hpp"

namespace GameFramework {

// Opens, finds and closes the screens. There is one of each class at a time, known by its short name.
//
//     UIModule& ui = GameFrameEntry::GetModule<UIModule>();
//     ui.Show<ArenaUI>({seasonId});
//     ui.Refresh<ArenaUI>();
//     ui.Close<ArenaUI>();
//
// A screen that is closing can't be found any more: Show then opens a new one.
class UIModule : public GameFrameModule {
public:
    // All screens are under the root, on the canvas with the tag "GFUICanvas".
    Ref<SceneObject> canvas, UIRoot;
    Ref<Camera> UICamera;
    // Leaves more room in the sorting order between windows, for their own contents.
    bool UIWindowCanvasSortingOrderBy300 = false;

    // Returns at once; the screen appears when its template has loaded. If it is already open, it stays as it is.
    template<class T>
    Ref<T> Show(Values args = {}) {
        return Open(Class::Of<T>(), std::move(args)).template As<T>();
    }
    // By name: "Proj_vekt.UI.MainMenu", "ArenaUI". Null if no such class was added.
    Ref<BaseUI> Open(const std::string& nameSpace, const std::string& className, Values args = {});
    // Adds classes that can be opened by name. Each game adds its own, in one place.
    template<class... Screens>
    static void AddClasses() {
        (classes_.push_back(Class::Of<Screens>()), ...);
    }

    template<class T>
    Ref<T> GetUI() const {
        return GetUI(std::string(ShortTypeName<T>())).template As<T>();
    }
    Ref<BaseUI> GetUI(const std::string& name) const { return screens_.Get(name); }
    // A screen that is removed here is forgotten: it stays as it is, but the next Show opens a new one.
    OrderedMap<std::string, Own<BaseUI>>& UIList() { return screens_; }

    template<class T>
    void Close() {
        CloseForName(std::string(ShortTypeName<T>()));
    }
    void CloseForName(const std::string& name);
    // The latest one first.
    void CloseAll() { CloseAllExclude(std::string_view()); }
    template<class T>
    void CloseAllExclude() {
        CloseAllExclude(ShortTypeName<T>());
    }
    // Without animations and without the message "CloseUI". The templates stay loaded.
    void CloseAllNow();

    // A screen that isn't bound yet will be refreshed anyway.
    template<class T>
    void Refresh() {
        if (Ref<BaseUI> screen = GetUI<T>()) screen->RefreshBound();
    }
    template<class T>
    void SetActive(bool visible) {
        if (Ref<T> screen = GetUI<T>()) screen->SetVisible(visible);
    }
    // Call this after a change of language. Refreshes everything on the canvas that shows texts or pictures by key.
    void RefreshLang();

    // Whether a touch at this point on the display is meant for a screen. Ask this before following a finger through
    // the scene behind the screens. Whatever is under `own` doesn't cover the point.
    bool IsCovered(Vec2 point, Ref<SceneObject> own = nullptr) const;

    // The highest number among the open windows, or 0.
    int GetWindowNum() const;
    // A layer. If it is missing, logs that and returns the canvas.
    Ref<SceneObject> _GetUINode(const std::string& name);
    // Loads the template "UI/..." into a layer. The copy is inactive, or null if that failed.
    using UILoaded = Callback<void(Ref<SceneObject>, Own<ResourcesInfo>)>;
    void LoadUI(const std::string& uiPath, const std::string& uiNode, UILoaded loaded);
    // Plays an animation and waits for it.
    static constexpr float UIScaleInTime = 0.5f;
    static Routine UIAnim(Ref<SceneObject> target, EUIAnim anim);
    // The cover over all screens while one is loading.
    Ref<SceneObject> Loading();
    Ref<engine::Canvas> Canvas();

    int Priority() const override { return ModulePriority::UIModule; }
    void Init() override;
    void Start() override {}
    void Update(float elapseSeconds, float realElapseSeconds) override {}
    void Shutdown() override;

private:
    friend BaseUI;
    struct Class {
        std::string_view name; // with namespaces
        Own<BaseUI> (*make)();

        template<class T>
        static Class Of() {
            return {TypeName<T>(), [] { return Own<BaseUI>(Make<T>()); }};
        }
    };
    static inline std::vector<Class> classes_;

    Ref<BaseUI> Open(const Class& screenClass, Values args);
    void CloseAllExclude(std::string_view name);
    void OnRootLoaded(Own<ResourcesInfo> info);
    void FitToPortrait();
    Routine PlaceUI(std::string uiPath, std::string uiNode, Own<ResourcesInfo> info, UILoaded loaded);
    std::vector<std::string> NamesFromLast() const;
    // Call this once the screen is closed and its template has arrived. The last screen with a template unloads it.
    void Forget(BaseUI& screen);

    OrderedMap<std::string, Own<BaseUI>> screens_;
    std::vector<Own<BaseUI>> living_; // includes screens that are closing
    OrderedMap<std::string, Ref<SceneObject>> nodes_;
    Ref<SceneObject> loading_;
};

}

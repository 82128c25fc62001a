#include "framework/ui/UIModule.hpp"
#include "engine/base/Guarded.hpp"
#include "engine/base/Text.hpp"
#include "engine/scene/World.hpp"
#include "engine/ui/CanvasScaler.hpp"
#include "engine/ui/Graphic.hpp"
#include "engine/ui/Raycaster.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/GameFrameEntry.hpp"
#include "framework/resources/ResourcesModule.hpp"
#include "framework/resources/StartFailure.hpp"
#include "framework/storage/AppSetting.hpp"
#include "framework/ui/IUILang.hpp"
#include "framework/ui/UIUtils.hpp"
#include "framework/ui/UpdateManager.hpp"
#include <algorithm>
#include <ranges>

namespace GameFramework {
namespace {

ResourcesModule& Resources() { return GameFrameEntry::GetModule<ResourcesModule>(); }

}

// ---- Module

void UIModule::Init() {
    if (IsInit) return InitCallback();
    Log("开始加载UIModule");
    canvas = TheWorld().FindWithTag("GFUICanvas");
    if (canvas) {
        Ref<SceneObject> camera = canvas->Find("UICamera");
        if (!camera) LogError("UI相机未找到");
        UICamera = camera ? camera->Get<Camera>() : nullptr;
    } else {
        LogError("UIcanvas未找到");
    }
    Resources().LoadPrefab("UI/UIRoot", {this, &UIModule::OnRootLoaded});
    Resources().Update(0, 0);
}

void UIModule::OnRootLoaded(Own<ResourcesInfo> info) {
    TheWorld().Keep(canvas); // not earlier: if the game is left before this, its canvas has to go with the scene
    UIRoot = info->Instantiate(true, canvas);
    if (UIRoot) {
        UIRoot->transform.SetLocalScale(Vec3(1));
        UIRoot->transform.MakeRect().Stretch();
        FitToPortrait();
    } else {
        FailStart("The root of all screens can't be read");
    }
    FinishInit();
}

// On a screen that is wider than the design, the layers keep the width of the design.
void UIModule::FitToPortrait() {
    Ref<CanvasScaler> scaler = canvas ? canvas->Get<CanvasScaler>() : nullptr;
    if (!scaler || !AppSetting::IsPortrait || scaler->Match() != 1 || !AppSetting::isHeightCtrWidthFixedWidth) return;
    Canvas()->FitToScreen();
    float beyond = Canvas()->Size().x - scaler->ReferenceSize().x;
    if (beyond > 0) UIRoot->transform.Rect().Stretch({beyond / 2, 0}, {beyond / 2, 0});
}

void UIModule::Shutdown() {
    for (const Own<BaseUI>& screen : std::exchange(living_, {})) screen->End();
    screens_.Clear();
    IsInit = false;
    Destroy(canvas);
}

// ---- Screens

Ref<BaseUI> UIModule::Open(const std::string& nameSpace, const std::string& className, Values args) {
    for (const Class& each : classes_)
        if (DottedName(each.name) == nameSpace + "." + className) return Open(each, std::move(args));
    return nullptr;
}

Ref<BaseUI> UIModule::Open(const Class& screenClass, Values args) {
    std::string name(ShortName(screenClass.name));
    if (Ref<BaseUI> open = GetUI(name)) return open;
    Own<BaseUI> screen;
    Guarded("Opening " + name, [&] {
        screen = screenClass.make();
        screen->module_ = this;
        screens_[name] = screen;
        living_.push_back(screen);
        screen->Open(std::move(args));
    });
    return screen;
}

void UIModule::CloseForName(const std::string& name) {
    Own<BaseUI> screen = screens_.Get(name);
    if (!screen) return;
    screens_.Remove(name);
    UpdateManager::Instance()->StartRoutine(screen->Close());
}

std::vector<std::string> UIModule::NamesFromLast() const {
    std::vector<std::string> names = screens_.Keys();
    std::ranges::reverse(names);
    return names;
}

void UIModule::CloseAllExclude(std::string_view kept) {
    for (const std::string& name : NamesFromLast())
        if (name != kept) CloseForName(name);
}

void UIModule::CloseAllNow() {
    for (const std::string& name : NamesFromLast()) {
        Own<BaseUI> screen = screens_.Get(name);
        if (!screen) continue;
        screens_.Remove(name);
        screen->CloseNow();
    }
}

void UIModule::Forget(BaseUI& screen) {
    Own<BaseUI> keep(&screen);
    std::erase(living_, keep);
    std::string path = screen.UIPath();
    bool isUsed = std::ranges::any_of(living_, [&](const Own<BaseUI>& each) { return each->UIPath() == path; });
    if (isUsed || !screen.releasesTemplate_) return;
    Resources().UnloadUnusedBundle("UI/" + path + ".prefab");
    if (!screen.OwnAtlas.empty()) Resources().UnloadAtlasForce(screen.OwnAtlas);
}

bool UIModule::IsCovered(Vec2 point, Ref<SceneObject> own) const {
    for (const Ref<Graphic>& graphic : RaycastAll(point))
        if (UIRoot && graphic->Node().IsBelow(*UIRoot)) // the cover of a scene change isn't a screen
            return !own || !graphic->Node().IsBelow(*own);
    return false;
}

int UIModule::GetWindowNum() const {
    int highest = 0;
    for (const auto& [name, screen] : screens_)
        if (screen->UINode == EUINode::UIWindow && screen->sceneObject)
            highest = std::max(highest, screen->windowOrder_);
    return highest;
}

void UIModule::RefreshLang() {
    if (!canvas) return;
    for (const Ref<IUILang>& each : canvas->GetAllInTree<IUILang>(Inactive::Include) | std::views::reverse)
        if (each) each->Refresh();
}

// ---- Layers and templates

Ref<SceneObject> UIModule::_GetUINode(const std::string& name) {
    // The framework's own dialogs may open before the root is loaded.
    if (!UIRoot) return canvas;
    Ref<SceneObject>& node = nodes_[name];
    if (!node) node = UIRoot->Find(name);
    if (!node) {
        CLog::Error("未找到UI节点:" + name);
        node = canvas;
    }
    return node;
}

void UIModule::LoadUI(const std::string& uiPath, const std::string& uiNode, UILoaded loaded) {
    Resources().LoadPrefab("UI/" + uiPath,
                           {this, [=, this](Own<ResourcesInfo> info) {
                                UpdateManager::Instance()->StartRoutine(PlaceUI(uiPath, uiNode, info, loaded));
                            }});
}

Routine UIModule::PlaceUI(std::string uiPath, std::string uiNode, Own<ResourcesInfo> info, UILoaded loaded) {
    CLog::Log(LogTAG::AssetBundles, Format("LoadPrefab{0}完成[{1}]", "UI/" + uiPath, info->bundleName));
    Ref<SceneObject> clone; // failures have to reach the callback, too: a cover may be over all screens
    Guarded("Instantiate " + uiPath, [&] { clone = info->Instantiate(false, _GetUINode(uiNode)); });
    if (clone) clone->transform.MakeRect().Stretch();
    co_await NextFrame();
    co_await NextFrame();
    loaded(clone, info);
}

Routine UIModule::UIAnim(Ref<SceneObject> target, EUIAnim anim) {
    float time = anim == EUIAnim::FadeOut ? 0.35f : anim == EUIAnim::ScaleOut ? 0.2f : UIScaleInTime;
    return UIUtils::ObjectAnim(target, anim, time);
}

Ref<SceneObject> UIModule::Loading() {
    if (!loading_ && UIRoot) loading_ = UIRoot->Find("Loading");
    return loading_;
}

Ref<Canvas> UIModule::Canvas() { return canvas ? canvas->Get<engine::Canvas>() : nullptr; }

}

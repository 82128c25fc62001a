#include "framework/ui/BaseUI.hpp"
#include "engine/ui/Raycaster.hpp"
#include "framework/ui/UIModule.hpp"

namespace GameFramework {

Until BaseUI::Await() {
    return Until([self = Own<BaseUI>(this)] { return !self->isLoading_ || self->IsDispose(); });
}

// ---- Opening

void BaseUI::Open(Values args) {
    args_ = std::move(args);
    isLoading_ = true;
    ShowLoading(true);
    module_->LoadUI(UIPath(), Value(UINode).ToText(), {this, &BaseUI::OnLoaded});
}

void BaseUI::OnLoaded(Ref<SceneObject> clone, Own<ResourcesInfo> info) {
    isLoading_ = false;
    if (!info->isReady()) releasesTemplate_ = false;
    if (isClosing_) {
        DestroyNow(clone);
        if (IsDispose()) module_->Forget(*this);
        return;
    }
    if (clone) {
        initSceneObject(clone);
        RunHook("SetupWindowCanvas", [&] { SetupWindowCanvas(); });
    }
    ShowLoading(false);
    RefreshBound();
    if (clone && !isClosing_) opening_ = StartRoutine(PlayOpen());
}

void BaseUI::RefreshBound() {
    if (IsInstance()) RunHook("Refresh", [&] { Refresh(); });
}

// Each window has its own canvas, above the windows that were opened before it.
void BaseUI::SetupWindowCanvas() {
    if (UINode != EUINode::UIWindow) return;
    Ref<Canvas> canvas = sceneObject->GetOrAdd<Canvas>();
    canvas->SetOverrideSorting(true);
    windowOrder_ = module_->GetWindowNum() + 1;
    canvas->sortingOrder = module_->UIWindowCanvasSortingOrderBy300 ? 200 * windowOrder_ - 100 : 3 * windowOrder_ + 7;
    canvas->sortingLayer = SortingLayer::UIWindow;
    sceneObject->GetOrAdd<Raycaster>();
}

Routine BaseUI::PlayOpen() {
    try {
        if (OpenAnim == EUIAnim::Customize) co_await OpenAnimCustomize();
        co_await UIModule::UIAnim(sceneObject, OpenAnim);
    } catch (...) {
        LogHookError("OpenAnimCustomize");
    }
    RunHook("OpenLater", [&] { OpenLater(); });
    if (!isClosing_) MsgDispatcher::SendToAll(GlobalEventType::OpenUI, {this});
}

// ---- Closing

void BaseUI::CloseSelf() {
    if (isClosing_ || IsDispose()) return;
    RunHook("CloseAction", [&] { CloseAction(); });
    if (!isClosing_) module_->CloseForName(std::string(ShortName(TypeName(typeid(*this)))));
}

void BaseUI::BeginClose() {
    isClosing_ = true;
    StopRoutine(opening_);
    if (isLoading_) ShowLoading(false);
    RunHook("CloseBefore", [&] { CloseBefore(); });
}

Routine BaseUI::Close() {
    BeginClose();
    try {
        if (sceneObject && CloseAnim == EUIAnim::Customize) co_await CloseAnimCustomize();
        co_await UIModule::UIAnim(sceneObject, CloseAnim);
    } catch (...) {
        LogHookError("CloseAnimCustomize");
    }
    co_await EndOfFrame();
    RunHook("SetVisible", [&] { SetVisible(false); });
    End();
    co_await EndOfFrame();
    if (!module_) co_return;
    if (!isLoading_) module_->Forget(*this);
    MsgDispatcher::SendToAll(GlobalEventType::CloseUI, {this});
}

void BaseUI::CloseNow() {
    releasesTemplate_ = false;
    BeginClose();
    End();
    if (!isLoading_) module_->Forget(*this);
}

void BaseUI::End() {
    Dispose();
    args_.clear();
    CloseAction.Clear();
}

void BaseUI::ShowLoading(bool show) {
    if (!EnableLoading) return;
    Ref<SceneObject> cover = module_->Loading();
    if (!cover) return;
    SetVisible(cover, show);
    cover->SetActive(show); // stops its animations while it is hidden
}

}

#include "common/shell/SysBackKeyHandleControl.hpp"
#include "engine/input/Input.hpp"
#include "engine/ui/EventSystem.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/HostServices.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include "framework/ui/UpdateManager.hpp"
#include "sdk/ads/AdsManager.hpp"

namespace GameFramework {

SysBackKeyHandleControl& SysBackKeyHandleControl::I() {
    static SysBackKeyHandleControl& instance = *new SysBackKeyHandleControl;
    return instance;
}

void SysBackKeyHandleControl::Init(bool alsoForWindows) {
    if (updateId_ != 0) return;
    alsoForWindows_ = alsoForWindows;
    KZQSDKManager::Instance()->IsIgnoreBackKey = true; // otherwise it asks whether to quit, too
    MsgDispatcher::AddEventListener(GlobalEventType::OpenUI, {this, &SysBackKeyHandleControl::OnOpenUI});
    updateId_ = UpdateManager::AddHandle({this, &SysBackKeyHandleControl::Update});
}

void SysBackKeyHandleControl::Dispose() {
    if (updateId_ == 0) return;
    KZQSDKManager::Instance()->IsIgnoreBackKey = false;
    MsgDispatcher::RemoveEventListener(GlobalEventType::OpenUI, {this, &SysBackKeyHandleControl::OnOpenUI});
    UpdateManager::RemoveHandleById(std::exchange(updateId_, 0));
    popups_.clear();
    hidden_.clear();
}

// By now another pop-up may be above the panel.
void SysBackKeyHandleControl::CloseEnter(Ref<BaseUI> screen) {
    std::erase_if(popups_, [&](const Popup& popup) { return popup.screen == screen; });
}

void SysBackKeyHandleControl::OnOpenUI(const Values& args) {
    Ref<BaseUI> screen = args.empty() ? nullptr : args[0].AsObject<BaseUI>();
    Ref<ISysBackKeyHandle> handler = screen.As<ISysBackKeyHandle>();
    if (handler && (alsoForWindows_ || screen->UINode != EUINode::UIWindow)) AddPopupOpen(handler, screen);
}

void SysBackKeyHandleControl::Update() {
    // While a video opens and plays, the key would close the screen that is waiting for it.
    if (TheInput().KeyDown(Key::Escape) && EventSystem::Current() && !AdsManager::Instance()->IsVideoOpen()) {
        if (popups_.empty())
            Host().ShowExitDialog();
        else if (popups_.back().handler && popups_.back().Visible()) // it may have closed in this frame
            popups_.back().handler->OnSysBackkeyClick();
    }
    if (!popups_.empty() && !popups_.back().Visible()) {
        Popup popup = popups_.back();
        CLog::Warning("关闭弹窗：", popup.screen);
        popups_.pop_back();
        if (popup.Exists()) hidden_.push_back(popup);
    }
    std::erase_if(hidden_, [&](const Popup& popup) {
        if (popup.Visible()) popups_.push_back(popup);
        return !popup.Exists() || popup.Visible();
    });
}

}

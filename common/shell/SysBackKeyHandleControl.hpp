#pragma once
#include "framework/ui/BaseUI.hpp"

namespace GameFramework {

// A screen that closes on the phone's back key, unless it overrides this to do something else.
class ISysBackKeyHandle {
public:
    virtual ~ISysBackKeyHandle() = default;
    virtual void OnSysBackkeyClick() { dynamic_cast<BaseUI&>(*this).CloseSelf(); }
};

// Passes the phone's back key to the topmost pop-up. If there is none, the host application asks whether to quit.
class SysBackKeyHandleControl : public Object {
public:
    static SysBackKeyHandleControl& I();
    // Windows get the key only if the game wants that.
    void Init(bool alsoForWindows = false);
    void Dispose();

    // For a window that opens its own panel: the handler gets the key until the panel is closed.
    void AddPopupOpen(Ref<ISysBackKeyHandle> handler, Ref<BaseUI> screen) { popups_.push_back({handler, screen}); }
    void CloseEnter(Ref<BaseUI> screen);

private:
    struct Popup {
        Ref<ISysBackKeyHandle> handler;
        Ref<BaseUI> screen;
        bool Exists() const { return screen && screen->sceneObject; }
        bool Visible() const { return Exists() && screen->IsVisible(); }
    };
    void OnOpenUI(const Values& args);
    void Update();

    std::vector<Popup> popups_; // the last one is on top
    std::vector<Popup> hidden_; // they come back when they are visible again
    int updateId_ = 0;
    bool alsoForWindows_ = false;
};

}

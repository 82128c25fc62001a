#pragma once
#include "framework/resources/ResourcesInfo.hpp"
#include "framework/ui/EUIAnim.hpp"
#include "framework/ui/EUINode.hpp"
#include "framework/ui/UIObject.hpp"

namespace GameFramework {

class UIModule;

// The base of every screen. A screen is a class, a template of the same name with its outlets, and a few hooks:
//
//     namespace Proj_vekt::UI::MainMenu {           // its template is UI/MainMenu/TipsUI
//     class TipsUI : public BaseUI {
//     public:
//         TipsUI() : BaseUI(EUINode::UIPopup, EUIAnim::ScaleIn) {}
//         void Refresh() override { Get<Text>("txtTip")->SetText(GetArg<std::string>(0)); }
//     private:
//         void InitializeComponent() override { AddClick(Get<Button>("btnClose"), this, &TipsUI::CloseSelf); }
//     };
//     }
//     GameFrameEntry::GetModule<UIModule>().Show<TipsUI>({"Drag from tower to tower!"});
//
// UIModule owns the screens: it opens, finds and closes them. A closed screen is never reopened; hold screens by Ref.
class BaseUI : public UIObject {
public:
    EUINode UINode;
    // Raised by CloseSelf.
    Event<void()> CloseAction;

    // Shows the data. Called once after binding, and whenever UIModule::Refresh asks for it.
    virtual void Refresh() {}
    // Does nothing if the screen is already closing.
    virtual void CloseSelf();

    // Waits until the screen is bound, was closed or turns out to have no template: co_await screen->Await().
    Until Await();

    // An argument that the screen was opened with: the first of this type, or the one at this index. T's default if
    // there is none. Throws Error if the one at the index has a type that ValueAt doesn't accept.
    template<class T>
    T GetArg() const {
        return FirstOf<T>(args_);
    }
    template<class T>
    T GetArg(std::size_t index) const {
        return ValueAt<T>(args_, index);
    }

protected:
    explicit BaseUI(EUINode node = EUINode::UIWindow, EUIAnim open = EUIAnim::None, EUIAnim close = EUIAnim::None)
        : UINode(node), OpenAnim(open), CloseAnim(close) {
        ownsObject_ = true;
    }

    EUIAnim OpenAnim, CloseAnim;
    bool EnableLoading = false; // covers all screens until this one has loaded
    std::string OwnAtlas;       // large pictures that no other screen shows; unloaded with this one

    // Called after UIObject's hooks.
    virtual void OpenLater() {}   // after the opening animation, before the message "OpenUI"
    virtual void CloseBefore() {} // before the closing animation, even if the screen isn't bound yet
    // Played for EUIAnim::Customize.
    virtual Routine OpenAnimCustomize() { return {}; }
    virtual Routine CloseAnimCustomize() { return {}; }

private:
    friend UIModule;
    void Open(Values args);
    void OnLoaded(Ref<SceneObject> clone, Own<ResourcesInfo> info);
    void SetupWindowCanvas();
    void RefreshBound();
    Routine PlayOpen();
    void BeginClose();
    Routine Close();
    void CloseNow();
    void End();
    void ShowLoading(bool show);

    Values args_;
    Ref<UIModule> module_;
    Ref<RunningRoutine> opening_;
    int windowOrder_ = 0;
    bool isLoading_ = false, isClosing_ = false, releasesTemplate_ = true;
};

}

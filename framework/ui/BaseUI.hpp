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
// UIModule opens, finds and closes screens and owns them. One that is closed is never opened again; hold it by Ref.
class BaseUI : public UIObject {
public:
    EUINode UINode;
    // Raised by CloseSelf.
    Event<void()> CloseAction;

    // Shows the data: once after the binding and whenever UIModule::Refresh asks for it.
    virtual void Refresh() {}
    // Does nothing once the screen is being closed.
    virtual void CloseSelf();

    // Until the screen is bound, or can't be any more, since it was closed or has no template: co_await screen->Await().
    Until Await();

    // What the screen was opened with: the first argument of this type, or the one at this place. The default of T when
    // there is none; one of another type at that place raises Error.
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
    bool EnableLoading = false; // cover all screens until this one is there
    std::string OwnAtlas;       // large pictures that no other screen shows: they leave the memory with this one

    // Those of UIObject come first.
    virtual void OpenLater() {}   // after the opening animation; then the message "OpenUI" goes out
    virtual void CloseBefore() {} // before the closing one; also of a screen that is not bound yet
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

#include "framework/ui/SecondaryPopupControl.hpp"

namespace GameFramework {

void SecondaryPopupControl::Init() {
    MsgDispatcher::AddEventListener(GlobalEventType::OpenUI, {this, &SecondaryPopupControl::OnPopupOpened});
    MsgDispatcher::AddEventListener(GlobalEventType::CloseUI, {this, &SecondaryPopupControl::OnPopupClosed});
}

void SecondaryPopupControl::OnPopupOpened(const Values& args) {
    Ref<BaseUI> screen = args.at(0).AsObject<BaseUI>();
    if (screen.As<SecondryPopupAttribute>()) popupQueue_.push_back(screen);
    ShowFirst();
}

void SecondaryPopupControl::OnPopupClosed(const Values& args) {
    Ref<BaseUI> screen = args.at(0).AsObject<BaseUI>();
    const bool wasFirst = !popupQueue_.empty() && popupQueue_.front() == screen;
    std::erase(popupQueue_, screen);
    if (wasFirst) ShowFirst();
}

void SecondaryPopupControl::ShowFirst() {
    std::erase(popupQueue_, nullptr);
    if (!popupQueue_.empty() && !popupQueue_.front()->IsVisible()) popupQueue_.front()->SetVisible(true);
}

}

#include "common/ads/ModelVideoBtn.hpp"
#include "engine/base/Log.hpp"
#include "engine/input/Input.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include "framework/core/SDKExtension.hpp"
#include "framework/ui/touch/ClickIsOverUI.hpp"
#include "framework/ui/touch/ModelClick.hpp"

namespace GameFramework {

void ModelVideoBtn::OnStarted() {
    if (!CanOfferVideo()) return Hide();
    if (!OffersAlways()) return;
    MsgDispatcher::AddEventListener(GlobalEventType::VideoButtonStatus, {this, &ModelVideoBtn::OnVideoButtonStatus});
    bool ready = SDKExtension::IsOpen(SDKOpenFunction::VideoIsReady, true);
    SetButtonState(ready ? BtnState::Active : BtnState::ActiveNotClick);
}

void ModelVideoBtn::OnDestroyed() {
    MsgDispatcher::RemoveEventListener(GlobalEventType::VideoButtonStatus, {this, &ModelVideoBtn::OnVideoButtonStatus});
    VideoButton::OnDestroyed();
}

void ModelVideoBtn::OnVideoButtonStatus(const Values& args) {
    std::string status = args.empty() ? "" : args[0].ToText();
    if (status == "0") SetButtonState(BtnState::Hide);
    if (status == "1") SetButtonState(BtnState::ActiveNotClick);
    if (status == "2") SetButtonState(BtnState::Active);
}

void ModelVideoBtn::ReadRow() {
    videoEnabled_ = SDKExtension::IsOpen(SDKOpenFunction::AdsVideo);
    const VideoBtnData* row = VideoBtnManager::GetVideoBtnData(videoID);
    row_ = row ? std::optional(*row) : std::nullopt;
}

void ModelVideoBtn::OnUpdate() {
    if (!UseThisMousDwon || !TheInput().PointerUp() || !IsTouched()) return;
    engine::Log("点击OnMouseDown");
    ClickVideoBtn();
}

bool ModelVideoBtn::IsTouched() const {
    Vec2 point = TheInput().PointerPosition();
    if (EventSystem::Current() && ClickIsOverUI::IsPointerOverUIObject(point)) return false;
    return ModelClick::IsTouched(Node(), point);
}

void ModelVideoBtn::ClickVideoBtn() {
    if (CanOfferVideo()) Press();
}

}

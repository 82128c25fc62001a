#include "common/ads/UIVideoBtn.hpp"
#include "framework/core/SDKExtension.hpp"

namespace GameFramework {

void UIVideoBtn::OnStarted() {
    if (!CanOfferVideo()) return Hide();
    if (!OffersAlways()) return;
    SDKExtension::BindFunctionBtn(SDKOpenFunction::AdsVideo, {this});
    KZQSDKManager::Instance()->CheckVideoIsReady();
}

void UIVideoBtn::OnPointerClick(PointerEvent&) {
    if (row_ && Interactable()) Press();
}

}

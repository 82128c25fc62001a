#pragma once
#include "sdk/KZQSDKManager.hpp"

namespace GameFramework {

// A plain button with the looks of a video button; its owner says whether there is a video.
class KZQVideoBtn : public Button {
public:
    BtnState state = BtnState::Active;
    void SetButtonState(BtnState newState) { state = newState; }
    // Pressed while there is no video; `clicked` comes only when there is one.
    Event<void()> TSonClick;

    void OnPointerClick(PointerEvent& event) override;
    void OnSubmit(UIEvent& event) override;
    void OnDestroyed() override;

private:
    BOOST_DESCRIBE_CLASS(KZQVideoBtn, (Button), (), (), ())
};

}

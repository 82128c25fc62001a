#pragma once
#include "sdk/KZQSDKManager.hpp"

namespace GameFramework {

// A plain button that looks like a video button. Its owner says whether there is a video.
class KZQVideoBtn : public Button {
public:
    BtnState state = BtnState::Active;
    void SetButtonState(BtnState newState) { state = newState; }
    // Sent if the button is pressed while there is no video; `clicked` is sent only if there is one.
    Event<void()> TSonClick;

    void OnPointerClick(PointerEvent& event) override;
    void OnSubmit(UIEvent& event) override;
    void OnDestroyed() override;

private:
    BOOST_DESCRIBE_CLASS(KZQVideoBtn, (Button), (), (), ())
};

}

#pragma once
#include "common/ads/VideoButton.hpp"

namespace GameFramework {

// A button of a screen that offers a rewarded video.
class UIVideoBtn : public VideoButton<Button> {
public:
    void OnStarted() override;
    void OnPointerClick(PointerEvent& event) override;

private:
    void OrdinaryClick() override { Click(); }

    BOOST_DESCRIBE_CLASS(UIVideoBtn, (VideoButton<Button>), (), (), ())
};

}

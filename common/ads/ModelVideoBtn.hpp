#pragma once
#include "common/ads/VideoButton.hpp"

namespace GameFramework {

// An object in the scene that offers a rewarded video when it is touched. It needs a collider.
class ModelVideoBtn : public VideoButton<Component> {
public:
    bool UseThisMousDwon = true;
    void ClickVideoBtn();

    void OnStarted() override;
    void OnUpdate() override;
    void OnDestroyed() override;

private:
    void ReadRow() override;
    bool IsTouched() const;
    void OnVideoButtonStatus(const Values& args);

    BOOST_DESCRIBE_CLASS(ModelVideoBtn, (VideoButton<Component>), (UseThisMousDwon), (), ())
};

}

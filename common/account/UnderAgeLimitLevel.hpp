#pragma once
#include "engine/scene/Component.hpp"
#include "engine/ui/Button.hpp"
#include "framework/core/GameFramework.hpp"

namespace CommonGameModule::Login {
using namespace GameFramework;

// The badge with the game's age rating. It is hidden where none is required; a tap shows the host's notice.
class UnderAgeLimitLevel : public Component {
public:
    void OnStarted() override;

private:
    void OnClickBtn();
    Ref<Button> m_button;
    std::vector<Ref<Sprite>> imgs; // for the lowest age, 12 and 16

    BOOST_DESCRIBE_CLASS(UnderAgeLimitLevel, (Component), (), (), (m_button, imgs))
};

// Values for testing logins, kept across scenes.
class LoginTest : public Component {
public:
    std::string DeviceId, userType;
    static inline Ref<LoginTest> Ins;
    void OnCreated() override;

private:
    BOOST_DESCRIBE_CLASS(LoginTest, (Component), (DeviceId, userType), (), ())
};

}

#pragma once
#include "common/shell/ChannelConfig.hpp"
#include "engine/scene/Component.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {

// The test group chosen by a developer.
struct Editor_IsABSetting {
    bool Enabled = false;
    GameFramework::ABChannelType ABChannelType = GameFramework::ABChannelType::NOAB;
};
BOOST_DESCRIBE_STRUCT(Editor_IsABSetting, (), (Enabled, ABChannelType))

// Switches for developers, in the game's scene.
class GlobalDebug : public Component {
public:
    Editor_IsABSetting isABSetting;
    bool IsUseAccount = true;

    static Ref<GlobalDebug> Instance() { return instance_; }
    void OnCreated() override { instance_ = this; }

private:
    static inline Ref<GlobalDebug> instance_;
    BOOST_DESCRIBE_CLASS(GlobalDebug, (Component), (isABSetting, IsUseAccount), (), ())
};

}

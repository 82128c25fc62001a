#pragma once
#include "engine/scene/Component.hpp"
#include "game/battle/level/LevelControl.hpp"

namespace Proj_vekt {

// Lets an animation clip start the level: the clip calls SetPlaySate at its end.
class AnimationEvent : public Component {
public:
    void SetPlaySate() { LevelControl::I().SetPlaySate(Constant::PlayStateEnum::BeforePlay, true); }

private:
    BOOST_DESCRIBE_CLASS(AnimationEvent, (Component), (SetPlaySate), (), ())
};

}

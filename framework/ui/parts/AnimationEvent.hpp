#pragma once
#include "engine/scene/Component.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// Lets an animation clip start the level: the clip calls SetPlaySate at its end.
class AnimationEvent : public Component {
public:
    // Set by the game's LevelControl, which goes on to the state before play 0.1 s later.
    static inline Action beforePlay;

    void SetPlaySate() { beforePlay(); }

private:
    BOOST_DESCRIBE_CLASS(AnimationEvent, (Component), (SetPlaySate), (), ())
};

}

#pragma once
#include "engine/animation/Animated.hpp"
#include "engine/animation/ClipRun.hpp"

namespace engine {

// Plays clips on its node.
//
//     screen->Get<AnimationPlayer>()->Play("ShowReward");
//
// A clip that ends leaves everything where it is, and the player switched on.
class AnimationPlayer : public Animated {
public:
    // The first is the one that plays when none is named.
    std::vector<Ref<AnimationClip>> clips;
    // Whenever it is switched on.
    bool playAtStart = false;

    // From the beginning; switches the player on. False, and nothing changes, when there is no such clip.
    bool Play(std::string_view clip = {});
    void Stop() { run_.Stop(); }
    bool IsPlaying() const { return Active() && run_.Running(); }
    // Puts everything where the clip has it at this time, and stops.
    void Show(std::string_view clip, float seconds = 0);

    void OnEnabled() override;
    void OnDisabled() override;

private:
    void Step(float seconds) override { run_.Step(seconds); }
    Ref<AnimationClip> Find(std::string_view clip) const;
    ClipRun run_;
    BOOST_DESCRIBE_CLASS(AnimationPlayer, (Animated), (clips, playAtStart), (), ())
};

}

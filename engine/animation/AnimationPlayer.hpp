#pragma once
#include "engine/animation/Animated.hpp"
#include "engine/animation/ClipRun.hpp"

namespace engine {

// Plays clips on its node.
//
//     screen->Get<AnimationPlayer>()->Play("ShowReward");
//
// When a clip ends, everything stays where it is, and the player stays enabled.
class AnimationPlayer : public Animated {
public:
    // The first one plays if none is named.
    std::vector<Ref<AnimationClip>> clips;
    // Whenever the player is enabled.
    bool playAtStart = false;

    // Plays from the beginning and enables the player. If there is no such clip, changes nothing and returns false.
    bool Play(std::string_view clip = {});
    void Stop() { run_.Stop(); }
    bool IsPlaying() const { return Active() && run_.Running(); }
    // Stops, and shows the clip as it is at this time.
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

#include "engine/animation/AnimationPlayer.hpp"

namespace engine {

Ref<AnimationClip> AnimationPlayer::Find(std::string_view clip) const {
    for (const Ref<AnimationClip>& each : clips)
        if (each && (clip.empty() || each->Name() == clip)) return each;
    return nullptr;
}

bool AnimationPlayer::Play(std::string_view clip) {
    const Ref<AnimationClip> found = Find(clip);
    if (!found) return false;
    if (!Enabled()) SetEnabled(true);
    run_.Start(found, Node());
    return true;
}

void AnimationPlayer::Show(std::string_view clip, float seconds) {
    Stop();
    if (const Ref<AnimationClip> found = Find(clip)) ShowClip(found->Data(), FindNodes(found->Data(), Node()), seconds);
}

void AnimationPlayer::OnEnabled() {
    Animated::OnEnabled();
    if (playAtStart) Play();
}

void AnimationPlayer::OnDisabled() {
    Animated::OnDisabled();
    Stop();
}

}

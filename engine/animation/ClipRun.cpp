#include "engine/animation/ClipRun.hpp"
#include "engine/scene/Hooks.hpp"

namespace engine {

namespace {
constexpr float BeforeStart = -1;
}

void ClipRun::Start(Ref<AnimationClip> clip, SceneObject& node) {
    clip_ = clip;
    node_ = &node;
    nodes_ = FindNodes(clip->Data(), node);
    time_ = BeforeStart;
    ++starts_;
}

void ClipRun::Step(float seconds) {
    if (!clip_) return;
    const ClipData& clip = clip_->Data();
    const int start = starts_;
    const float before = time_;
    time_ = before == BeforeStart ? 0 : before + seconds;
    const bool again = clip.loop && clip.length > 0 && time_ >= clip.length;
    const bool over = !again && time_ >= clip.length;
    if (again) time_ = std::fmod(time_, clip.length);
    ShowClip(clip, nodes_, time_);
    if (again) MakeCalls(clip, before, clip.length);
    if (start == starts_) MakeCalls(clip, again ? BeforeStart : before, time_);
    if (over && start == starts_) Stop();
}

void ClipRun::MakeCalls(const ClipData& clip, float from, float to) {
    for (const ClipData::Call& call : clip.calls)
        if (call.time > from && call.time <= to && node_) CallOperation(*node_, call.operation, call.argument);
}

}

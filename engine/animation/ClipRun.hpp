#pragma once
#include "engine/animation/AnimationClip.hpp"

namespace engine {

// One clip that runs on a node: what AnimationPlayer and Animator have in common.
class ClipRun {
public:
    void Start(Ref<AnimationClip> clip, SceneObject& node);
    void Stop() { clip_ = nullptr; }
    // A clip whose bundle is gone runs no longer.
    bool Running() const { return clip_.Exists(); }
    // Goes on, moves the nodes and makes the calls that came up. The first step shows the beginning.
    void Step(float seconds);

private:
    // Those after `from`, up to `to`.
    void MakeCalls(const ClipData& clip, float from, float to);

    Ref<AnimationClip> clip_;
    Ref<SceneObject> node_;
    std::vector<Ref<SceneObject>> nodes_; // one for each track
    float time_ = 0;
    int starts_ = 0;
};

}

#pragma once
#include "engine/animation/AnimationClip.hpp"

namespace engine {

// Plays one clip on a node: what AnimationPlayer and Animator have in common.
class ClipRun {
public:
    void Start(Ref<AnimationClip> clip, SceneObject& node);
    void Stop() { clip_ = nullptr; }
    // A clip stops when its bundle is gone.
    bool Running() const { return clip_.Exists(); }
    // Advances the clip, moves the nodes and makes the calls that are due. The first step shows the beginning.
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

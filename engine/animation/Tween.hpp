#pragma once
#include "engine/animation/Ease.hpp"
#include "engine/scene/SceneObject.hpp"
#include <array>

namespace engine {

class CanvasGroup;
class Graphic;
class Slider;

namespace detail {
class Motion;
}

// A running change of a value over time.
//
//     MoveTo(ship, harbour, 2);
//     ScaleTo(button, 1.2f, 0.1).SetEase(Ease::InOutQuad).OnDone([this] { holdReady_ = true; });
//     Tween slide = MoveAnchoredTo(banner, {-600, 0}, 20).SetLoops(Tween::Endless);
//
// It starts when it is created, and reads its start value at its first step, later in the frame. It follows scaled
// time, so it pauses while the time scale is 0. If several tweens change the same value, they all run, and the newest
// one writes last. When its target is destroyed, a tween ends silently, without its OnDone callback.
//
// This is a handle: copies refer to the same tween, and one that has ended ignores every call.
class Tween {
public:
    static constexpr int Endless = -1;

    Tween() = default;

    // OutQuad by default.
    Tween SetEase(Ease ease) const;
    // Keeps running while the game is paused.
    Tween SetUnscaled() const;
    // Each further run starts from the start value again.
    Tween SetLoops(int count) const;
    // For KillTweens.
    Tween SetId(std::string id) const;
    // Called after the last loop.
    Tween OnDone(Action action) const;
    // Called once when the tween is gone for whatever reason: done, killed or its target destroyed. Use it to clean up.
    Tween OnEnded(Action action) const;

    // Ends the tween without its OnDone callback and leaves the value where it is.
    void Kill() const;
    // Jumps to the end; the OnDone callback runs within the call.
    void Complete() const;

    // False once it has ended.
    bool Exists() const { return motion_.Exists(); }

    explicit Tween(detail::Motion* motion);

protected:
    friend class Sequence;
    Ref<detail::Motion> motion_;
};

// Runs tweens one after another. The whole sequence ends silently if a target that it still needs is destroyed or
// passed to KillTweens.
//
//     Sequence hit;
//     hit.Append(ScaleTo(text, 1.3f, 0.1)).Wait(0.5).Append(MoveAnchoredTo(text, up, 0.2)).Join(FadeTo(label, 0, 0.2));
//     hit.OnDone([=] { pool->Return(text); });
//
// An empty sequence ends at its first step. To keep a handle, use a variable of type Tween.
class Sequence : public Tween {
public:
    Sequence();
    Sequence& Append(Tween tween);
    // Starts together with the step that was added last.
    Sequence& Join(Tween tween);
    Sequence& Wait(double seconds);
    Sequence& Call(Action action);
};

enum class Coordinate { X, Y, Z };

// Positions in the world.
Tween MoveTo(Ref<SceneObject> target, Vec3 position, double seconds);
Tween MoveTo(Ref<SceneObject> target, Coordinate which, float position, double seconds);
// Relative to the parent.
Tween MoveLocalTo(Ref<SceneObject> target, Vec3 position, double seconds);
Tween MoveLocalTo(Ref<SceneObject> target, Coordinate which, float position, double seconds);
// Of a UI node, from its anchors.
Tween MoveAnchoredTo(Ref<SceneObject> target, Vec2 position, double seconds);
Tween MoveAnchoredTo(Ref<SceneObject> target, Coordinate which, float position, double seconds);
Tween ScaleTo(Ref<SceneObject> target, Vec3 scale, double seconds);
inline Tween ScaleTo(Ref<SceneObject> target, float scale, double seconds) {
    return ScaleTo(target, Vec3(scale), seconds);
}
// The shortest way to a rotation in the world, or relative to the parent.
Tween RotateTo(Ref<SceneObject> target, Vec3 degrees, double seconds);
Tween RotateLocalTo(Ref<SceneObject> target, Vec3 degrees, double seconds);
// Turns through all angles up to these (relative to the parent), so 720 means two full turns.
Tween SpinTo(Ref<SceneObject> target, Vec3 degrees, double seconds);

// For UI nodes. These tweens belong to the component, not to its node.
Tween FadeTo(Ref<CanvasGroup> target, float alpha, double seconds);
Tween FadeTo(Ref<Graphic> target, float alpha, double seconds);
Tween ColorTo(Ref<Graphic> target, Color color, double seconds);
Tween SlideTo(Ref<Slider> target, float value, double seconds);

// Animates any value: `set` gets it at every step, as long as the owner exists.
Tween Animate(Ref<Object> owner, float from, float to, double seconds, std::function<void(float)> set);
// Animates a property of up to four numbers; its start value is read at the first step.
using Numbers = std::array<float, 4>;
Tween Animate(Ref<Object> target, std::function<Numbers()> read, std::function<void(Numbers)> write, Numbers end,
              double seconds);

// Ends tweens by their target, their id or both, without their OnDone callbacks.
void KillTweens(Ref<Object> target, std::string_view id = {});
void KillTweens(std::string_view id);

// UpdateTweens is called each frame. DropAllTweens ends all tweens, for tests and when the program ends.
void UpdateTweens();
void DropAllTweens();

}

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
//     Tween slide = MoveAnchoredTo(banner, {-600, 0}, 20).SetLoops(Tween::Endless).Pause();
//
// It starts when it is made and reads its start value at its first step, later in the frame. It follows scaled time, so
// it stands while the time scale is 0. Several tweens of one value all run; the last one made writes last. When its
// target is destroyed a tween ends silently, without its "done".
//
// This is a handle: copies mean the same tween, and one that has ended ignores every call.
class Tween {
public:
    static constexpr int Endless = -1;

    Tween() = default;

    // OutQuad, unless set.
    Tween SetEase(Ease ease) const;
    // Runs on while the game stands still.
    Tween SetUnscaled() const;
    // Each further run begins at the start value again.
    Tween SetLoops(int count) const;
    // For KillTweens.
    Tween SetId(std::string id) const;
    // Stays after its end, for Play and Restart, until it is killed.
    Tween Keep() const;
    // After the last loop.
    Tween OnDone(Action action) const;
    // Once, when the tween is gone for whatever reason: done, killed or without target. For what must be cleaned up.
    Tween OnEnded(Action action) const;

    Tween Pause() const;
    // Goes on; a kept tween that has ended runs again.
    Tween Play() const;
    // Runs again from the start value.
    Tween Restart() const;

    // Ends without "done" and leaves the value where it is.
    void Kill() const;
    // Goes to the end at once; "done" runs within the call.
    void Complete() const;

    // False once it has ended, unless it is kept.
    bool Exists() const { return motion_.Exists(); }
    // Neither paused nor at its end.
    bool Playing() const;

    explicit Tween(detail::Motion* motion);

protected:
    friend class Sequence;
    Ref<detail::Motion> motion_;
};

// Tweens one after another. It ends silently as a whole when a target that it still needs is gone or is named to
// KillTweens.
//
//     Sequence hit;
//     hit.Append(ScaleTo(text, 1.3f, 0.1)).Wait(0.5).Append(MoveAnchoredTo(text, up, 0.2)).Join(FadeTo(label, 0, 0.2));
//     hit.OnDone([=] { pool->Return(text); });
//
// An empty one ends at its first step. Keep it in a variable of type Tween.
class Sequence : public Tween {
public:
    Sequence();
    Sequence& Append(Tween tween);
    // Starts together with the tween that was appended last.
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
// Through all angles up to these, so 720 ends after two turns (relative to the parent).
Tween SpinTo(Ref<SceneObject> target, Vec3 degrees, double seconds);

// Of UI nodes. These tweens belong to the component, not to its node.
Tween FadeTo(Ref<CanvasGroup> target, float alpha, double seconds);
Tween FadeTo(Ref<Graphic> target, float alpha, double seconds);
Tween ColorTo(Ref<Graphic> target, Color color, double seconds);
Tween SlideTo(Ref<Slider> target, float value, double seconds);

// Any value: `set` gets it at every step, as long as the owner exists.
Tween Animate(Ref<Object> owner, float from, float to, double seconds, std::function<void(float)> set);
// A property of the target, of up to four numbers; its start value is read at the first step.
using Numbers = std::array<float, 4>;
Tween Animate(Ref<Object> target, std::function<Numbers()> read, std::function<void(Numbers)> write, Numbers end,
              double seconds);

// All tweens of a target, or those with this id, without their "done".
void KillTweens(Ref<Object> target, std::string_view id = {});
enum class KillMode { Leave, Complete };
void KillTweens(std::string_view id, KillMode mode = KillMode::Leave);

// The frame's step, and the end of all tweens for a program that ends and for tests.
void UpdateTweens();
void DropAllTweens();

}

#include "engine/animation/Motion.hpp"
#include "engine/time/Nanoseconds.hpp"
#include "engine/ui/CanvasGroup.hpp"
#include "engine/ui/Graphic.hpp"
#include "engine/ui/Slider.hpp"

namespace engine {
namespace {

std::vector<Ref<detail::Motion>>& Motions() {
    static auto& running = *new std::vector<Ref<detail::Motion>>;
    return running;
}

Numbers ToNumbers(Vec3 v) { return {v.x, v.y, v.z}; }
Vec3 ToVec3(const Numbers& n) { return {n[0], n[1], n[2]}; }

struct Property {
    Vec3 (*read)(const Transform&);
    void (*write)(Transform&, Vec3);
};
constexpr Property Position{[](const Transform& node) { return node.Position(); },
                            [](Transform& node, Vec3 to) { node.SetPosition(to); }};
constexpr Property LocalPosition{[](const Transform& node) { return node.LocalPosition(); },
                                 [](Transform& node, Vec3 to) { node.SetLocalPosition(to); }};
constexpr Property AnchoredPosition{[](const Transform& node) { return Vec3(node.Rect().AnchoredPosition()); },
                                    [](Transform& node, Vec3 to) { node.Rect().SetAnchoredPosition(to.XY()); }};
constexpr Property Scale{[](const Transform& node) { return node.LocalScale(); },
                         [](Transform& node, Vec3 to) { node.SetLocalScale(to); }};
constexpr Property Angles{[](const Transform& node) { return node.LocalEuler(); },
                          [](Transform& node, Vec3 to) { node.SetLocalEuler(to); }};

Tween Change(Ref<SceneObject> target, const Property& property, Vec3 end, double seconds) {
    return Animate(
        target, [=] { return ToNumbers(property.read(target->transform)); },
        [=](Numbers now) { property.write(target->transform, ToVec3(now)); }, ToNumbers(end), seconds);
}

// Changes only one of the three numbers, so other tweens can change the others.
Tween Change(Ref<SceneObject> target, const Property& property, Coordinate which, float end, double seconds) {
    float Vec3::*const part = which == Coordinate::X ? &Vec3::x : which == Coordinate::Y ? &Vec3::y : &Vec3::z;
    return Animate(
        target, [=] { return Numbers{property.read(target->transform).*part}; },
        [=](Numbers now) {
            Vec3 value = property.read(target->transform);
            value.*part = now[0];
            property.write(target->transform, value);
        },
        Numbers{end}, seconds);
}

// Both ends are only known at the first step.
Tween Turn(Ref<SceneObject> target, double seconds, std::function<Quat()> read, std::function<void(Quat)> write,
           std::function<Quat()> goal) {
    struct Ends {
        Quat from, to;
    };
    auto ends = std::make_shared<Ends>();
    return Animate(
        target,
        [=] {
            *ends = {read(), goal()};
            return Numbers{};
        },
        [=](Numbers way) { write(glm::slerp(ends->from, ends->to, way[0])); }, Numbers{1}, seconds);
}

}

Tween::Tween(detail::Motion* motion) : motion_(motion) {
    motion->FollowClock();
    Motions().push_back(motion);
}

Tween Tween::SetEase(Ease ease) const {
    if (motion_) motion_->ease = ease;
    return *this;
}
Tween Tween::SetUnscaled() const {
    if (motion_) {
        motion_->unscaled = true;
        motion_->FollowClock();
    }
    return *this;
}
Tween Tween::SetLoops(int count) const {
    if (motion_) motion_->loops = count < 0 ? Endless : std::max(count, 1);
    return *this;
}
Tween Tween::SetId(std::string id) const {
    if (motion_) motion_->id = std::move(id);
    return *this;
}
Tween Tween::OnDone(Action action) const {
    if (motion_) motion_->onDone = std::move(action);
    return *this;
}
Tween Tween::OnEnded(Action action) const {
    if (motion_) motion_->onEnded = std::move(action);
    return *this;
}
void Tween::Kill() const {
    if (motion_) motion_->End();
}
void Tween::Complete() const {
    if (motion_) motion_->Complete();
}

Sequence::Sequence() : Tween(new detail::SequenceMotion) {}

namespace {
detail::SequenceMotion* Steps(const Ref<detail::Motion>& motion) {
    return static_cast<detail::SequenceMotion*>(motion.Get());
}
}

Sequence& Sequence::Append(Tween tween) {
    if (auto* steps = Steps(motion_)) steps->Add(tween.motion_, steps->Length());
    return *this;
}
Sequence& Sequence::Join(Tween tween) {
    if (auto* steps = Steps(motion_)) steps->Add(tween.motion_, steps->LastStart());
    return *this;
}
Sequence& Sequence::Wait(double seconds) {
    if (auto* steps = Steps(motion_)) steps->Wait(Nanoseconds(seconds));
    return *this;
}
Sequence& Sequence::Call(Action action) {
    if (auto* steps = Steps(motion_)) steps->Call(std::move(action));
    return *this;
}

Tween Animate(Ref<Object> target, std::function<Numbers()> read, std::function<void(Numbers)> write, Numbers end,
              double seconds) {
    return Tween(new detail::ValueMotion(target, std::move(read), std::move(write), end, Nanoseconds(seconds)));
}

Tween Animate(Ref<Object> owner, float from, float to, double seconds, std::function<void(float)> set) {
    return Animate(
        owner, [from] { return Numbers{from}; }, [set = std::move(set)](Numbers now) { set(now[0]); }, Numbers{to},
        seconds);
}

Tween MoveTo(Ref<SceneObject> target, Vec3 position, double seconds) {
    return Change(target, Position, position, seconds);
}
Tween MoveTo(Ref<SceneObject> target, Coordinate which, float position, double seconds) {
    return Change(target, Position, which, position, seconds);
}
Tween MoveLocalTo(Ref<SceneObject> target, Vec3 position, double seconds) {
    return Change(target, LocalPosition, position, seconds);
}
Tween MoveLocalTo(Ref<SceneObject> target, Coordinate which, float position, double seconds) {
    return Change(target, LocalPosition, which, position, seconds);
}
Tween MoveAnchoredTo(Ref<SceneObject> target, Vec2 position, double seconds) {
    return Change(target, AnchoredPosition, position, seconds);
}
Tween MoveAnchoredTo(Ref<SceneObject> target, Coordinate which, float position, double seconds) {
    return Change(target, AnchoredPosition, which, position, seconds);
}
Tween ScaleTo(Ref<SceneObject> target, Vec3 scale, double seconds) { return Change(target, Scale, scale, seconds); }
Tween SpinTo(Ref<SceneObject> target, Vec3 degrees, double seconds) { return Change(target, Angles, degrees, seconds); }

Tween RotateTo(Ref<SceneObject> target, Vec3 degrees, double seconds) {
    return Turn(
        target, seconds, [=] { return target->transform.Rotation(); },
        [=](Quat now) { target->transform.SetRotation(now); }, [=] { return FromEuler(degrees); });
}
Tween RotateLocalTo(Ref<SceneObject> target, Vec3 degrees, double seconds) {
    return Turn(
        target, seconds, [=] { return target->transform.LocalRotation(); },
        [=](Quat now) { target->transform.SetLocalRotation(now); }, [=] { return FromEuler(degrees); });
}

Tween FadeTo(Ref<CanvasGroup> target, float alpha, double seconds) {
    return Animate(
        target, [=] { return Numbers{target->Alpha()}; }, [=](Numbers now) { target->SetAlpha(now[0]); },
        Numbers{alpha}, seconds);
}
Tween FadeTo(Ref<Graphic> target, float alpha, double seconds) {
    return Animate(
        target, [=] { return Numbers{target->GetColor().a}; },
        [=](Numbers now) {
            const Color color = target->GetColor();
            target->SetColor({color.r, color.g, color.b, now[0]});
        },
        Numbers{alpha}, seconds);
}
Tween ColorTo(Ref<Graphic> target, Color color, double seconds) {
    return Animate(
        target,
        [=] {
            const Color now = target->GetColor();
            return Numbers{now.r, now.g, now.b, now.a};
        },
        [=](Numbers now) {
            target->SetColor({now[0], now[1], now[2], now[3]});
        },
        Numbers{color.r, color.g, color.b, color.a}, seconds);
}

Tween SlideTo(Ref<Slider> target, float value, double seconds) {
    return Animate(
        target, [=] { return Numbers{target->Value()}; }, [=](Numbers now) { target->SetValue(now[0]); },
        Numbers{value}, seconds);
}

void KillTweens(Ref<Object> target, std::string_view id) {
    for (const Ref<detail::Motion>& motion : std::vector(Motions()))
        if (motion && !motion->inSequence && (id.empty() || motion->id == id) && motion->Moves(target)) motion->End();
}

void KillTweens(std::string_view id) {
    for (const Ref<detail::Motion>& motion : std::vector(Motions()))
        if (motion && !motion->inSequence && motion->id == id) motion->End();
}

void UpdateTweens() {
    auto& running = Motions();
    // Tweens that callbacks start wait for the next frame.
    for (std::size_t i = 0, count = running.size(); i < count; ++i)
        if (Ref<detail::Motion> motion = running[i]; motion && !motion->inSequence) motion->Step();
    std::erase_if(running, [](const Ref<detail::Motion>& motion) { return !motion; });
}

void DropAllTweens() {
    for (const Ref<detail::Motion>& motion : std::exchange(Motions(), {}))
        if (motion) Bury(*motion);
}

}

#include "engine/app/InputScript.hpp"
#include "engine/base/LineReader.hpp"
#include "engine/physics/ColliderPress.hpp"
#include "engine/scene/World.hpp"
#include "engine/time/Clock.hpp"
#include "engine/ui/Canvas.hpp"
#include "engine/ui/EventSystem.hpp"
#include "engine/ui/Graphic.hpp"
#include "engine/ui/Raycaster.hpp"
#include "engine/ui/Selectable.hpp"

namespace engine {
namespace {

constexpr double TapSeconds = 0.06;

double NextNumber(std::string_view& line) { return ToNumber(NextWord(line)); }
Vec2 NextPoint(std::string_view& line) {
    const double x = NextNumber(line), y = NextNumber(line);
    return {static_cast<float>(x), static_cast<float>(y)};
}

// The middle of what the player sees of a node: of its rectangle or its collider.
std::optional<Vec2> Middle(SceneObject& node) {
    if (Ref<Canvas> canvas = node.GetUpwards<Canvas>(); canvas && node.transform.HasRect()) {
        const Vec3 middle = node.transform.ToWorld(node.transform.Rect().Rectangle().Center());
        Ref<Camera> camera = canvas->ViewCamera();
        return (camera ? camera->WorldToScreen(middle) : middle).XY();
    }
    if (Ref<Collider> collider = node.Get<Collider>())
        for (const Ref<Camera>& camera : ActiveCameras())
            if (camera->cullingMask >> node.Layer() & 1) return camera->WorldToScreen(collider->Around().center).XY();
    return std::nullopt;
}

// Whether a tap at this point is one on the node or on something within it.
bool Reaches(const SceneObject& node, Vec2 point) {
    if (const Ref<Selectable> control = node.Get<Selectable>(); control && !control->Interactable()) return false;
    auto isPart = [&](const SceneObject& hit) { return &hit == &node || hit.IsBelow(node); };
    const std::vector<Ref<Graphic>> graphics = RaycastAll(point);
    if (!graphics.empty() && EventSystem::Current() && isPart(graphics.front()->Node())) return true;
    const Ref<Collider> collider = ColliderAt(point);
    return collider && isPart(collider->Node());
}

// Where the node of this name or path can be tapped now; the first of them that can.
std::optional<Vec2> FindTappable(const std::string& name) {
    std::optional<Vec2> found;
    for (SceneObject* root : TheWorld().Roots())
        root->VisitTree(Inactive::Skip, [&](const SceneObject& node) {
            if (!("/" + node.Path()).ends_with("/" + name)) return true;
            const std::optional<Vec2> middle = Middle(const_cast<SceneObject&>(node));
            if (middle && Reaches(node, *middle)) found = middle;
            return !found;
        });
    return found;
}

// One character, or the name of a key.
Key FindKey(std::string_view text) { return text.size() == 1 ? static_cast<Key>(ToLower(text)[0]) : ToEnum<Key>(text); }

}

InputScript::InputScript(const std::string& file, std::string_view text) : file_(file) {
    try {
        ForEachLine(text, [this](std::string_view line) { steps_.push_back({std::string(line), Read(line)}); });
    } catch (const LineError& error) {
        throw Error(file + ":" + std::to_string(error.line) + ": " + error.what());
    }
}

std::function<Routine()> InputScript::Read(std::string_view line) {
    const std::string command = NextWord(line);
    auto target = [&] {
        const std::vector<std::string> words = Split(line, " ");
        const bool isPoint = words.size() == 2 && ParseDouble(words[0]) && ParseDouble(words[1]);
        return isPoint ? Target{{}, NextPoint(line)} : Target{std::string(line), {}};
    };
    if (command == "at") return [this, frame = static_cast<int>(NextNumber(line))] { return WaitForFrame(frame); };
    if (command == "wait" && ParseDouble(line)) return [this, seconds = NextNumber(line)] { return Pause(seconds); };
    if (command == "wait") return [this, node = target()] { return WaitFor(node); };
    if (command == "tap") return [this, node = target()] { return Drag(node, {}, TapSeconds); };
    if (command == "drag") {
        const Vec2 way = NextPoint(line);
        const double seconds = NextNumber(line);
        return [=, this, node = target()] { return Drag(node, way, seconds); };
    }
    if (command == "key") return [this, key = FindKey(line)] { return Press(key); };
    if (command == "type") return [this, text = std::string(line)] { return Type(text); };
    throw Error("\"" + command + "\" is none of at, wait, tap, drag, key, type");
}

Routine InputScript::Play() {
    for (; next_ < steps_.size(); ++next_) co_await steps_[next_].play();
}

Routine InputScript::WaitForFrame(int frame) {
    co_await Until([=] { return Time().FrameCount() >= static_cast<std::uint64_t>(frame); });
}

Routine InputScript::Pause(double seconds) { co_await RealSeconds(seconds); }

Routine InputScript::WaitFor(Target target) {
    co_await Until([=] { return target.node.empty() || FindTappable(target.node); });
}

Routine InputScript::Drag(Target target, Vec2 way, double seconds) {
    co_await WaitFor(target);
    const Vec2 from = target.node.empty() ? target.point : *FindTappable(target.node);
    constexpr int finger = 0;
    TheInput().SendTouch(finger, TouchPhase::Began, from);
    const double start = Time().UnscaledTime();
    for (double passed = 0; passed < seconds; passed = Time().UnscaledTime() - start) {
        TheInput().SendTouch(finger, TouchPhase::Moved, from + way * static_cast<float>(passed / seconds));
        co_await NextFrame();
    }
    TheInput().SendTouch(finger, TouchPhase::Moved, from + way);
    co_await NextFrame();
    TheInput().SendTouch(finger, TouchPhase::Ended, from + way);
    co_await NextFrame();
}

Routine InputScript::Press(Key key) {
    TheInput().SendKey({key, true});
    co_await NextFrame();
    TheInput().SendKey({key, false});
    co_await NextFrame();
}

Routine InputScript::Type(std::string text) {
    TheInput().SendText(text);
    co_await NextFrame();
}

}

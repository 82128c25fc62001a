#include "engine/app/InputScript.hpp"
#include "engine/app/Finger.hpp"
#include "engine/base/LineReader.hpp"
#include "engine/time/Clock.hpp"

namespace engine {
namespace {

double NextNumber(std::string_view& line) { return ToNumber(NextWord(line)); }
Vec2 NextPoint(std::string_view& line) {
    const double x = NextNumber(line), y = NextNumber(line);
    return {static_cast<float>(x), static_cast<float>(y)};
}

// Where to tap the node of this name or path now. If there are several, the first one that can be tapped.
std::optional<Vec2> PlaceOf(const std::string& name) {
    const std::vector<Tappable> found =
        FindTappable([&](const SceneObject& node) { return ("/" + node.Path()).ends_with("/" + name); }, 1);
    return found.empty() ? std::nullopt : std::optional(found.front().point);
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
    if (command == "key") return [key = FindKey(line)] { return PressKey(key); };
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
    co_await Until([=] { return target.node.empty() || PlaceOf(target.node); });
}

Routine InputScript::Drag(Target target, Vec2 way, double seconds) {
    co_await WaitFor(target);
    const Vec2 from = target.node.empty() ? target.point : *PlaceOf(target.node);
    co_await DragFinger(from, way, seconds);
}

Routine InputScript::Type(std::string text) {
    TheInput().SendText(text);
    co_await NextFrame();
}

}

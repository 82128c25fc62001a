#include "engine/app/InputScript.hpp"
#include "engine/base/Text.hpp"
#include "engine/time/Clock.hpp"

namespace engine {
namespace {

constexpr double TapSeconds = 0.06;

// Takes the first word off a line.
std::string NextWord(std::string_view& line) {
    line = Trim(line);
    const std::size_t end = std::min(line.find(' '), line.size());
    const std::string word(line.substr(0, end));
    line = Trim(line.substr(end));
    return word;
}

double NextNumber(std::string_view& line) {
    const std::string word = NextWord(line);
    const std::optional<double> number = ParseDouble(word);
    if (!number) throw Error("\"" + word + "\" should be a number");
    return *number;
}
Vec2 NextPoint(std::string_view& line) {
    const double x = NextNumber(line), y = NextNumber(line);
    return {static_cast<float>(x), static_cast<float>(y)};
}

// One character, or the name of a key.
Key FindKey(std::string_view text) {
    if (text.size() == 1) return static_cast<Key>(ToLower(text)[0]);
    for (const TypeInfo::EnumValue& key : TypeOf<Key>().values)
        if (key.name == text) return static_cast<Key>(key.value);
    throw Error("There is no key \"" + std::string(text) + "\"");
}

}

InputScript::InputScript(const std::string& file, std::string_view text) {
    int number = 0;
    for (const std::string& line : Split(text, "\n")) {
        ++number;
        const std::string_view command = Trim(line);
        if (command.empty() || command.starts_with('#')) continue;
        const std::string place = file + ":" + std::to_string(number) + ": ";
        try {
            steps_.push_back({place + std::string(command), Read(command)});
        } catch (const Error& error) {
            throw Error(place + error.what());
        }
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

std::optional<Vec2> InputScript::FindPoint(const Target& target) {
    if (target.node.empty()) return target.point;
    return std::nullopt;
}

Routine InputScript::Play() {
    for (; next_ < steps_.size(); ++next_) co_await steps_[next_].play();
}

Routine InputScript::WaitForFrame(int frame) {
    co_await Until([=] { return Time().FrameCount() >= static_cast<std::uint64_t>(frame); });
}

Routine InputScript::Pause(double seconds) { co_await RealSeconds(seconds); }

Routine InputScript::WaitFor(Target target) {
    co_await Until([=] { return FindPoint(target).has_value(); });
}

Routine InputScript::Drag(Target target, Vec2 way, double seconds) {
    co_await WaitFor(target);
    const Vec2 from = *FindPoint(target);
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

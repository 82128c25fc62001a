#include "framework/core/CLog.hpp"
#include "engine/base/Log.hpp"
#include "engine/time/Clock.hpp"
#include "engine/time/Date.hpp"
#include "framework/core/GameFrameWorkMono.hpp"

namespace GameFramework {
namespace {

std::string TimePrefix() {
    std::string prefix = LocalNow().Format("[HH:mm:ss:fff-");
    if (GameFrameWorkMono::IsMainThread()) prefix += std::to_string(engine::Time().FrameCount());
    return prefix += ']';
}

}

void CLog::WriteError(const Values& values) { engine::LogError(TimePrefix() + ObjectsToString(values)); }
void CLog::WriteWarning(const Values& values) { engine::LogWarning(TimePrefix() + ObjectsToString(values)); }

void CLog::WriteTagged(LogTAG tag, std::string_view color, const Values& values) {
    std::string line = TimePrefix() + "<color=#";
    line.append(color.empty() ? "F1EB0C" : color) += ">[";
    line += Value(tag).ToText();
    line += color.empty() ? ":] </color>" + ObjectsToString(values) : ":]" + ObjectsToString(values) + "</color>";
    engine::Log(line);
}

void CLog::WriteBare(std::string_view start, const Values& values) {
    engine::Log(std::string(start) + ObjectsToString(values) + "</color>");
}

std::string CLog::ColorText(Color color) {
    char text[7];
    auto channel = [](float value) { return static_cast<unsigned>(std::clamp(value, 0.f, 1.f) * 255); };
    std::snprintf(text, sizeof text, "%02X%02X%02X", channel(color.r), channel(color.g), channel(color.b));
    return text;
}

void CLog::SetIsShowLog(bool on) {
    engine::Log(on ? "开启日志" : "关闭日志");
    showLog_ = on;
}

std::string CLog::ObjectsToString(const Values& values) {
    std::string text;
    for (const Value& value : values) {
        if (&value != &values.front()) text += ", ";
        text += value.ToText();
    }
    return text;
}

}

#pragma once
#include "engine/base/Math.hpp"
#include "framework/core/GameFramework.hpp"
#include "framework/core/LogTAG.hpp"
#include <atomic>

namespace GameFramework {

// The log of the framework and the games. Values of any kind are joined by ", ". Lines carry the time, the frame number
// (on the main thread) and a coloured tag. Can be called from any thread.
//
//     CLog::Log(LogTAG::Login, "logged in", userId);
//     CLog::Error("no such level", id);
//
// Errors are always written. While the log is switched off, everything else is silent and costs next to nothing.
class CLog {
public:
    static constexpr Color Red{1, 0, 0}, Green{0, 1, 0}, Yellow{1, 1, 0};

    template<class... Args>
    static void Error(const Args&... values) {
        WriteError({Value(values)...});
    }
    template<class... Args>
    static void Warning(const Args&... values) {
        if (showLog_) WriteWarning({Value(values)...});
    }
    template<class... Args>
    static void Log(LogTAG tag, const Args&... values) {
        if (Shows(tag)) WriteTagged(tag, {}, {Value(values)...});
    }
    template<class... Args>
    static void Log(const Args&... values) {
        Log(LogTAG::GameTAG1, values...);
    }
    // Colours the text as well as the tag: "D95BA5".
    template<class... Args>
    static void LogByColor(LogTAG tag, std::string_view color, const Args&... values) {
        if (Shows(tag)) WriteTagged(tag, color, {Value(values)...});
    }
    template<class... Args>
    static void LogByColor(LogTAG tag, Color color, const Args&... values) {
        if (Shows(tag)) WriteTagged(tag, ColorText(color), {Value(values)...});
    }
    template<class... Args>
    static void LogByColor(Color color, const Args&... values) {
        LogByColor(LogTAG::GameTAG1, color, values...);
    }

    template<class... Args>
    static void NetLog(const Args&... values) {
        LogByColor(LogTAG::NetWork, "D95BA5", values...);
    }
    template<class... Args>
    static void LogTagReport(const Args&... values) {
        LogByColor(LogTAG::Report, "00FF00", values...);
    }
    template<class... Args>
    static void LangLog(const Args&... values) {
        Log(LogTAG::Lang, values...);
    }
    template<class... Args>
    static void UILog(const Args&... values) {
        Log(LogTAG::UI, values...);
    }
    template<class... Args>
    static void IAPLog(const Args&... values) {
        Log(LogTAG::IAP, values...);
    }
    // Written without the time, whatever tags are active.
    template<class... Args>
    static void LogProcedure(const Args&... values) {
        if (showLog_) WriteBare("<color=#4688BC>[Fsm:]", {Value(values)...});
    }
    template<class... Args>
    static void Sys(const Args&... values) {
        if (showLog_) WriteBare("<color=#FF8000>[SYS:]", {Value(values)...});
    }

    static void SetIsShowLog(bool on);
    static void ActiveLogTag(LogTAG tags) { activeTags_ = tags; }
    static std::string ObjectsToString(const Values& values);

private:
    static bool Shows(LogTAG tag) { return showLog_ && (activeTags_ & tag) == tag; }
    static void WriteError(const Values& values);
    static void WriteWarning(const Values& values);
    static void WriteTagged(LogTAG tag, std::string_view color, const Values& values);
    static void WriteBare(std::string_view start, const Values& values);
    static std::string ColorText(Color color);

    static inline std::atomic<bool> showLog_ = true;
    static inline std::atomic<LogTAG> activeTags_ = LogTAG(0xFFFFFF);
};

}

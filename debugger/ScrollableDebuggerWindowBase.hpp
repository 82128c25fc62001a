#pragma once
#include "debugger/IDebuggerWindow.hpp"
#include "engine/base/Math.hpp"

namespace GameFramework {

// The base of nearly all pages, with content that scrolls.
class ScrollableDebuggerWindowBase : public IDebuggerWindow {
public:
    static constexpr float TitleWidth = 240, ButtonHeight = 44; // large enough for a finger

    void OnDraw() final;
    static void DrawRow(const std::string& title, const std::string& content);
    // "1.50 KB"
    static std::string FormatByteSize(std::int64_t byteCount);

protected:
    virtual void OnDrawScrollableContent() = 0;

private:
    Vec2 m_ScrollPosition;
};

}

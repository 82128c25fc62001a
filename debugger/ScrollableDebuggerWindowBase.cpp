#include "debugger/ScrollableDebuggerWindowBase.hpp"
#include "engine/base/Text.hpp"
#include "engine/ui/Gui.hpp"

namespace GameFramework {

void ScrollableDebuggerWindowBase::OnDraw() {
    m_ScrollPosition = TheGui().BeginScrollView(m_ScrollPosition);
    OnDrawScrollableContent();
    TheGui().EndScrollView();
}

void ScrollableDebuggerWindowBase::DrawRow(const std::string& title, const std::string& content) {
    Gui& gui = TheGui();
    gui.BeginRow({TitleWidth, 0});
    gui.Label(title);
    gui.Label(content);
    gui.EndRow();
}

std::string ScrollableDebuggerWindowBase::FormatByteSize(std::int64_t byteCount) {
    constexpr const char* units[] = {"KB", "MB", "GB", "TB", "PB", "EB"};
    if (byteCount < 1024) return Format("{0} Bytes", byteCount);
    int unit = 0;
    while (unit < 5 && byteCount >> (10 * (unit + 2)) > 0) ++unit;
    float number = static_cast<float>(byteCount) / static_cast<float>(std::int64_t(1) << (10 * (unit + 1)));
    return Format("{0:F2} {1}", number, units[unit]);
}

}

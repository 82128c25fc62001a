#include "debugger/information/InformationRows.hpp"
#include "engine/base/Text.hpp"
#include "engine/ui/Gui.hpp"

namespace GameFramework {

void DrawRows(std::span<const InformationRow> rows) {
    for (const InformationRow& row : rows) ScrollableDebuggerWindowBase::DrawRow(row.title, row.value.ToText());
}

void DrawBox(const char* header, std::initializer_list<InformationRow> rows) {
    TheGui().Label(header);
    TheGui().BeginBox();
    DrawRows(rows);
    TheGui().EndBox();
}

Value Known(int number) { return number == 0 ? Value("") : Value(number); }
std::string ToText(Vec3 v) { return Format("({0:F1}, {1:F1}, {2:F1})", v.x, v.y, v.z); }
std::string ToText(Vec2 v) { return Format("({0:F1}, {1:F1})", v.x, v.y); }

}

#pragma once
#include "debugger/ScrollableDebuggerWindowBase.hpp"
#include "engine/base/Value.hpp"

namespace GameFramework {

// A line of a page of facts. What the device or the engine doesn't know is an empty text.
struct InformationRow {
    const char* title;
    Value value;
};
// A header and a frame with the rows.
void DrawRows(std::span<const InformationRow> rows);
void DrawBox(const char* header, std::initializer_list<InformationRow> rows);

// 0 stands for what is unknown.
Value Known(int number);
// "(1.0, 2.0, 0.0)"
std::string ToText(Vec3 vector);
std::string ToText(Vec2 vector);

}

#pragma once
#include "debugger/ScrollableDebuggerWindowBase.hpp"
#include "engine/base/Value.hpp"

namespace GameFramework {

// A line on an information page. What the device or the engine doesn't know is an empty text.
struct InformationRow {
    const char* title;
    Value value;
};
// DrawBox adds a header and a frame.
void DrawRows(std::span<const InformationRow> rows);
void DrawBox(const char* header, std::initializer_list<InformationRow> rows);

// Empty for 0, which means unknown.
Value Known(int number);
// "(1.0, 2.0, 0.0)"
std::string ToText(Vec3 vector);
std::string ToText(Vec2 vector);

}

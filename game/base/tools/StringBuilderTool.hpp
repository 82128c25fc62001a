#pragma once
#include "engine/base/Text.hpp"

namespace Proj_vekt {

struct StringBuilderTool {
    // "{0}:{1:D2}"
    template<class... Args>
    static std::string Format(std::string_view pattern, const Args&... args) {
        return engine::Format(pattern, args...);
    }
    // Converts numbers and other values to text.
    template<class... Parts>
    static std::string Append(std::string_view first, const Parts&... parts) {
        std::string text(first);
        (text.append(engine::Value(parts).ToText()), ...);
        return text;
    }
    static std::string Append(std::string_view head, bool newLine, const std::vector<std::string>& parts) {
        std::string text(head);
        for (const std::string& part : parts) text.append(part).append(newLine ? "\n" : "");
        return text;
    }
};

}

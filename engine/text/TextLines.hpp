#pragma once
#include "engine/text/TextItems.hpp"
#include <span>

namespace engine {

// The items of a text in lines that are no wider than some width.
struct TextLines {
    struct Line {
        std::uint32_t firstItem, endItem;
        float width; // without the blanks at its end, if the text goes on below
        bool fromRight;
    };
    std::vector<TextItem> items;
    std::vector<Line> lines;
    // A word was torn at a place where it shouldn't be.
    bool torn = false;

    void Set(const TextItems& text, float maximumWidth);
    float Width() const;

private:
    void Break(const TextItems& text, const TextItems::Paragraph& paragraph, float maximumWidth);
    // The line in the making: from the end of the last one on.
    std::uint32_t LineStart() const { return lines.empty() ? 0 : lines.back().endItem; }
    void Add(std::span<const TextItem> word);
    void EndLine(const TextItems::Paragraph& paragraph, bool goesOn);
    float width_ = 0, blanks_ = 0; // of its words, and of the blanks after them
};

}

#pragma once
#include "engine/text/TextItems.hpp"
#include <span>

namespace engine {

// The items of a text, broken into lines that are no wider than some width.
struct TextLines {
    struct Line {
        std::uint32_t firstItem, endItem;
        float width; // without the blanks at its end, if the text continues below
        bool fromRight;
    };
    std::vector<TextItem> items;
    std::vector<Line> lines;
    // Whether a word had to be broken where it shouldn't be.
    bool torn = false;

    void Set(const TextItems& text, float maximumWidth);
    float Width() const;

private:
    void Break(const TextItems& text, const TextItems::Paragraph& paragraph, float maximumWidth);
    // The current line starts where the last one ends.
    std::uint32_t LineStart() const { return lines.empty() ? 0 : lines.back().endItem; }
    void Add(std::span<const TextItem> word);
    void EndLine(const TextItems::Paragraph& paragraph, bool goesOn);
    float width_ = 0, blanks_ = 0; // of the current line's words, and of the blanks after them
};

}

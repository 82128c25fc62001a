#pragma once
#include "engine/text/TextItems.hpp"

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
};

}

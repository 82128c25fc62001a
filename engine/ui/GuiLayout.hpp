#pragma once
#include "engine/render/Screen.hpp"
#include "engine/ui/Gui.hpp"
#include <algorithm>

namespace engine {

// Where the parts of the GUI are: written while measuring, read in the pass that follows. Positions count from the
// upper left corner.
struct Gui::Layout {
    static constexpr std::size_t None = SIZE_MAX, Floating = SIZE_MAX - 1;

    struct Part {
        std::size_t view; // the scroll view, row, box or window around it, or none
        float height, share;
        bool scrolls = false;
        float top = 0;     // within its view
        float content = 0; // the height of a scroll view's own content
    };
    // Where the next parts of a view go in this pass.
    struct View {
        std::size_t part = None;
        Rect window; // nothing is seen or pressed outside
        float left = 0, top = 0, width = 0;
        // For a row: the widths of the parts still to come, the next one last.
        std::vector<float> widths = {};
        float Width() const { return widths.empty() ? width : widths.back(); }
    };
    std::vector<Part> parts;
    std::vector<View> views;
    std::size_t next = 0;

    void Start(float scale) {
        Rect screen{0, 0, static_cast<float>(TheScreen().Width()) / scale,
                    static_cast<float>(TheScreen().Height()) / scale};
        views = {{.window = screen, .width = screen.width}};
        next = 0;
    }
    // Stacks the parts of one view and returns their total height.
    float Stack(std::size_t view, float room) {
        const std::size_t first = view < parts.size() ? view + 1 : 0; // a view's parts come after it
        float fixed = 0, shares = 0, top = 0;
        for (std::size_t i = first; i < parts.size(); ++i)
            if (parts[i].view == view) fixed += parts[i].height, shares += parts[i].share;
        float left = std::max(room - fixed, 0.0f);
        for (std::size_t i = first; i < parts.size(); ++i) {
            if (parts[i].view != view) continue;
            if (shares > 0) parts[i].height += left * parts[i].share / shares;
            parts[i].top = top;
            top += parts[i].height;
            if (parts[i].scrolls) parts[i].content = Stack(i, parts[i].height);
        }
        return top;
    }
};

}

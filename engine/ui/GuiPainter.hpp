#pragma once
#include "engine/ui/Gui.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Text.hpp"

namespace engine {

// Shows the parts of the GUI on a canvas above everything. Parts that look as in the last frame cost nothing.
class GuiPainter {
public:
    // Both rectangles from the upper left corner of the screen, y downwards. Nothing is seen outside the window.
    void Draw(const Rect& window, const Rect& place, const std::string& text, const GuiStyle& style, bool pressed);
    // Hides what was not drawn since the last call.
    void Finish();

private:
    struct Part {
        Ref<SceneObject> window;
        Ref<Image> box;
        Ref<Text> text;
    };
    Part& Next();
    Ref<SceneObject> root_;
    std::vector<Part> parts_;
    std::size_t used_ = 0;
};

}

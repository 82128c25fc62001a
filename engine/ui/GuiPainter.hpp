#pragma once
#include "engine/render/DrawList.hpp"
#include "engine/render/Drawable.hpp"
#include "engine/ui/Gui.hpp"
#include <unordered_map>

namespace engine {

// Draws the parts of the GUI above everything, in two calls: first all boxes, then all letters. A frame that looks like
// the last one costs next to nothing. Rectangles count in pixels from the upper left corner of the screen, y downwards.
class GuiPainter {
public:
    // Nothing is seen outside the window.
    void Draw(const Rect& window, const Rect& place, const std::string& text, const GuiStyle& style, bool pressed);
    // Shows what was drawn since the last call.
    void Finish();
    // Whether something was shown there.
    bool Covers(Vec2 point) const;
    // What a text needs, with its lines broken at this width.
    Vec2 Measure(const std::string& text, const GuiStyle& style, float width) {
        return Lay(text, style, {width, 0}).size;
    }

private:
    // A text in its box; letters count from the lower left corner.
    struct Laid {
        struct Letter {
            Rect area, texels;
            float edge;
            Pixel color;
        };
        std::vector<Letter> letters;
        Vec2 size;
        std::uint64_t number = 0; // of its own
        std::uint64_t used = 0;   // the frame
    };
    struct Key {
        std::string text;
        float size;
        Vec2 box;
        Pixel color;
        bool centered, oneLine;
        friend bool operator==(const Key&, const Key&) = default;
    };
    struct Hash {
        std::size_t operator()(const Key& key) const;
    };
    struct Part {
        Rect window, place;
        Pixel box;
        const Laid* text;
        std::uint64_t number; // of the text: another one may stand where it stood
        float padding;
        friend bool operator==(const Part&, const Part&) = default;
    };
    class Layer;

    const Laid& Lay(const std::string& text, const GuiStyle& style, Vec2 box);
    void ForgetTexts();
    void Build();

    std::unordered_map<Key, Laid, Hash> texts_;
    std::uint64_t frame_ = 0, lastNumber_ = 0;
    std::uint32_t fonts_ = 0, atlas_ = 0;
    std::vector<Part> parts_, shown_;
    Ref<Layer> layer_;
    int height_ = 0; // of the screen
};

}

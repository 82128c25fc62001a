#pragma once
#include "engine/render/DrawList.hpp"
#include "engine/render/Drawable.hpp"
#include "engine/ui/Gui.hpp"
#include <unordered_map>

namespace engine {

// Draws the GUI on top of everything, in two draw calls: first all boxes, then all letters. A frame that looks like the
// last one costs next to nothing. Rectangles are in pixels from the upper left corner of the screen, with y pointing
// down.
class GuiPainter {
public:
    // Everything outside the window is clipped.
    void Draw(const Rect& window, const Rect& place, const std::string& text, const GuiStyle& style, bool pressed);
    // Shows what was drawn since the last call.
    void Finish();
    // Whether something was shown there.
    bool Covers(Vec2 point) const;
    // The size that a text needs when wrapped at this width.
    Vec2 Measure(const std::string& text, const GuiStyle& style, float width) {
        return Lay(text, style, {width, 0}).size;
    }

private:
    // A text laid out in its box; positions count from the lower left corner.
    struct Laid {
        struct Letter {
            Rect area, texels;
            float edge;
            Pixel color;
        };
        std::vector<Letter> letters;
        Vec2 size;
        std::uint64_t number = 0; // unique
        std::uint64_t used = 0;   // the frame of its last use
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
        std::uint64_t number; // of the text, whose address may be reused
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

#pragma once
#include "tools/content/SourceText.hpp"

namespace content {

// One sprite of an atlas as described in its file; content/README.md explains the words.
struct SpriteRecipe {
    std::string name;
    int line = 0;
    std::string kind, drawing; // "icon", "gem-stone"
    std::string palette;       // for the drawing's colours
    int width = 0, height = 0; // 0: the drawing's own size
    std::string outline;       // a style of the theme, or the palette of the button behind the picture
    std::string corner;        // another icon, small in the lower right corner
    int pile = 0;              // a heap of this many
    double round = 0;          // how far the corners are rounded

    // For a model: who owns it, the height of the picture's middle and of all that it shows, how far the camera looks
    // down, how far the model is turned, and a moment of a clip.
    std::string camp = "blue";
    double middle = 8, shown = 20, tilt = 10, turn = 180;
    std::string clip;
    double moment = 0;
};

// A line that ends with "each A B C" stands for one sprite for each of these words, which replace "*".
std::vector<SpriteRecipe> ReadSprites(std::string_view text);

}

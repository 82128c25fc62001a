#pragma once
#include "tools/content/SourceText.hpp"

namespace content {

// One sprite of an atlas as it is written down; content/README.md explains the words.
struct SpriteRecipe {
    std::string name;
    int line = 0;
    std::string kind, drawing; // "icon", "gem-stone"
    std::string palette;       // that the drawing's colours come from
    int width = 0, height = 0; // 0: as the drawing names them
    std::string outline;       // a style of the theme, or the palette of the button that the picture stands on
    std::string corner;        // another icon, small on the lower right corner
    int pile = 0;              // a heap of this many
    double round = 0;          // how far the corners are cut round

    // Of a model: who owns it, the height of the picture's middle and of all that it shows, how far the view looks down,
    // and how the model is turned; a moment of a clip.
    std::string camp = "blue";
    double middle = 8, shown = 20, tilt = 10, turn = 180;
    std::string clip;
    double moment = 0;
};

// A line with "each A B C" at its end stands for one sprite for each of these words, which take the place of "*".
std::vector<SpriteRecipe> ReadSprites(std::string_view text);

}

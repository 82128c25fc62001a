#include "tools/content/pictures/SpriteRecipe.hpp"
#include <algorithm>

namespace content {

namespace {

const Options<SpriteRecipe> spriteOptions{
    {"palette", [](SpriteRecipe& s, Words& w) { s.palette = w.Text("a palette"); }},
    {"size",
     [](SpriteRecipe& s, Words& w) {
         s.width = w.Whole("the width");
         s.height = w.NumberComesNext() ? w.Whole("the height") : s.width;
     }},
    {"outline", [](SpriteRecipe& s, Words& w) { s.outline = w.Text("an outline or a palette"); }},
    {"corner", [](SpriteRecipe& s, Words& w) { s.corner = w.Text("an icon"); }},
    {"pile", [](SpriteRecipe& s, Words& w) { s.pile = w.Whole("a number"); }},
    {"round", [](SpriteRecipe& s, Words& w) { s.round = w.Number("a radius"); }},
    {"pose", [](SpriteRecipe& s, Words& w) { s.clip = w.Text("a clip"), s.moment = w.Number("a moment from 0 to 1"); }},
    {"camp", [](SpriteRecipe& s, Words& w) { s.camp = w.Text("a camp"); }},
    {"view",
     [](SpriteRecipe& s, Words& w) {
         s.middle = w.Number("the height of the middle"), s.shown = w.Number("the height that is shown");
         s.tilt = w.Number("how far the view looks down"), s.turn = w.Number("how the model is turned");
     }},
};

SpriteRecipe ReadSprite(Words& words) {
    SpriteRecipe sprite{words.Text("a name"), words.line, words.Text("part, sign, icon, flag, model or scene"),
                        words.Text("the name of a drawing")};
    ReadOptions(sprite, words, spriteOptions);
    return sprite;
}

}

std::vector<SpriteRecipe> ReadSprites(std::string_view text) {
    std::vector<SpriteRecipe> sprites;
    for (Words& line : SplitLines(text)) {
        const std::vector<std::string>& all = line.All();
        auto each = std::find(all.begin(), all.end(), "each");
        if (each == all.end()) {
            sprites.push_back(ReadSprite(line));
            continue;
        }
        for (auto item = each + 1; item != all.end(); ++item) {
            std::vector<std::string> words(all.begin(), each);
            for (std::string& word : words)
                if (std::size_t star = word.find('*'); star != word.npos) word.replace(star, 1, *item);
            Words expanded(line.line, std::move(words));
            sprites.push_back(ReadSprite(expanded));
        }
    }
    return sprites;
}

}

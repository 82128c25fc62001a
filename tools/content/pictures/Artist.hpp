#pragma once
#include "engine/assets/Sprite.hpp"
#include "tools/content/Importer.hpp"
#include "tools/content/pictures/Painting.hpp"
#include "tools/content/pictures/SpriteRecipe.hpp"
#include "tools/content/pictures/Theme.hpp"

namespace content {

// Draws sprites from our own drawings in content/pictures, the icon sets and the models.
class Artist {
public:
    explicit Artist(Import& import);

    Picture Draw(const SpriteRecipe& sprite);
    // The borders that are not stretched, from the theme.
    engine::SpriteBorder BorderOf(const SpriteRecipe& sprite) const;

private:
    // The content of an SVG, on a square field from 0 to "field".
    struct Drawing {
        std::string body;
        double field = 0;
    };
    struct Line {
        double width = 0, drop = 0;
        engine::Pixel color;
    };

    // The path of one of our own drawings, without its extension.
    std::string FileOf(const std::string& kind, const std::string& name) const;
    // Returns an SVG. If there is a painted picture instead of the drawing, the SVG contains it.
    std::string ReadDrawing(const std::string& file, const std::string& palette = {});
    Drawing FindDrawing(const std::string& kind, const std::string& name);
    Drawing FindInSet(std::string_view package, const std::string& name);
    Line FindLine(const SpriteRecipe& sprite) const;

    Picture DrawPart(const SpriteRecipe& sprite);
    Picture DrawModel(const SpriteRecipe& sprite);
    Picture DrawIcon(const SpriteRecipe& sprite);
    // A drawing with its outline in the middle of a square, turned by this many degrees. It is larger than needed, to
    // be shrunk at the end.
    Picture DrawLarge(const Drawing& drawing, const Line& line, double size, double turn = 0) const;
    Picture DrawPile(const Drawing& drawing, const Line& line, const SpriteRecipe& sprite) const;

    Import& import_;
    const Theme theme_;
    std::map<std::string_view, engine::Json> sets_;
};

}

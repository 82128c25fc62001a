#include "tools/content/pictures/ImportAtlas.hpp"
#include "tools/content/pictures/Artist.hpp"
#include "tools/content/pictures/AtlasPacker.hpp"
#include "tools/content/pictures/Svg.hpp"
#include <algorithm>
#include <set>

namespace content {

namespace {

struct DrawnSprite {
    SpriteRecipe recipe;
    Picture picture;
    engine::SpriteBorder border;
};

// Reports every line that can't be drawn.
std::vector<DrawnSprite> DrawAll(Import& import) {
    Artist artist(import);
    std::vector<DrawnSprite> drawn;
    std::set<std::string> names;
    for (SpriteRecipe& recipe : ReadSprites(import.Read(import.source))) {
        try {
            if (!names.insert(recipe.name).second) throw engine::Error("\"" + recipe.name + "\" stands twice");
            Picture picture = artist.Draw(recipe);
            MultiplyColors(picture);
            engine::SpriteBorder border = artist.BorderOf(recipe);
            drawn.push_back({std::move(recipe), std::move(picture), border});
        } catch (const engine::Error& error) {
            import.Fail(recipe.line, error.what());
        }
    }
    return drawn;
}

engine::AssetWriter WritePicture(const Picture& picture) {
    return engine::WriteTexture(picture.width, picture.height, picture.pixels);
}

}

void ImportAtlas(Import& import) {
    std::vector<DrawnSprite> drawn = DrawAll(import);
    std::vector<Picture> pictures;
    for (DrawnSprite& sprite : drawn) pictures.push_back(std::move(sprite.picture));
    PackedPages packed = PackPictures(pictures);

    auto pageName = [&](std::size_t page) { return import.Name() + "_page" + std::to_string(page); };
    std::vector<engine::SpriteData> sprites;
    std::vector<std::string> names;
    for (std::size_t i = 0; i < drawn.size(); ++i) {
        const PackedPlace& place = packed.places[i];
        engine::SpriteData& sprite = sprites.emplace_back();
        sprite.name = drawn[i].recipe.name;
        sprite.texture = pageName(place.page);
        sprite.rectangle = {static_cast<float>(place.x), static_cast<float>(place.y),
                            static_cast<float>(pictures[i].width), static_cast<float>(pictures[i].height)};
        sprite.border = drawn[i].border;
        names.push_back(sprite.name);
    }
    import.Add("atlas", import.Name(), engine::WriteAtlas(sprites)).inside = std::move(names);
    for (std::size_t page = 0; page < packed.pages.size(); ++page)
        import.Add("texture", pageName(page), WritePicture(packed.pages[page]));
}

void ImportTexture(Import& import) {
    std::vector<DrawnSprite> drawn = DrawAll(import);
    if (drawn.size() == 1)
        import.Add("texture", import.Name(), WritePicture(drawn[0].picture));
    else if (import.problems.empty())
        import.Fail(0, "A texture is one picture");
}

void ImportPng(Import& import) {
    const fs::path recipe = fs::path(import.source).replace_extension(".picture");
    SvgSize size;
    if (import.Exists(recipe))
        for (const SpriteRecipe& replaced : ReadSprites(import.Read(recipe))) size = {replaced.width, replaced.height};
    const std::string svg = PutIntoSvg(import.Read(import.source), size);
    size = MeasureSvg(svg);
    if (std::max(size.width, size.height) > LargestPage)
        return import.Fail(0, "is larger than " + std::to_string(LargestPage) + " pixels");
    Picture picture = DrawSvg(svg, size.width, size.height);
    MultiplyColors(picture);
    import.Add("texture", import.Name(), WritePicture(picture));
}

}

#include "tools/content/pictures/Artist.hpp"
#include "engine/base/Text.hpp"
#include "tools/content/models/ModelFile.hpp"
#include "tools/content/models/ModelPicture.hpp"
#include "tools/content/pictures/Outline.hpp"
#include "tools/content/pictures/Svg.hpp"
#include <algorithm>

namespace content {

using engine::Json;

namespace {

constexpr double CornerIcon = 0.54; // as a part of the whole width

constexpr std::string_view iconSet = "@iconify-json/fluent-emoji-flat/icons.json";
constexpr std::string_view logoFont = "@expo-google-fonts/lilita-one/400Regular/LilitaOne_400Regular.ttf";
constexpr std::string_view flagSet = "@iconify-json/circle-flags/icons.json";

engine::Pixel ParsePixel(const std::string& text) {
    std::optional<engine::Color> color = engine::ParseColor(text);
    if (!color) throw engine::Error("\"" + text + "\" is no colour");
    return engine::ToPixel(*color);
}

}

Artist::Artist(Import& import) : import_(import), theme_(import.Read(import.root / "content/theme.json")) {
    static const std::string font = [&] {
        std::string file = import.PackageFile(logoFont).string();
        AddSvgFont(file);
        return file;
    }();
    import.Uses(font);
}

Picture Artist::Draw(const SpriteRecipe& sprite) {
    bool isPart = sprite.kind == "part" || sprite.kind == "scene", isModel = sprite.kind == "model";
    if (!isPart && sprite.width == 0) throw engine::Error("The size is missing: size 128");
    Picture picture = isPart ? DrawPart(sprite) : isModel ? DrawModel(sprite) : DrawIcon(sprite);
    if (sprite.round > 0) RoundCorners(picture, sprite.round);
    return picture;
}

Picture Artist::DrawIcon(const SpriteRecipe& sprite) {
    Drawing drawing = FindDrawing(sprite.kind, sprite.drawing);
    Line line = FindLine(sprite);
    if (sprite.pile > 0) return Shrink(DrawPile(drawing, line, sprite), Samples);
    Picture picture = DrawLarge(drawing, line, sprite.width);
    if (!sprite.corner.empty()) {
        double inner = sprite.width - 2 * line.width - line.drop;
        Picture corner = DrawLarge(FindDrawing("icon", sprite.corner), line, inner * CornerIcon + sprite.width - inner);
        Paint(picture, corner, picture.width - corner.width, 0);
    }
    return Shrink(picture, Samples);
}

engine::SpriteBorder Artist::BorderOf(const SpriteRecipe& sprite) const {
    const Json& slice = theme_["sprites"][sprite.drawing]["slice"];
    if (sprite.kind != "part" || !slice.IsList()) return {};
    return {slice[0].ToFloat(), slice[3].ToFloat(), slice[2].ToFloat(), slice[1].ToFloat()};
}

std::string Artist::FileOf(const std::string& kind, const std::string& name) const {
    return (import_.root / "content/pictures" / (kind + "s") / name).string();
}

std::string Artist::ReadDrawing(const std::string& file, const std::string& palette) {
    const std::string svg = file + ".svg", png = file + (palette.empty() ? "" : "." + palette) + ".png";
    if (!import_.Exists(png)) {
        if (import_.Exists(file + ".png"))
            import_.Fail(file + ".png", 0, "would look alike in all palettes; each needs its own: NAME.PALETTE.png");
        return import_.Read(svg);
    }
    try {
        return PutIntoSvg(import_.Read(png), import_.Exists(svg) ? MeasureSvg(import_.Read(svg)) : SvgSize());
    } catch (const engine::Error& error) {
        throw engine::Error(fs::path(png).filename().string() + ": " + error.what());
    }
}

Artist::Drawing Artist::FindDrawing(const std::string& kind, const std::string& name) {
    if (kind == "flag") return FindInSet(flagSet, name);
    if (kind != "icon" && kind != "sign")
        throw engine::Error("\"" + kind + "\" is no kind of drawing; allowed: part, sign, icon, flag, model, scene");
    const std::string file = FileOf(kind, name);
    if (kind == "icon" && !import_.Exists(file + ".svg") && !import_.Exists(file + ".png"))
        return FindInSet(iconSet, name);
    std::string svg = ReadDrawing(file);
    SvgSize size = MeasureSvg(svg);
    if (size.width != size.height) throw engine::Error("\"" + name + "\" is not square");
    return {svg.substr(svg.find("<svg")), double(size.width)}; // below what drawing programs write first
}

Artist::Drawing Artist::FindInSet(std::string_view package, const std::string& name) {
    auto set = sets_.find(package);
    if (set == sets_.end()) set = sets_.emplace(package, Json::Parse(import_.Read(import_.PackageFile(package)))).first;
    const Json& icon = set->second["icons"][name];
    if (icon.IsNull()) throw engine::Error("There is no \"" + name + "\" in " + std::string(package));
    return {icon["body"].ToText(), set->second["width"].ToDouble()};
}

Artist::Line Artist::FindLine(const SpriteRecipe& sprite) const {
    if (sprite.outline.empty()) return {};
    bool named = theme_["outlines"].Has(sprite.outline);
    const Json& style = theme_["outlines"][named ? sprite.outline : sprite.kind == "sign" ? "sign" : "button"];
    return {style["width"].ToDouble(), style["drop"].ToDouble(),
            ParsePixel(theme_.Fill(style["color"].ToText(), named ? "" : sprite.outline))};
}

Picture Artist::DrawPart(const SpriteRecipe& sprite) {
    std::string svg = theme_.Fill(ReadDrawing(FileOf(sprite.kind, sprite.drawing), sprite.palette), sprite.palette);
    SvgSize size = sprite.width > 0 ? SvgSize{sprite.width, sprite.height} : MeasureSvg(svg);
    return DrawSvg(svg, size.width, size.height);
}

// "soldier_normal", or "tower_normal/grade2" for one mesh of several.
Picture Artist::DrawModel(const SpriteRecipe& sprite) {
    std::size_t slash = sprite.drawing.find('/');
    std::string file = sprite.drawing.substr(0, slash),
                name = slash == sprite.drawing.npos ? file : sprite.drawing.substr(slash + 1);
    const Json& camp = theme_["camps"][sprite.camp];
    if (!camp.IsObject()) throw engine::Error("The theme has no camp \"" + sprite.camp + "\"");
    auto color = [&](std::string_view key) {
        engine::Pixel pixel = ParsePixel(camp[key].ToText());
        return Vector(pixel.r, pixel.g, pixel.b) / 255.0;
    };
    for (const NamedMesh& mesh : BuildModelFile(import_, import_.root / "content/models" / (file + ".model"))) {
        if (mesh.name != name) continue;
        View view{sprite.middle / 100, sprite.shown / 100, sprite.tilt, sprite.turn};
        CampColors colors{color("main"), color("dark"), color("light"), camp["id"].ToInt()};
        return content::DrawModel(sprite.clip.empty() ? mesh.data : Pose(mesh.data, sprite.clip, sprite.moment), view,
                                  colors, sprite.width, sprite.height);
    }
    throw engine::Error("There is no mesh \"" + name + "\" in " + file + ".model");
}

Picture Artist::DrawLarge(const Drawing& drawing, const Line& line, double size, double turn) const {
    int pixels = static_cast<int>(std::lround(size)) * Samples;
    // The drawing shrinks to make room for the line, and is centred in what the line leaves.
    double inner = (size - 2 * line.width - line.drop) / size, left = (1 - inner) / 2, top = line.width / size;
    std::string svg = engine::Format(
        R"svg(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 1 1"><g transform="rotate({0} 0.5 0.5)">)svg"
        R"svg(<svg x="{1}" y="{2}" width="{3}" height="{3}" viewBox="0 0 {4} {4}">{5}</svg></g></svg>)svg",
        turn, left, top, inner, drawing.field, drawing.body);
    Picture picture = DrawSvg(svg, pixels, pixels);
    if (line.width > 0) AddOutline(picture, {line.width * Samples, line.drop * Samples, line.color});
    return picture;
}

Picture Artist::DrawPile(const Drawing& drawing, const Line& line, const SpriteRecipe& sprite) const {
    const Json& copies = theme_["piles"][std::to_string(sprite.pile)];
    if (!copies.IsList()) throw engine::Error("The theme has no pile of " + std::to_string(sprite.pile));
    // Each copy: x and y of its middle, its size, its turn in radians.
    double left = 0, right = 0, top = 0, bottom = 0;
    for (const Json& copy : copies.Items()) {
        double x = copy[0].ToDouble(), y = copy[1].ToDouble(), half = copy[2].ToDouble() / 2;
        left = std::min(left, x - half), right = std::max(right, x + half);
        top = std::min(top, y - half), bottom = std::max(bottom, y + half);
    }
    double room = 2 * line.width + line.drop;
    double scale = std::min((sprite.width - room) / (right - left), (sprite.height - room) / (bottom - top));
    Picture pile = EmptyPicture(sprite.width * Samples, sprite.height * Samples);
    for (const Json& copy : copies.Items()) {
        Picture picture = DrawLarge(drawing, line, copy[2].ToDouble() * scale + room, glm::degrees(copy[3].ToDouble()));
        double x = sprite.width / 2.0 + (copy[0].ToDouble() - (left + right) / 2) * scale;
        double y = sprite.height / 2.0 - (copy[1].ToDouble() - (top + bottom) / 2) * scale;
        Paint(pile, picture, static_cast<int>(x * Samples) - picture.width / 2,
              static_cast<int>(y * Samples) - picture.height / 2);
    }
    return pile;
}

}

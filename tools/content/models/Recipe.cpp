#include "tools/content/models/Recipe.hpp"
#include <algorithm>

namespace content {

namespace {

Vector ReadVector(Words& words, std::string_view what) {
    double x = words.Number(what), y = words.Number(what), z = words.Number(what);
    return {x, y, z};
}

std::array<double, 2> ReadPair(Words& words, std::string_view what) {
    double first = words.Number(what);
    return {first, words.Number(what)};
}

const Options<Shape> shapeOptions{
    {"at", [](Shape& s, Words& w) { s.at = ReadVector(w, "a place"); }},
    {"turn", [](Shape& s, Words& w) { s.turn = ReadVector(w, "a turn"); }},
    {"sides", [](Shape& s, Words& w) { s.sides = w.Whole("the number of sides"); }},
    {"rings", [](Shape& s, Words& w) { s.rings = w.Whole("the number of rings"); }},
    {"cut", [](Shape& s, Words& w) { s.cut = w.Number("the cut of the edges"); }},
    {"shade", [](Shape& s, Words& w) { s.shade = ReadPair(w, "a brightness"); }},
    {"top", [](Shape& s, Words& w) { s.top = ReadPair(w, "a part of the width"); }},
    {"latitudes", [](Shape& s, Words& w) { s.latitudes = ReadPair(w, "a latitude"); }},
    {"stripes",
     [](Shape& s, Words& w) { s.stripe = w.Text("a colour"), s.stripeSides = w.Whole("a number of sides"); }},
    {"dash", [](Shape& s, Words& w) { s.dash = w.Whole("a number of sides"); }},
    {"copies", [](Shape& s, Words& w) { s.copies = w.Whole("a number of copies"); }},
    {"opacity", [](Shape& s, Words& w) { s.opacity = w.Number("the opacity"); }},
    {"mirrored", [](Shape& s, Words&) { s.mirrored = true; }},
    {"bottom", [](Shape& s, Words&) { s.bottom = true; }},
    {"noshadow", [](Shape& s, Words&) { s.castsShadow = false; }},
    {"camp", [](Shape& s, Words& w) { s.camp = w.Whole("a camp"); }},
};

struct ShapeWord {
    ShapeKind kind;
    std::size_t fewest, most; // numbers before the outline
    bool outlined;
};
const std::map<std::string_view, ShapeWord> shapeWords{
    {"box", {ShapeKind::Box, 3, 3, false}},     {"cylinder", {ShapeKind::Cylinder, 2, 3, false}},
    {"prism", {ShapeKind::Prism, 2, 3, false}}, {"turned", {ShapeKind::Turned, 0, 0, true}},
    {"ball", {ShapeKind::Ball, 3, 3, false}},   {"plate", {ShapeKind::Plate, 1, 1, true}},
    {"face", {ShapeKind::Face, 0, 0, true}},    {"ring", {ShapeKind::Ring, 2, 2, false}},
};

Shape ReadShape(std::string_view name, Words& words) {
    auto word = shapeWords.find(name);
    if (word == shapeWords.end()) words.FailUnknown("shape, mesh or part", name, shapeWords);
    const ShapeWord& known = word->second;
    Shape shape{known.kind, words.line};
    std::vector<double> numbers = words.Numbers();
    std::size_t sizes = known.outlined ? known.fewest : numbers.size();
    std::size_t rest = numbers.size() < sizes ? 1 : numbers.size() - sizes;
    if (sizes < known.fewest || sizes > known.most || (known.outlined && (rest < 4 || rest % 2 == 1)))
        words.Fail("A " + std::string(name) + " has another number of sizes");
    shape.size.assign(numbers.begin(), numbers.begin() + static_cast<std::ptrdiff_t>(sizes));
    for (std::size_t i = sizes; i + 1 < numbers.size(); i += 2) shape.outline.emplace_back(numbers[i], numbers[i + 1]);
    shape.color = words.Text("a colour");
    ReadOptions(shape, words, shapeOptions);
    return shape;
}

const Options<SharedShapes> sharedOptions{
    {"at", [](SharedShapes& s, Words& w) { s.at = ReadVector(w, "a place"); }},
    {"scale", [](SharedShapes& s, Words& w) { s.scale = w.Number("a scale"); }},
};

std::string ReadBeside(const std::string& file, const Words& words, const ReadNeighbour& read) {
    try {
        return read(file);
    } catch (const engine::Error& error) {
        words.Fail(error.what());
    }
}

void AddShared(std::vector<Shape>& shapes, Words& words, const ReadNeighbour& read) {
    SharedShapes shared{words.Text("a file")};
    ReadOptions(shared, words, sharedOptions);
    const std::string text = ReadBeside(shared.file, words, read);
    try {
        for (Words& line : SplitLines(text)) {
            Shape shape = ReadShape(line.Text("a shape"), line);
            shape.line = words.line;
            shape.cut *= shared.scale;
            shape.at = shape.at * shared.scale + shared.at;
            for (double& size : shape.size) size *= shared.scale;
            for (glm::dvec2& point : shape.outline) point *= shared.scale;
            shapes.push_back(std::move(shape));
        }
    } catch (const LineError& error) {
        words.Fail(shared.file + ", line " + std::to_string(error.line) + ": " + error.what());
    }
}

// Makes a shape rounder, for models that are shown large: at least this many sides and rings, and edges that catch the
// light.
void Refine(Shape& shape, int sides, int rings) {
    constexpr double Cut = 0.45;
    if (shape.kind != ShapeKind::Face && shape.kind != ShapeKind::Ring) shape.cut = std::max(shape.cut, Cut);
    if (shape.kind != ShapeKind::Cylinder && shape.kind != ShapeKind::Turned && shape.kind != ShapeKind::Ball) return;
    int before = shape.sides > 0 ? shape.sides : 12;
    // Stripes keep their width.
    int factor = shape.stripe.empty() ? 1 : (sides + before - 1) / before;
    shape.stripeSides *= factor;
    shape.sides = shape.stripe.empty() ? std::max(before, sides) : before * factor;
    shape.rings = std::max(shape.rings, rings);
}

// The parts of an earlier mesh, or of a mesh of another model: the named one or the first.
std::vector<MeshPart> CopyParts(std::vector<MeshRecipe> meshes, Words& words, const ReadNeighbour& read) {
    const std::string name = words.Text("a mesh or a model file");
    auto mesh = std::ranges::find(meshes, name, &MeshRecipe::name);
    if (mesh == meshes.end()) {
        auto readOther = [&](const std::string& file) {
            if (file == name) throw engine::Error("\"" + file + "\" consists of itself");
            return read(file);
        };
        meshes = ReadModel(ReadBeside(name, words, read), readOther).meshes;
        mesh = meshes.begin();
        if (!words.AtEnd() && words.Peek() != "fine")
            mesh = std::ranges::find(meshes, words.Text("a mesh"), &MeshRecipe::name);
    }
    if (mesh == meshes.end()) words.Fail("This file has no such mesh");
    int sides = 0, rings = 0;
    if (words.Take("fine")) sides = words.Whole("the number of sides"), rings = words.Whole("the number of rings");
    for (MeshPart& part : mesh->parts)
        for (Shape& shape : part.shapes) {
            shape.line = words.line;
            if (sides > 0) Refine(shape, sides, rings);
        }
    return std::move(mesh->parts);
}

const Options<MeshPart> partOptions{
    {"of", [](MeshPart& p, Words& w) { p.parent = w.Text("the part that this one hangs on"); }},
    {"at", [](MeshPart& p, Words& w) { p.at = ReadVector(w, "a place"); }},
    {"turn", [](MeshPart& p, Words& w) { p.turn = ReadVector(w, "a turn"); }},
};

// Finds a part that gets more shapes, or adds a new one.
std::size_t ReadPart(std::vector<MeshPart>& parts, Words& words) {
    auto find = [&](const std::string& name) { return std::ranges::find(parts, name, &MeshPart::name); };
    std::string name = words.Text("a name");
    if (auto known = find(name); known != parts.end()) {
        words.End();
        return static_cast<std::size_t>(known - parts.begin());
    }
    MeshPart part{name};
    ReadOptions(part, words, partOptions);
    if (!part.parent.empty() && find(part.parent) == parts.end())
        words.Fail("There is no part \"" + part.parent + "\" above");
    parts.push_back(std::move(part));
    return parts.size() - 1;
}

const Options<MeshRecipe> meshOptions{{"flat", [](MeshRecipe& m, Words&) { m.flat = true; }}};

const Options<ClipRecipe> clipOptions{{"loop", [](ClipRecipe& c, Words&) { c.loop = true; }}};

void ReadKey(ClipRecipe& clip, Words& words) {
    Key key{words.Number("a moment from 0 to 1")};
    if (words.Take("same")) {
        std::size_t number = static_cast<std::size_t>(words.Whole("the number of a key"));
        if (number >= clip.keys.size()) words.Fail("There is no such key above");
        double time = key.time;
        key = clip.keys[number];
        key.time = time;
    }
    while (!words.AtEnd()) {
        std::string name = words.Text("a part");
        if (name == "lift")
            key.lift = words.Number("a height");
        else if (name == "all")
            key.all = ReadVector(words, "a turn");
        else
            key.turns[name] = ReadVector(words, "a turn");
    }
    if (!clip.keys.empty() && key.time <= clip.keys.back().time) words.Fail("Keys stand in the order of their moments");
    clip.keys.push_back(std::move(key));
}

}

ModelColors ReadModelColors(std::string_view text) {
    ModelColors colors;
    for (Words& words : SplitLines(text)) {
        std::string name = words.Text("a name"), code = words.Text("a colour");
        ModelColor color;
        if (code == "owner") {
            color.owner = words.Whole("1, 2 or 3");
        } else {
            if (code.size() != 6 || code.find_first_not_of("0123456789ABCDEF") != code.npos)
                words.Fail("\"" + code + "\" is no colour: write six digits, as in FFC93C");
            for (int i = 0; i < 3; ++i)
                color.rgb[i] = std::stoi(code.substr(static_cast<std::size_t>(i) * 2, 2), nullptr, 16) / 255.0;
        }
        words.End();
        if (!colors.emplace(name, color).second) words.Fail("\"" + name + "\" stands twice");
    }
    return colors;
}

ModelRecipe ReadModel(std::string_view text, const ReadNeighbour& read) {
    ModelRecipe model;
    std::size_t part = 0; // the part that the next shapes belong to
    for (Words& words : SplitLines(text)) {
        std::string name = words.Text("a shape");
        if (name == "clips") {
            model.clips = words.Text("a file");
            words.End();
        } else if (name == "mesh") {
            MeshRecipe mesh{words.Text("a name")};
            if (words.Take("like")) mesh.parts = CopyParts(model.meshes, words, read);
            ReadOptions(mesh, words, meshOptions);
            model.meshes.push_back(std::move(mesh));
            part = 0;
        } else if (model.meshes.empty()) {
            words.Fail("A mesh comes first: mesh NAME");
        } else if (std::vector<MeshPart>& parts = model.meshes.back().parts; name == "part") {
            part = ReadPart(parts, words);
        } else {
            if (parts.empty()) parts.emplace_back();
            if (name == "use")
                AddShared(parts[part].shapes, words, read);
            else
                parts[part].shapes.push_back(ReadShape(name, words));
        }
    }
    return model;
}

std::vector<ClipRecipe> ReadClips(std::string_view text) {
    std::vector<ClipRecipe> clips;
    for (Words& words : SplitLines(text)) {
        if (words.Take("clip")) {
            ClipRecipe clip{words.Text("a name"), words.line, words.Number("the length in seconds")};
            ReadOptions(clip, words, clipOptions);
            clips.push_back(std::move(clip));
        } else if (clips.empty()) {
            words.Fail("A clip comes first: clip NAME SECONDS");
        } else {
            ReadKey(clips.back(), words);
        }
    }
    for (const ClipRecipe& clip : clips)
        if (clip.keys.size() < 2) throw LineError(clip.line, "A clip needs two keys at least");
    return clips;
}

}

#include "tools/content/models/ModelBuilder.hpp"
#include "tools/content/models/Shapes.hpp"
#include <algorithm>
#include <glm/gtc/matrix_transform.hpp>

namespace content {

namespace {

using engine::MeshData;
using Matrix = glm::dmat4;

constexpr double WorldUnits = 0.01;

Matrix Turn(Vector degrees) {
    Matrix turn = glm::rotate(Matrix(1), glm::radians(degrees.y), {0, 1, 0});
    turn = glm::rotate(turn, glm::radians(degrees.x), {1, 0, 0});
    return glm::rotate(turn, glm::radians(degrees.z), {0, 0, 1});
}

Matrix Place(Vector at, Vector turn) { return glm::translate(Matrix(1), at) * Turn(turn); }

class MeshBuilder {
public:
    MeshBuilder(MeshData& data, const ModelColors& colors, const MeshRecipe& mesh)
        : data_(data), colors_(colors), mesh_(mesh) {}

    void Add(const Shape& shape, const Matrix& place, std::size_t part) {
        place_ = place;
        part_ = static_cast<std::uint8_t>(part);
        if (shape.stripe.empty()) return AddColor(shape, shape.color, [](int) { return true; });
        auto striped = [&](int side) { return side / shape.stripeSides % 2 == 1; };
        AddColor(shape, shape.color, [&](int side) { return !striped(side); });
        AddColor(shape, shape.stripe, striped);
    }

private:
    void AddColor(const Shape& shape, const std::string& colorName, const std::function<bool(int)>& keeps) {
        auto color = colors_.find(colorName);
        if (color == colors_.end())
            throw LineError(shape.line, "There is no colour \"" + colorName + "\" in colors.palette");
        Surface surface = BuildShape(shape, keeps);
        auto [low, high] = std::minmax_element(surface.points.begin(), surface.points.end(),
                                               [](auto& a, auto& b) { return a.position.y < b.position.y; });
        double bottom = low->position.y, height = high->position.y - bottom;

        Matrix turn = Turn(shape.turn);
        for (int copy = 0; copy < shape.copies; ++copy)
            for (bool mirror : {false, true}) {
                if (mirror && !shape.mirrored) continue;
                Matrix around = Turn({0, 360.0 * copy / shape.copies, 0});
                if (mirror) around = glm::scale(around, {-1, 1, 1});
                std::uint32_t first = static_cast<std::uint32_t>(data_.vertices.size());
                for (const Surface::Point& point : surface.points) {
                    double share = height > 0 ? (point.position.y - bottom) / height : 1;
                    double brightness = shape.shade[0] + (shape.shade[1] - shape.shade[0]) * share;
                    Vector turned = Vector(turn * glm::dvec4(point.position, 0)) + shape.at;
                    AddVertex(shape, color->second, brightness, Vector(place_ * around * glm::dvec4(turned, 1)),
                              Vector(place_ * around * turn * glm::dvec4(point.normal, 0)));
                }
                for (auto [a, b, c] : surface.triangles) {
                    if (mirror) std::swap(b, c);
                    for (int corner : {a, b, c}) data_.indices.push_back(first + static_cast<std::uint32_t>(corner));
                }
            }
    }

    void AddVertex(const Shape& shape, const ModelColor& color, double brightness, Vector position, Vector normal) {
        glm::vec3 rgb(color.rgb * brightness);
        int tag = color.owner + (shape.camp ? 4 * (*shape.camp + 1) : 0);
        data_.vertices.push_back({glm::vec3(position * WorldUnits),
                                  glm::vec3(normal),
                                  {rgb.r, rgb.g, rgb.b, mesh_.flat ? static_cast<float>(shape.opacity) : 1},
                                  static_cast<std::uint8_t>(tag),
                                  part_,
                                  shape.castsShadow && !shape.camp});
    }

    MeshData& data_;
    const ModelColors& colors_;
    const MeshRecipe& mesh_;
    Matrix place_{1};
    std::uint8_t part_ = 0;
};

// The place of each part, including its parents' turns.
std::vector<Matrix> PlaceParts(const std::vector<MeshPart>& parts, const Matrix& root,
                               const std::map<std::string, Vector>& turns = {}) {
    std::vector<Matrix> places;
    for (const MeshPart& part : parts) {
        auto parent =
            std::find_if(parts.begin(), parts.end(), [&](const MeshPart& p) { return p.name == part.parent; });
        auto turn = turns.find(part.name);
        places.push_back((part.parent.empty() ? root : places[static_cast<std::size_t>(parent - parts.begin())]) *
                         Place(part.at, turn == turns.end() ? part.turn : turn->second));
    }
    return places;
}

// The pose between two keys. A part that one of them does not name is at rest there.
Key Between(const std::vector<MeshPart>& parts, const Key& from, const Key& to, double share) {
    share = share * share * (3 - 2 * share);
    Key key{0, glm::mix(from.lift, to.lift, share), glm::mix(from.all, to.all, share)};
    for (const MeshPart& part : parts) {
        auto turn = [&](const Key& of) {
            auto named = of.turns.find(part.name);
            return named == of.turns.end() ? part.turn : named->second;
        };
        key.turns[part.name] = glm::mix(turn(from), turn(to), share);
    }
    return key;
}

MeshData::Clip BuildClip(const std::vector<MeshPart>& parts, const ClipRecipe& recipe) {
    MeshData::Clip clip{recipe.name, static_cast<float>(recipe.seconds), recipe.loop};
    std::vector<Matrix> rest = PlaceParts(parts, Matrix(1));
    int steps = std::max(2, static_cast<int>(std::lround(recipe.seconds * StepsASecond)));
    for (int step = 0; step < steps; ++step) {
        // The last step of a loop is followed by its first one; other clips end with their last key.
        double time = double(step) / (recipe.loop ? steps : steps - 1);
        std::size_t next = 1;
        while (next + 1 < recipe.keys.size() && recipe.keys[next].time < time) ++next;
        const Key &from = recipe.keys[next - 1], &to = recipe.keys[next];
        Key key = Between(parts, from, to, std::clamp((time - from.time) / (to.time - from.time), 0.0, 1.0));
        std::vector<Matrix> posed = PlaceParts(parts, Place({0, key.lift, 0}, key.all), key.turns);
        for (std::size_t part = 0; part < parts.size(); ++part) {
            Matrix move = posed[part] * glm::inverse(rest[part]);
            move[3] = glm::dvec4(Vector(move[3]) * WorldUnits, 1);
            MeshData::Pose& pose = clip.poses.emplace_back();
            for (int row = 0; row < 3; ++row)
                for (int column = 0; column < 4; ++column)
                    pose.rows[row][column] = static_cast<float>(move[column][row]);
        }
    }
    return clip;
}

}

engine::MeshData BuildMesh(const MeshRecipe& mesh, const ModelColors& colors, const std::vector<ClipRecipe>& clips) {
    MeshData data;
    std::vector<Matrix> places = PlaceParts(mesh.parts, Matrix(1));
    MeshBuilder builder(data, colors, mesh);
    for (std::size_t part = 0; part < mesh.parts.size(); ++part) {
        for (const Shape& shape : mesh.parts[part].shapes) builder.Add(shape, places[part], part);
        if (!mesh.parts[part].name.empty()) data.parts.push_back(mesh.parts[part].name);
    }
    if (!data.parts.empty())
        for (const ClipRecipe& clip : clips) data.clips.push_back(BuildClip(mesh.parts, clip));
    return data;
}

}

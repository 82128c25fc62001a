#pragma once
#include "tools/content/SourceText.hpp"
#include <array>
#include <optional>

// Models as described in their files; content/README.md explains the words. Lengths are in hundredths of a world unit,
// turns in degrees: about z first, then x, then y.
namespace content {

using Vector = glm::dvec3;

enum class ShapeKind { Box, Cylinder, Prism, Turned, Ball, Plate, Face, Ring };

struct Shape {
    ShapeKind kind;
    int line = 0;
    // Box: width, height, depth. Cylinder and prism: lower radius, height, upper radius. Ball: its three radii. Plate:
    // thickness. Ring: inner and outer radius.
    std::vector<double> size;
    std::vector<glm::dvec2> outline; // of plates and faces; for turned shapes radius and height, from bottom to top
    std::string color;

    Vector at{0}, turn{0};
    int sides = 0, rings = 0;                 // 0: the shape's default
    double cut = 0;                           // how far the edges are bevelled
    std::array<double, 2> shade{1, 1};        // factors on the colour at the bottom and at the top
    std::array<double, 2> top{1, 1};          // of a box: width and depth of its top, as parts of those of its bottom
    std::array<double, 2> latitudes{-90, 90}; // the part of a ball that is kept
    std::string stripe;                       // the other colour of a turned shape,
    int stripeSides = 2;                      // which changes after this many sides
    int dash = 0;                             // of a ring: this many sides are drawn, then as many left out
    int copies = 1;                           // round the y axis
    double opacity = 1;                       // of flat meshes
    bool mirrored = false;                    // a second one with x negated
    bool bottom = false;                      // a cylinder has a lower face, too
    bool castsShadow = true;
    std::optional<int> camp; // only seen on models of this camp
};

struct MeshPart {
    std::string name, parent;
    Vector at{0}, turn{0};
    std::vector<Shape> shapes;
};

// Shapes from a file of their own, placed in this model.
struct SharedShapes {
    std::string file;
    Vector at{0};
    double scale = 1;
};

struct MeshRecipe {
    std::string name;
    bool flat = false; // unlit and blended: marks on the ground
    std::vector<MeshPart> parts;
};

struct Key {
    double time = 0; // from 0 to 1, the end of the clip
    double lift = 0;
    Vector all{0};
    std::map<std::string, Vector> turns;
};

struct ClipRecipe {
    std::string name;
    int line = 0;
    double seconds = 1;
    bool loop = false;
    std::vector<Key> keys;
};

// A colour, or one of the owner's: 1 main, 2 dark, 3 light.
struct ModelColor {
    Vector rgb{1};
    int owner = 0;
};
using ModelColors = std::map<std::string, ModelColor, std::less<>>;

ModelColors ReadModelColors(std::string_view text);

struct ModelRecipe {
    std::vector<MeshRecipe> meshes;
    std::string clips; // the file with the clips of its parts
};

// Gives the text of a file next to the model.
using ReadNeighbour = std::function<std::string(const std::string& name)>;

ModelRecipe ReadModel(std::string_view text, const ReadNeighbour& read);
std::vector<ClipRecipe> ReadClips(std::string_view text);

}

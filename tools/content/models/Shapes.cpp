#include "tools/content/models/Shapes.hpp"
#include <algorithm>
#include <numeric>

namespace content {

namespace {

constexpr double FullTurn = 2 * glm::pi<double>();

std::vector<int> Range(int first, int count) {
    std::vector<int> range(static_cast<std::size_t>(count));
    std::iota(range.begin(), range.end(), first);
    return range;
}

std::vector<int> Reversed(std::vector<int> list) {
    std::reverse(list.begin(), list.end());
    return list;
}

// Makes a closed body from two loops of "count" corners each, the lower or nearer one first.
Surface BuildPrism(const std::vector<Vector>& corners, int count, double cut) {
    std::vector<std::vector<int>> faces{Reversed(Range(0, count)), Range(count, count)};
    for (int i = 0; i < count; ++i) {
        int next = (i + 1) % count;
        faces.push_back({i, next, count + next, count + i});
    }
    return BuildSolid(corners, std::move(faces), cut);
}

Surface BuildBox(const Shape& shape) {
    double x = shape.size[0] / 2, height = shape.size[1], z = shape.size[2] / 2;
    double topX = x * shape.top[0], topZ = z * shape.top[1];
    return BuildSolid({{-x, 0, -z},
                       {x, 0, -z},
                       {x, 0, z},
                       {-x, 0, z},
                       {-topX, height, -topZ},
                       {topX, height, -topZ},
                       {topX, height, topZ},
                       {-topX, height, topZ}},
                      {{0, 1, 2, 3}, {7, 6, 5, 4}, {0, 4, 5, 1}, {1, 5, 6, 2}, {2, 6, 7, 3}, {3, 7, 4, 0}}, shape.cut);
}

Surface BuildPlate(const Shape& shape) {
    std::vector<glm::dvec2> outline = shape.outline;
    double area = 0;
    for (std::size_t i = 0; i < outline.size(); ++i) {
        glm::dvec2 a = outline[i], b = outline[(i + 1) % outline.size()];
        area += a.x * b.y - a.y * b.x;
    }
    if (area <= 0) std::reverse(outline.begin(), outline.end());

    int count = static_cast<int>(outline.size());
    double half = shape.kind == ShapeKind::Plate ? shape.size[0] / 2 : 0;
    std::vector<Vector> corners;
    for (double z : {-half, half})
        for (glm::dvec2 point : outline) corners.emplace_back(point, z);
    if (shape.kind == ShapeKind::Face) return BuildSolid(corners, {Range(count, count)}, 0);
    return BuildPrism(corners, count, shape.cut);
}

Surface BuildFlatPrism(const Shape& shape, int sides) {
    double lower = shape.size[0], upper = shape.size.size() > 2 ? shape.size[2] : lower;
    std::vector<Vector> corners;
    for (auto [radius, y] : {std::pair(lower, 0.0), std::pair(upper, shape.size[1])})
        for (int k = 0; k < sides; ++k) {
            double angle = (k + 0.5) / sides * FullTurn;
            corners.emplace_back(radius * std::sin(angle), y, radius * std::cos(angle));
        }
    return BuildPrism(corners, sides, shape.cut);
}

Surface BuildCylinder(const Shape& shape, int sides, const std::function<bool(int)>& keeps) {
    double lower = shape.size[0], height = shape.size[1], upper = shape.size.size() > 2 ? shape.size[2] : lower;
    std::vector<glm::dvec2> outline;
    if (shape.bottom) outline.emplace_back(0, 0);
    outline.emplace_back(lower, 0);
    if (upper > 0) outline.emplace_back(upper, height);
    outline.emplace_back(0, height);
    return BuildTurned(outline, sides, shape.cut, keeps);
}

Surface BuildBall(const Shape& shape) {
    int sides = shape.sides > 0 ? shape.sides : 10;
    int rings = shape.rings > 0 ? shape.rings : std::max(3, (sides + 1) / 2);
    auto [lowest, highest] = shape.latitudes;
    Vector half(shape.size[0], shape.size[1], shape.size[2]);
    Surface surface;
    for (int i = 0; i <= rings; ++i)
        for (int k = 0; k <= sides; ++k) {
            double latitude = glm::radians(lowest + (highest - lowest) * i / rings);
            bool pole = std::abs(std::cos(latitude)) < 1e-6;
            double angle = (k + (pole ? 0.5 : 0)) / sides * FullTurn;
            Vector out(std::cos(latitude) * std::sin(angle), std::sin(latitude), std::cos(latitude) * std::cos(angle));
            surface.points.push_back({out * half, glm::normalize(out / half)});
        }
    bool lowPole = lowest <= -89.9, highPole = highest >= 89.9;
    for (int i = 0; i < rings; ++i)
        for (int k = 0; k < sides; ++k) {
            int low = i * (sides + 1) + k, high = low + sides + 1;
            if (i > 0 || !lowPole)
                surface.triangles.push_back({low, low + 1, i == rings - 1 && highPole ? high : high + 1});
            if (i < rings - 1 || !highPole) surface.triangles.push_back({low, high + 1, high});
        }
    return surface;
}

Surface BuildRing(const Shape& shape) {
    int sides = shape.sides > 0 ? shape.sides : 36;
    Surface surface;
    for (int i = 0; i < sides; ++i) {
        if (shape.dash > 0 && i / shape.dash % 2 == 1) continue;
        int first = static_cast<int>(surface.points.size());
        for (int end : {i, i + 1})
            for (double radius : {shape.size[0], shape.size[1]}) {
                double angle = double(end) / sides * FullTurn;
                surface.points.push_back({{radius * std::sin(angle), 0, radius * std::cos(angle)}, {0, 1, 0}});
            }
        surface.triangles.push_back({first, first + 1, first + 3});
        if (shape.size[0] > 0) surface.triangles.push_back({first, first + 3, first + 2});
    }
    return surface;
}

}

Surface BuildShape(const Shape& shape, const std::function<bool(int)>& keeps) {
    int sides = shape.sides > 0 ? shape.sides : 12;
    switch (shape.kind) {
    case ShapeKind::Box: return BuildBox(shape);
    case ShapeKind::Cylinder: return BuildCylinder(shape, sides, keeps);
    case ShapeKind::Prism: return BuildFlatPrism(shape, sides);
    case ShapeKind::Turned: return BuildTurned(shape.outline, sides, shape.cut, keeps);
    case ShapeKind::Ball: return BuildBall(shape);
    case ShapeKind::Plate:
    case ShapeKind::Face: return BuildPlate(shape);
    case ShapeKind::Ring: return BuildRing(shape);
    }
    return {};
}

}

#include "tools/content/models/Solid.hpp"
#include <algorithm>
#include <numeric>

namespace content {

namespace {

Vector Normalized(Vector v) {
    double length = glm::length(v);
    return length > 0 ? v / length : v;
}

bool Same(Vector a, Vector b) { return glm::length(a - b) < 1e-7; }

using Triangle = std::array<int, 3>;

// Clips one ear after the other. The loop lies in a plane with this normal.
std::vector<Triangle> Triangulate(const std::vector<Vector>& loop, Vector normal) {
    std::vector<int> rest(loop.size());
    std::iota(rest.begin(), rest.end(), 0);
    std::vector<Triangle> triangles;
    auto side = [&](Vector a, Vector b, Vector c) { return glm::dot(glm::cross(b - a, c - a), normal); };
    auto isEar = [&](int a, int b, int c) {
        if (glm::dot(glm::cross(loop[b] - loop[a], loop[c] - loop[b]), normal) < 1e-12) return false;
        return std::none_of(rest.begin(), rest.end(), [&](int k) {
            return k != a && k != b && k != c && side(loop[a], loop[b], loop[k]) > -1e-12 &&
                   side(loop[b], loop[c], loop[k]) > -1e-12 && side(loop[c], loop[a], loop[k]) > -1e-12;
        });
    };
    while (rest.size() > 3) {
        std::size_t count = rest.size(), at = 0;
        while (at < count && !isEar(rest[(at + count - 1) % count], rest[at], rest[(at + 1) % count])) ++at;
        if (at == count) break;
        triangles.push_back({rest[(at + count - 1) % count], rest[at], rest[(at + 1) % count]});
        rest.erase(rest.begin() + static_cast<std::ptrdiff_t>(at));
    }
    for (std::size_t i = 1; i + 1 < rest.size(); ++i) triangles.push_back({rest[0], rest[i], rest[i + 1]});
    return triangles;
}

// One of the faces around a corner.
struct FaceAtCorner {
    int point;         // of the surface
    int before, after; // the neighbour corners in the face
};

class SolidBuilder {
public:
    SolidBuilder(const std::vector<Vector>& corners, double cut) : corners_(corners), cut_(cut) {}

    void AddFace(const std::vector<int>& face) {
        Vector normal(0);
        for (std::size_t k = 0; k < face.size(); ++k)
            normal += glm::cross(Corner(face, k) - corners_[face[0]], Corner(face, k + 1) - corners_[face[0]]);
        normal = Normalized(normal);

        int first = static_cast<int>(surface_.points.size());
        std::vector<Vector> loop;
        for (std::size_t k = 0; k < face.size(); ++k) {
            loop.push_back(Inset(face, k, normal));
            int point = static_cast<int>(surface_.points.size());
            surface_.points.push_back({loop.back(), normal});
            int before = face[(k + face.size() - 1) % face.size()], after = face[(k + 1) % face.size()];
            edges_.push_back({face[k], after, point, first + static_cast<int>((k + 1) % face.size())});
            std::vector<FaceAtCorner>& around = Around(face[k]);
            around.push_back({point, before, after});
        }
        for (auto [a, b, c] : Triangulate(loop, normal))
            surface_.triangles.push_back({first + a, first + b, first + c});
    }

    Surface Finish() {
        if (cut_ > 0) {
            for (const Edge& edge : edges_)
                if (edge.from < edge.to) CloseEdge(edge);
            for (const auto& [corner, faces] : around_) CloseCorner(faces);
        }
        return std::move(surface_);
    }

private:
    struct Edge {
        int from, to;           // corners
        int fromPoint, toPoint; // of the surface
    };

    const Vector& Corner(const std::vector<int>& face, std::size_t k) const { return corners_[face[k % face.size()]]; }

    std::vector<FaceAtCorner>& Around(int corner) {
        for (auto& [known, faces] : around_)
            if (known == corner) return faces;
        return around_.emplace_back(corner, std::vector<FaceAtCorner>()).second;
    }

    // The corner of the shrunk face.
    Vector Inset(const std::vector<int>& face, std::size_t k, Vector normal) const {
        Vector corner = Corner(face, k);
        if (cut_ <= 0) return corner;
        Vector in = Normalized(glm::cross(normal, corner - Corner(face, k + face.size() - 1)));
        Vector out = Normalized(glm::cross(normal, Corner(face, k + 1) - corner));
        return corner + (in + out) * (cut_ / std::max(0.25, 1 + glm::dot(in, out)));
    }

    void CloseEdge(const Edge& edge) {
        auto other = std::find_if(edges_.begin(), edges_.end(),
                                  [&](const Edge& e) { return e.from == edge.to && e.to == edge.from; });
        if (other == edges_.end()) return;
        surface_.triangles.push_back({edge.fromPoint, other->toPoint, other->fromPoint});
        surface_.triangles.push_back({edge.fromPoint, other->fromPoint, edge.toPoint});
    }

    void CloseCorner(const std::vector<FaceAtCorner>& faces) {
        // In order round the corner: the next face shares the edge that comes before the corner in this one.
        std::vector<FaceAtCorner> order{faces[0]};
        while (order.size() < faces.size()) {
            auto next = std::find_if(faces.begin(), faces.end(), [&](const FaceAtCorner& face) {
                return face.after == order.back().before &&
                       std::none_of(order.begin(), order.end(),
                                    [&](const FaceAtCorner& known) { return known.point == face.point; });
            });
            if (next == faces.end()) break;
            order.push_back(*next);
        }
        for (std::size_t k = 1; k + 1 < order.size(); ++k) {
            Triangle t{order[0].point, order[k].point, order[k + 1].point};
            const Surface::Point &a = surface_.points[t[0]], &b = surface_.points[t[1]], &c = surface_.points[t[2]];
            Vector facing = glm::cross(b.position - a.position, c.position - a.position);
            if (glm::dot(facing, a.normal + b.normal + c.normal) < 0) std::swap(t[1], t[2]);
            surface_.triangles.push_back(t);
        }
    }

    const std::vector<Vector>& corners_;
    const double cut_;
    Surface surface_;
    std::vector<Edge> edges_;
    std::vector<std::pair<int, std::vector<FaceAtCorner>>> around_;
};

}

Surface BuildSolid(const std::vector<Vector>& corners, std::vector<std::vector<int>> faces, double cut) {
    // Merges equal corners, so that a top that narrows to a point is one corner.
    std::vector<int> first(corners.size());
    for (std::size_t i = 0; i < corners.size(); ++i)
        first[i] = static_cast<int>(
            std::find_if(corners.begin(), corners.end(), [&](Vector c) { return Same(c, corners[i]); }) -
            corners.begin());
    SolidBuilder builder(corners, cut);
    for (std::vector<int>& face : faces) {
        std::vector<int> loop;
        for (std::size_t k = 0; k < face.size(); ++k)
            if (int corner = first[face[k]]; corner != first[face[(k + 1) % face.size()]]) loop.push_back(corner);
        if (loop.size() > 2) builder.AddFace(loop);
    }
    return builder.Finish();
}

Surface BuildTurned(const std::vector<glm::dvec2>& outline, int sides, double cut,
                    const std::function<bool(int)>& keeps) {
    struct Segment {
        glm::dvec2 normal, along;
        double length;
    };
    std::vector<Segment> segments;
    for (std::size_t i = 0; i + 1 < outline.size(); ++i) {
        glm::dvec2 way = outline[i + 1] - outline[i];
        double length = glm::length(way);
        if (length == 0) length = 1;
        segments.push_back({glm::dvec2(way.y, -way.x) / length, way / length, length});
    }

    // Each segment has a row of points at both ends. A row is joined to the one before it where the surface continues.
    struct Row {
        glm::dvec2 at, normal;
        bool joined;
    };
    std::vector<Row> rows;
    for (std::size_t i = 0; i < segments.size(); ++i) {
        const Segment &here = segments[i], *below = i > 0 ? &segments[i - 1] : nullptr,
                      *above = i + 1 < segments.size() ? &segments[i + 1] : nullptr;
        auto smooth = [&](const Segment* other) { return other && glm::dot(other->normal, here.normal) > 0.64; };
        auto normal = [&](const Segment* other) {
            return smooth(other) ? glm::normalize(other->normal + here.normal) : here.normal;
        };
        auto cutAt = [&](const Segment* other) {
            return cut > 0 && other && !smooth(other) ? std::min(cut, here.length * 0.45) : 0;
        };
        rows.push_back({outline[i] + here.along * cutAt(below), normal(below), below && cut > 0 && !smooth(below)});
        rows.push_back({outline[i + 1] - here.along * cutAt(above), normal(above), true});
    }

    Surface surface;
    for (const Row& row : rows)
        for (int k = 0; k <= sides; ++k) {
            bool pole = row.at.x < 1e-6;
            double angle = (k + (pole ? 0.5 : 0)) / sides * 2 * glm::pi<double>();
            auto turned = [&](glm::dvec2 v) { return Vector(v.x * std::sin(angle), v.y, v.x * std::cos(angle)); };
            surface.points.push_back({turned(row.at), Normalized(turned(row.normal))});
        }
    for (std::size_t i = 1; i < rows.size(); ++i) {
        const Row &low = rows[i - 1], &high = rows[i];
        if (!high.joined || (std::abs(low.at.x - high.at.x) < 1e-9 && std::abs(low.at.y - high.at.y) < 1e-9)) continue;
        for (int k = 0; k < sides; ++k) {
            if (!keeps(k)) continue;
            int lowLeft = static_cast<int>(i - 1) * (sides + 1) + k, highLeft = lowLeft + sides + 1;
            if (low.at.x > 1e-6)
                surface.triangles.push_back({lowLeft, lowLeft + 1, high.at.x > 1e-6 ? highLeft + 1 : highLeft});
            if (high.at.x > 1e-6) surface.triangles.push_back({lowLeft, highLeft + 1, highLeft});
        }
    }
    return surface;
}

}

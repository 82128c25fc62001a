#include "tools/content/models/ModelPicture.hpp"
#include <algorithm>

namespace content {

namespace {

using engine::MeshData;

double Smooth(double from, double to, double value) {
    double share = std::clamp((value - from) / (to - from), 0.0, 1.0);
    return share * share * (3 - 2 * share);
}

Vector Light(Vector normal, double height) {
    double sun = std::max(glm::dot(normal, Vector(-0.499, 0.759, -0.419)) * 0.8 + 0.2, 0.0);
    Vector light = glm::mix(Vector(0.66, 0.57, 0.58), Vector(0.72, 0.74, 0.79), normal.y * 0.5 + 0.5) +
                   Vector(0.46, 0.43, 0.36) * sun;
    return light * glm::mix(0.80, 1.0, Smooth(0, 0.10, height));
}

double Gloss(Vector normal) { return Smooth(0.90, 1, glm::dot(normal, Vector(-0.260, 0.771, -0.581))) * 0.10; }

Vector ColorOf(const MeshData::Vertex& vertex, const CampColors& camp) {
    Vector color(vertex.color.r, vertex.color.g, vertex.color.b);
    switch (vertex.tag & 3) {
    case 1: return color * camp.main;
    case 2: return color * camp.dark;
    case 3: return color * camp.light;
    default: return color;
    }
}

bool IsSeen(const MeshData::Vertex& vertex, const CampColors& camp) {
    int only = vertex.tag >> 2;
    return only == 0 || only - 1 == std::min(camp.id, 5);
}

}

MeshData Pose(const MeshData& mesh, const std::string& name, double moment) {
    auto clip = std::ranges::find(mesh.clips, name, &MeshData::Clip::name);
    if (clip == mesh.clips.end()) throw engine::Error("The model has no clip \"" + name + "\"");
    std::size_t steps = clip->poses.size() / mesh.parts.size();
    std::size_t step = static_cast<std::size_t>(std::clamp(moment, 0.0, 1.0) * double(steps - 1));
    MeshData posed = mesh;
    for (MeshData::Vertex& vertex : posed.vertices) {
        const auto& rows = clip->poses[step * mesh.parts.size() + vertex.part].rows;
        auto move = [&](engine::Vec3 v, float w) {
            auto along = [&](int row) {
                return rows[row][0] * v.x + rows[row][1] * v.y + rows[row][2] * v.z + rows[row][3] * w;
            };
            return engine::Vec3(along(0), along(1), along(2));
        };
        vertex.position = move(vertex.position, 1);
        vertex.normal = move(vertex.normal, 0);
    }
    return posed;
}

Picture DrawModel(const MeshData& mesh, const View& view, const CampColors& camp, int width, int height) {
    const double tilt = glm::radians(view.tilt), turn = glm::radians(view.turn);
    const Vector forward(0, -std::sin(tilt), std::cos(tilt)), up(0, std::cos(tilt), std::sin(tilt));
    auto turned = [cos = std::cos(turn), sin = std::sin(turn)](engine::Vec3 v) {
        return Vector(v.x * cos + v.z * sin, v.y, v.z * cos - v.x * sin);
    };

    Picture picture = EmptyPicture(width * Samples, height * Samples);
    std::vector<double> depths(picture.pixels.size(), 1e9);
    const double scale = picture.height / view.shown;
    auto project = [&](const MeshData::Vertex& vertex) {
        Vector from = turned(vertex.position) - Vector(0, view.middle, 0);
        return Vector(picture.width / 2.0 + from.x * scale, picture.height / 2.0 + glm::dot(from, up) * scale,
                      glm::dot(from, forward));
    };
    for (std::size_t i = 0; i + 2 < mesh.indices.size(); i += 3) {
        const MeshData::Vertex* corners[3];
        Vector at[3], normals[3], colors[3];
        for (std::size_t k = 0; k < 3; ++k) {
            corners[k] = &mesh.vertices[mesh.indices[i + k]];
            at[k] = project(*corners[k]);
            normals[k] = turned(corners[k]->normal);
            colors[k] = ColorOf(*corners[k], camp);
        }
        double area = (at[1].x - at[0].x) * (at[2].y - at[0].y) - (at[2].x - at[0].x) * (at[1].y - at[0].y);
        if (area >= 0 || !IsSeen(*corners[0], camp)) continue; // seen from behind, or a sign of another camp
        auto [left, rightEnd] = std::minmax({at[0].x, at[1].x, at[2].x});
        auto [bottom, top] = std::minmax({at[0].y, at[1].y, at[2].y});
        for (int y = std::max(0, int(bottom)); y <= std::min(picture.height - 1, int(top)); ++y)
            for (int x = std::max(0, int(left)); x <= std::min(picture.width - 1, int(rightEnd)); ++x) {
                double px = x + 0.5, py = y + 0.5, share[3];
                for (int k = 0; k < 3; ++k) {
                    const Vector &a = at[(k + 1) % 3], &b = at[(k + 2) % 3];
                    share[k] = ((b.x - a.x) * (py - a.y) - (px - a.x) * (b.y - a.y)) / area;
                }
                if (std::min({share[0], share[1], share[2]}) < 0) continue;
                double depth = 0, groundHeight = 0;
                Vector normal(0), color(0);
                for (int k = 0; k < 3; ++k) {
                    depth += at[k].z * share[k];
                    groundHeight += corners[k]->position.y * share[k];
                    normal += normals[k] * share[k];
                    color += colors[k] * share[k];
                }
                double& nearest = depths[std::size_t(y) * std::size_t(picture.width) + std::size_t(x)];
                if (depth >= nearest) continue;
                nearest = depth;
                normal = glm::normalize(normal);
                Vector lit = color * Light(normal, groundHeight) + Gloss(normal);
                picture.At(x, y) = engine::ToPixel({float(lit.r), float(lit.g), float(lit.b), 1});
            }
    }
    return Shrink(picture, Samples);
}

}

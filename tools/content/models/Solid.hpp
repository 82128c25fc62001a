#pragma once
#include "tools/content/models/Recipe.hpp"

namespace content {

// A surface: points with their normals, and three indices for each triangle.
struct Surface {
    struct Point {
        Vector position, normal;
    };
    std::vector<Point> points;
    std::vector<std::array<int, 3>> triangles;
};

// A body of flat faces, each a loop of corners a, b, c... with cross(b - a, c - a) pointing outwards. Every edge is
// bevelled by "cut": each face shrinks within its plane, and strips close the gaps. The strips keep the normals of the
// big faces, so the edges look round.
Surface BuildSolid(const std::vector<Vector>& corners, std::vector<std::vector<int>> faces, double cut);

// An outline of radius and height, from bottom to top, turned about the y axis. Where it bends by less than 50 degrees
// the surface is smooth; a sharper bend is an edge, bevelled by "cut". "keeps" picks the sides that are drawn.
Surface BuildTurned(const std::vector<glm::dvec2>& outline, int sides, double cut,
                    const std::function<bool(int)>& keeps);

}

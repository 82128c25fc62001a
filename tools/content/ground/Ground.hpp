#pragma once
#include "engine/assets/Mesh.hpp"
#include "tools/content/Importer.hpp"

// The ground of a scene: flat colours, drawn from the bottom up in the order of the lines:
//
//     sea 86DBE2 62C6DC                           # round the island, and far from it
//     shore -100 20  -45 4  15 10  72 4 ...       # a smooth closed curve through these points
//     band B4ECE8 out 16 height -14 opacity 0.55  # what the curve holds, moved outwards
//     cliff D9B385 B98E68 from 0 to -14           # the wall along the curve, above and below
//     patch D2EB93 at -50 120 size 50 35          # an uneven spot; "soft" fades to its rim
//     blades 90 D2EB93 B6D86F                     # this many tiny blades of grass all over the island
//     wave FFFFFF at -70 -42 opacity 0.7
//
// Lengths are in hundredths of a world unit, x to the right and z away from the player.
namespace content {

// Throws engine::LineError.
engine::MeshData BuildGround(std::string_view text);

void ImportGround(Import& import);

}

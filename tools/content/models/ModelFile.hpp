#pragma once
#include "tools/content/Importer.hpp"
#include "tools/content/models/ModelBuilder.hpp"

namespace content {

struct NamedMesh {
    std::string name;
    engine::MeshData data;
};

// All meshes of a model file, with the colours, clips and shared shapes that lie next to it. What is wrong in the file is
// reported to the import. A .glb of its name takes its place.
std::vector<NamedMesh> BuildModelFile(Import& import, const fs::path& file);

void ImportModel(Import& import);

}

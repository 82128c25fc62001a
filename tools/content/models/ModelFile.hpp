#pragma once
#include "tools/content/Importer.hpp"
#include "tools/content/models/ModelBuilder.hpp"

namespace content {

struct NamedMesh {
    std::string name;
    engine::MeshData data;
};

// All meshes of a model file, with the colours, clips and shared shapes from the files next to it. Problems are
// reported to the import. A .glb with the same name replaces the model file.
std::vector<NamedMesh> BuildModelFile(Import& import, const fs::path& file);

void ImportModel(Import& import);

}

#include "tools/content/models/ModelFile.hpp"
#include "tools/content/models/Gltf.hpp"
#include <algorithm>

namespace content {

std::vector<NamedMesh> BuildModelFile(Import& import, const fs::path& file) {
    const fs::path recipe = fs::path(file).replace_extension(".model"),
                   other = fs::path(file).replace_extension(".glb");
    auto read = [&](const std::string& name) { return import.Read(file.parent_path() / name); };
    fs::path current = recipe;
    std::vector<NamedMesh> meshes;
    try {
        ModelRecipe model;
        if (!import.Exists(other) || import.Exists(recipe)) model = ReadModel(import.Read(recipe), read);
        std::vector<ClipRecipe> clips;
        if (!model.clips.empty()) {
            current = file.parent_path() / model.clips;
            clips = ReadClips(import.Read(current));
        }
        if (import.Exists(other)) {
            meshes = ReadGltf(import.Read(other), clips);
            if (meshes.size() == 1) meshes[0].name = other.stem().string();
            for (const MeshRecipe& mesh : model.meshes)
                if (!std::ranges::count(meshes, mesh.name, &NamedMesh::name))
                    throw engine::Error("has no object \"" + mesh.name + "\" at the top of its scene");
            return meshes;
        }
        current = file.parent_path() / "colors.palette";
        ModelColors colors = ReadModelColors(import.Read(current));
        current = recipe;
        for (const MeshRecipe& mesh : model.meshes) meshes.push_back({mesh.name, BuildMesh(mesh, colors, clips)});
    } catch (const LineError& error) {
        import.Fail(current, error.line, error.what());
    }
    return meshes;
}

void ImportModel(Import& import) {
    for (const NamedMesh& mesh : BuildModelFile(import, import.source))
        import.Add("mesh", mesh.name, engine::WriteMesh(mesh.data));
}

}

#include "tools/content/models/ModelFile.hpp"

namespace content {

std::vector<NamedMesh> BuildModelFile(Import& import, const fs::path& file) {
    auto read = [&](const std::string& name) { return import.Read(file.parent_path() / name); };
    fs::path current = file;
    std::vector<NamedMesh> meshes;
    try {
        ModelRecipe model = ReadModel(import.Read(file), read);
        current = file.parent_path() / "colors.palette";
        ModelColors colors = ReadModelColors(import.Read(current));
        std::vector<ClipRecipe> clips;
        if (!model.clips.empty()) {
            current = file.parent_path() / model.clips;
            clips = ReadClips(import.Read(current));
        }
        current = file;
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

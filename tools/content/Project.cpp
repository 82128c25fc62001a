#include "tools/content/Project.hpp"
#include "engine/base/Text.hpp"
#include <algorithm>

namespace content {

constexpr std::string_view BundleExtension = ".vessa3d";

namespace {

// A painted, modelled or recorded file replaces the recipe that lies next to it.
bool IsReplaced(const fs::path& recipe, const Importer& importer) {
    return !importer.replacedBy.empty() &&
           std::ranges::any_of(engine::Split(importer.replacedBy, " "), [&](const std::string& extension) {
               return fs::exists(fs::path(recipe).replace_extension(extension));
           });
}

}

std::vector<Source> FindSources(const fs::path& root, const Project& project, std::vector<Problem>& problems) {
    std::vector<Source> sources;
    for (const Folder& folder : project.folders) {
        fs::path base = (root / "content" / folder.from).lexically_normal();
        if (!fs::is_directory(base)) {
            problems.push_back({root / "content/project.json", 0, "there is no folder content/" + folder.from});
            continue;
        }
        for (const fs::directory_entry& entry : fs::recursive_directory_iterator(base)) {
            // Files without an importer are raw material that others read, or notes.
            auto importer = std::ranges::find(Importers(), entry.path().extension().string(), &Importer::extension);
            if (!entry.is_regular_file() || importer == Importers().end()) continue;
            if (IsReplaced(entry.path(), *importer)) continue;

            Source source{entry.path(), &*importer, folder.game, folder.ifUsed, "", ""};
            fs::path path = entry.path().lexically_relative(base);
            if (folder.builtIn) {
                source.bundle = source.game = BuiltInBundle;
                source.prefix = path.parent_path().empty() ? "" : path.parent_path().generic_string() + "/";
            } else if (!folder.bundle.empty()) {
                source.bundle = engine::ToLower(folder.bundle) + std::string(BundleExtension);
            } else {
                if (!importer->builtExtension.empty()) path.replace_extension(importer->builtExtension);
                source.bundle = engine::ToLower((folder.path / path).generic_string()) + std::string(BundleExtension);
            }
            sources.push_back(std::move(source));
        }
    }
    std::ranges::sort(sources, {},
                      [](const Source& source) { return std::tie(source.game, source.bundle, source.file); });
    auto nameOf = [](const Source& source) {
        return engine::ToLower(fs::path(source.file).replace_extension().string()); // as its bundle's
    };
    auto makeTheSame = [&](const Source& a, const Source& b) {
        return !a.importer->builtExtension.empty() && a.importer->builtExtension == b.importer->builtExtension &&
               nameOf(a) == nameOf(b);
    };
    if (auto twice = std::ranges::adjacent_find(sources, makeTheSame); twice != sources.end())
        problems.push_back({twice->file, 0, "would make the same as " + std::next(twice)->file.filename().string()});
    return sources;
}

}

#include "engine/data/Files.hpp"
#include "tools/content/Catalogue.hpp"
#include "tools/content/Importer.hpp"
#include <algorithm>

namespace content {

std::string Import::Name() const {
    std::string name = source.filename().string();
    return name.substr(0, name.find('.'));
}

std::string Import::Read(const fs::path& file) {
    Uses(file);
    return engine::ReadFile(file.string());
}

void Import::Uses(const fs::path& file) {
    if (std::find(used.begin(), used.end(), file) == used.end()) used.push_back(file);
}

bool Import::Exists(const fs::path& file) {
    Uses(file);
    return fs::exists(file);
}

fs::path Import::PackageFile(std::string_view path) const { return root / "content/node_modules" / path; }

engine::AssetPath Import::Find(std::string_view kind, std::string_view name) const {
    return catalogue_->Find(kind, name, game_);
}

bool Import::Has(std::string_view kind, std::string_view name) const { return catalogue_->Has(kind, name, game_); }

fs::path Import::FindSource(std::string_view kind, std::string_view name) const {
    return catalogue_->FindSource(kind, name, game_);
}

std::string Import::FindText(std::string_view key) const { return catalogue_->Text(key); }

ImportedAsset& Import::Add(std::string kind, std::string name, engine::AssetWriter data) {
    for (const ImportedAsset& asset : assets)
        if (asset.name == name) Fail(0, "makes two assets of the name \"" + name + "\"");
    assets.push_back({{std::move(kind), std::move(name), std::move(data)}, {}});
    return assets.back();
}

}

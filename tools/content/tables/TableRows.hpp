#pragma once
#include "engine/data/Files.hpp"
#include "engine/data/Json.hpp"
#include "framework/core/UnSerialization.hpp"
#include "tools/content/Importer.hpp"

namespace content {

// A table of the main game.
inline fs::path TableFile(const fs::path& root, std::string_view name) {
    return root / "content/towers/tables" / (std::string(name) + ".json");
}

// Empty if the table is missing.
template<class Row>
std::vector<Row> TableRows(const fs::path& root) {
    const fs::path file = TableFile(root, engine::ShortTypeName<Row>());
    if (!fs::exists(file)) return {};
    return engine::FromJson<GameFramework::UnSerialization<Row>>(engine::ReadFile(file.string()))->Datas;
}

}

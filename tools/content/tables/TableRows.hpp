#pragma once
#include "engine/data/Files.hpp"
#include "engine/data/Json.hpp"
#include "framework/core/UnSerialization.hpp"
#include "tools/content/Importer.hpp"

namespace content {

// Of the main game's table; none when it is missing.
template<class Row>
std::vector<Row> TableRows(const fs::path& root) {
    const fs::path file = root / "content/tables" / (std::string(engine::ShortTypeName<Row>()) + ".json");
    if (!fs::exists(file)) return {};
    return engine::FromJson<GameFramework::UnSerialization<Row>>(engine::ReadFile(file.string()))->Datas;
}

}

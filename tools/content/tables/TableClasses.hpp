#pragma once
#include "engine/base/Fields.hpp"

namespace content {

// What the rows of a table must look like.
struct TableClass {
    std::string_view name; // of the file, and of the asset that the game reads
    const engine::TypeInfo& row;
    std::string_view key = "id"; // no two rows have the same
    // Fields that name a row of another table ("GameItemConfig") or an asset ("sprite"; "text Level_" with that before the
    // value). Empty texts, 0 and -1 name none. "CharacterConfig;" is a text with several, parted so, and at least one.
    std::vector<std::pair<std::string_view, std::string_view>> references = {};
    // A second class that reads the same table and knows further columns.
    const engine::TypeInfo* alsoRow = nullptr;
    // The game that has its own rows in a table of this name.
    std::string_view game = {};
    // Numbers that the game divides by.
    std::vector<std::string_view> notZero = {};

    const engine::Field* FindColumn(std::string_view column) const;
    std::vector<std::string> Columns() const;
};

// Null for a table that is not listed.
const TableClass* FindTableClass(std::string_view name, std::string_view game = {});

}

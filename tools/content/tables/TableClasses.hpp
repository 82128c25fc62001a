#pragma once
#include "engine/base/Fields.hpp"

namespace content {

// What the rows of a table must look like.
struct TableClass {
    std::string_view name; // of the file, and of the asset that the game reads
    const engine::TypeInfo& row;
    std::string_view key = "id"; // different in each row
    // Fields that name a row of another table ("GameItemConfig") or an asset ("sprite"; with "text Level_", the asset's
    // name is "Level_" and the value). Empty texts, 0 and -1 name nothing. "CharacterConfig;" is a text with one or
    // more names, separated by ";".
    std::vector<std::pair<std::string_view, std::string_view>> references = {};
    // A second class that reads the same table and knows more columns.
    const engine::TypeInfo* alsoRow = nullptr;
    // The game that has a table of its own with this name.
    std::string_view game = {};
    // Numbers that the game divides by.
    std::vector<std::string_view> notZero = {};

    const engine::Field* FindColumn(std::string_view column) const;
    std::vector<std::string> Columns() const;
};

// Null for a table that is not listed.
const TableClass* FindTableClass(std::string_view name, std::string_view game = {});

}

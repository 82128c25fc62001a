#pragma once
#include "tools/content/Importer.hpp"
#include "tools/content/tables/TableClasses.hpp"

namespace content {

// A table (.json): its rows as a list, as {"Datas": [ rows ]}, or one object for a table of a single row. Each row is
// checked against its class; the game gets the text as it is, without whitespace.
void ImportTable(Import& import);
void ImportTable(Import& import, const TableClass& tableClass);

}

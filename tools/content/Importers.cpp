#include "engine/assets/TextAsset.hpp"
#include "tools/content/Importer.hpp"

namespace content {
namespace {

void ImportText(Import& import) { import.Add("text", import.Name(), engine::WriteText(import.Read(import.source))); }

constexpr std::string_view Own = "tools/content/Importers.cpp";

}

std::span<const Importer> Importers() {
    static const Importer importers[] = {
        {".bytes", ImportText, Own},
        {".txt", ImportText, Own},
    };
    return importers;
}

}

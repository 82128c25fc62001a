#include "game/base/tools/ZipHelper.hpp"
#include "engine/base/Object.hpp"
#include "engine/data/Packing.hpp"
#include <pugixml.hpp>

namespace Proj_vekt {
using namespace engine;

std::string ZipHelper::GZipCompressString(std::string_view text) { return text.empty() ? "" : ToBase64(Gzip(text)); }
std::string ZipHelper::GZipDecompressString(std::string_view text) {
    if (text.empty()) return {};
    std::optional<std::string> packed = FromBase64(text);
    if (!packed) throw Error("The packed text is damaged");
    return Decompress(*packed);
}

std::string ZipHelper::Compress(std::string_view bytes) { return Gzip(bytes); }
std::string ZipHelper::Decompress(std::string_view bytes) {
    constexpr std::size_t limit = 64 << 20;
    if (std::optional<std::string> unpacked = Gunzip(bytes, limit)) return *std::move(unpacked);
    throw Error("The packed data is damaged or too large");
}

DataSet ZipHelper::GetDatasetByString(std::string_view text) {
    pugi::xml_document document;
    pugi::xml_parse_result result = document.load_string(GZipDecompressString(text).c_str());
    if (!result) throw Error(std::string("The data tables are no XML: ") + result.description());
    DataSet tables;
    for (pugi::xml_node row : document.document_element().children()) {
        if (std::string_view(row.name()).starts_with("xs:")) continue; // the column definitions
        DataRow& columns = tables[row.name()].emplace_back();
        for (pugi::xml_node column : row.children()) columns[column.name()] = column.text().get();
    }
    return tables;
}

}

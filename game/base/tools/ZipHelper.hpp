#pragma once
#include "engine/base/OrderedMap.hpp"

namespace Proj_vekt {

// A document's tables by name; each row maps column names to values.
using DataRow = engine::OrderedMap<std::string, std::string>;
using DataSet = engine::OrderedMap<std::string, std::vector<DataRow>>;

// Compresses texts so that they can be sent or stored as text. An empty text stays empty. Decompressing throws Error if
// the data is damaged or would exceed 64 MB.
struct ZipHelper {
    static std::string GZipCompressString(std::string_view text);
    static std::string GZipDecompressString(std::string_view text);
    static std::string Compress(std::string_view bytes);
    static std::string Decompress(std::string_view bytes);
    static std::string GetStringByDataset(std::string_view text) { return GZipCompressString(text); }
    static DataSet GetDatasetByString(std::string_view text);
};

}

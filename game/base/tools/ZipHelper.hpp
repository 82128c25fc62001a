#pragma once
#include "engine/base/OrderedMap.hpp"

namespace Proj_vekt {

// The tables of a document, by name; each row has its columns by name.
using DataRow = engine::OrderedMap<std::string, std::string>;
using DataSet = engine::OrderedMap<std::string, std::vector<DataRow>>;

// Texts packed small enough to be sent or kept as text. An empty text stays empty. Unpacking raises Error for what is
// damaged or would give more than 64 MB.
struct ZipHelper {
    static std::string GZipCompressString(std::string_view text);
    static std::string GZipDecompressString(std::string_view text);
    static std::string Compress(std::string_view bytes);
    static std::string Decompress(std::string_view bytes);
    static std::string GetStringByDataset(std::string_view text) { return GZipCompressString(text); }
    static DataSet GetDatasetByString(std::string_view text);
};

}

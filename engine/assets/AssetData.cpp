#include "engine/assets/AssetData.hpp"
#include <algorithm>

namespace engine {

void AssetWriter::PutAsset(const AssetPath& used) {
    auto found = std::find(uses.begin(), uses.end(), used);
    Put(static_cast<std::uint32_t>(found - uses.begin()));
    if (found == uses.end()) uses.push_back(used);
}

std::string_view AssetReader::Take(std::size_t size) {
    if (size > rest_.size()) throw Error("The data ends too early");
    std::string_view taken = rest_.substr(0, size);
    rest_.remove_prefix(size);
    return taken;
}

namespace {
std::vector<AssetKind>& Kinds() {
    static auto& kinds = *new std::vector<AssetKind>;
    return kinds;
}
}

void RegisterAssetKind(const AssetKind& kind) {
    if (!FindAssetKind(kind.name)) Kinds().push_back(kind);
}

const AssetKind* FindAssetKind(std::string_view name) {
    for (const AssetKind& kind : Kinds())
        if (kind.name == name) return &kind;
    return nullptr;
}

}

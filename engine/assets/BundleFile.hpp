#pragma once
#include "engine/assets/AssetData.hpp"

namespace engine {

// An asset that is to go into a bundle.
struct BundleAsset {
    std::string kind, name;
    AssetWriter data;
};
// The same asset compressed, as the file stores it.
struct PackedAsset {
    std::string kind, name;
    std::vector<AssetPath> uses;
    std::uint64_t size = 0;
    std::string bytes;
};
// Smallest takes much longer to pack, but unpacks just as fast.
enum class Packing { Quick = 9, Smallest = 19 };
PackedAsset PackAsset(const BundleAsset& asset, Packing packing = Packing::Quick);

// The content of a bundle file. The same assets give the same bytes.
std::string JoinBundle(std::string_view name, std::span<const PackedAsset> assets);
std::string PackBundle(std::string_view name, std::span<const BundleAsset> assets);

// An open file with the table of its assets. Any thread may read from it.
//
// It starts with "VSA1", the size of the packed table and the table; the data of the assets follow in its order. Table
// and data are zstd frames with checksums, so damage is noticed.
class BundleFile {
public:
    // Throws Error, which says why, if no valid bundle starts there.
    BundleFile(const std::string& path, std::uint64_t offset);

    struct Entry {
        std::string kind, name;
        std::uint64_t offset = 0, packedSize = 0, size = 0;
        std::vector<AssetPath> uses;
    };
    const std::string& Name() const { return name_; }
    const std::vector<Entry>& Entries() const { return entries_; }
    // The unpacked data; throws Error if it is damaged.
    RawData Read(const Entry& entry) const;
    // To join it into another bundle.
    PackedAsset ReadPacked(const Entry& entry) const;

private:
    RawData ReadBytes(std::uint64_t offset, std::uint64_t size) const;

    // A file descriptor that closes itself.
    struct File {
        explicit File(const std::string& path);
        File(const File&) = delete;
        ~File();
        int number = -1;
    };
    File file_;
    std::uint64_t start_ = 0, end_ = 0;
    std::string name_;
    std::vector<Entry> entries_;
};

}

#include "engine/assets/BundleFile.hpp"
#include <fcntl.h>
#include <memory>
#include <mutex>
#include <sys/resource.h>
#include <sys/stat.h>
#include <unistd.h>
#include <zstd.h>

namespace engine {
namespace {

constexpr std::string_view Mark = "VSA1";
constexpr std::uint64_t HeaderSize = 12;
// None of our assets comes near this, but damaged sizes do.
constexpr std::uint64_t LargestAsset = std::uint64_t(1) << 30;

std::string Pack(std::string_view bytes, Packing packing = Packing::Quick) {
    static thread_local std::unique_ptr<ZSTD_CCtx, decltype(&ZSTD_freeCCtx)> packer(ZSTD_createCCtx(), &ZSTD_freeCCtx);
    ZSTD_CCtx_setParameter(packer.get(), ZSTD_c_compressionLevel, static_cast<int>(packing));
    ZSTD_CCtx_setParameter(packer.get(), ZSTD_c_checksumFlag, 1);
    std::string packed(ZSTD_compressBound(bytes.size()), '\0');
    packed.resize(ZSTD_compress2(packer.get(), packed.data(), packed.size(), bytes.data(), bytes.size()));
    return packed;
}

RawData Unpack(std::string_view packed, std::uint64_t size) {
    if (size > LargestAsset || ZSTD_getFrameContentSize(packed.data(), packed.size()) != size)
        throw Error("a size is wrong");
    RawData data(size);
    std::size_t result = ZSTD_decompress(data.bytes.get(), size, packed.data(), packed.size());
    if (result != size) throw Error(ZSTD_getErrorName(result));
    return data;
}

// Hundreds of bundles are open at a time, more files than the system allows by default.
void AllowManyFiles() {
    rlimit limit;
    if (getrlimit(RLIMIT_NOFILE, &limit) != 0) return;
    limit.rlim_cur = limit.rlim_max;
    setrlimit(RLIMIT_NOFILE, &limit);
}

}

PackedAsset PackAsset(const BundleAsset& asset, Packing packing) {
    return {asset.kind, asset.name, asset.data.uses, asset.data.bytes.size(), Pack(asset.data.bytes, packing)};
}

std::string JoinBundle(std::string_view name, std::span<const PackedAsset> assets) {
    AssetWriter table;
    table.PutText(name);
    table.Put(static_cast<std::uint32_t>(assets.size()));
    for (const PackedAsset& asset : assets) {
        table.PutText(asset.kind);
        table.PutText(asset.name);
        table.Put<std::uint64_t>(asset.bytes.size());
        table.Put(asset.size);
        table.Put(static_cast<std::uint32_t>(asset.uses.size()));
        for (const AssetPath& used : asset.uses) {
            table.PutText(used.bundle);
            table.PutText(used.name);
            table.PutText(used.sprite);
        }
    }
    std::string packedTable = Pack(table.bytes);
    AssetWriter file;
    file.bytes = Mark;
    file.Put(static_cast<std::uint32_t>(packedTable.size()));
    file.Put(static_cast<std::uint32_t>(table.bytes.size()));
    file.bytes += packedTable;
    for (const PackedAsset& asset : assets) file.bytes += asset.bytes;
    return file.bytes;
}

std::string PackBundle(std::string_view name, std::span<const BundleAsset> assets) {
    std::vector<PackedAsset> packed;
    for (const BundleAsset& asset : assets) packed.push_back(PackAsset(asset));
    return JoinBundle(name, packed);
}

BundleFile::File::File(const std::string& path) {
    static std::once_flag first;
    std::call_once(first, AllowManyFiles);
    number = open(path.c_str(), O_RDONLY | O_CLOEXEC);
    if (number < 0) throw Error("\"" + path + "\" cannot be read: " + std::strerror(errno));
}
BundleFile::File::~File() { close(number); }

BundleFile::BundleFile(const std::string& path, std::uint64_t offset) : file_(path), start_(offset) {
    try {
        struct stat facts;
        if (fstat(file_.number, &facts) != 0) throw Error(std::strerror(errno));
        end_ = static_cast<std::uint64_t>(facts.st_size);
        const RawData header = ReadBytes(start_, HeaderSize);
        const std::string_view start = header;
        if (!start.starts_with(Mark)) throw Error("it is no bundle");
        AssetReader sizes(start.substr(Mark.size()));
        auto packedSize = sizes.Get<std::uint32_t>(), size = sizes.Get<std::uint32_t>();
        RawData data = Unpack(ReadBytes(start_ + HeaderSize, packedSize), size);

        AssetReader table(data);
        name_ = table.GetText();
        std::uint64_t next = start_ + HeaderSize + packedSize;
        for (auto count = table.Get<std::uint32_t>(); count > 0; --count) {
            Entry entry;
            entry.kind = table.GetText();
            entry.name = table.GetText();
            entry.offset = next;
            entry.packedSize = table.Get<std::uint64_t>();
            entry.size = table.Get<std::uint64_t>();
            for (auto uses = table.Get<std::uint32_t>(); uses > 0; --uses)
                entry.uses.push_back({table.GetText(), table.GetText(), table.GetText()});
            if (entry.packedSize > end_ - next) throw Error("it ends too early");
            next += entry.packedSize;
            entries_.push_back(std::move(entry));
        }
    } catch (const Error& error) {
        throw Error("\"" + path + "\" cannot be opened as a bundle: " + error.what());
    }
}

RawData BundleFile::ReadBytes(std::uint64_t offset, std::uint64_t size) const {
    if (offset > end_ || size > end_ - offset) throw Error("it ends too early");
    RawData data(size);
    for (std::size_t done = 0; done < size;) {
        ssize_t count = pread(file_.number, data.bytes.get() + done, size - done, static_cast<off_t>(offset + done));
        if (count <= 0) throw Error(count == 0 ? "it ends too early" : std::strerror(errno));
        done += static_cast<std::size_t>(count);
    }
    return data;
}

RawData BundleFile::Read(const Entry& entry) const {
    try {
        return Unpack(ReadBytes(entry.offset, entry.packedSize), entry.size);
    } catch (const Error& error) {
        throw Error("\"" + entry.name + "\" of the bundle \"" + name_ + "\" is damaged: " + error.what());
    }
}

PackedAsset BundleFile::ReadPacked(const Entry& entry) const {
    return {entry.kind, entry.name, entry.uses, entry.size, std::string(ReadBytes(entry.offset, entry.packedSize))};
}

}

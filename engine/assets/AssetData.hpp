#pragma once
#include "engine/base/Ref.hpp"
#include <cstring>
#include <functional>
#include <memory>
#include <span>
#include <string>
#include <vector>

// How bundles store assets. Each kind has a function that writes its data, used by the content builder, and one that
// reads it, side by side in one file:
//
//     AssetWriter WriteBeep(const BeepData& beep) {
//         AssetWriter out;
//         out.Put(beep.rate);
//         out.PutList<float>(beep.samples);
//         return out;
//     }
//     MakeAsset ReadBeep(const std::string& name, AssetReader& in) {               // on a worker thread
//         int rate = in.Get<int>();
//         auto samples = in.GetList<float>();
//         return [=](const UsedAssets&) { return new Beep(name, rate, samples); }; // on the main thread
//     }
//     RegisterAssetKind({"beep", ReadBeep});                                       // in engine/app/Components.cpp
namespace engine {

// Identifies an asset by the name of its bundle and its own.
struct AssetPath {
    std::string bundle; // "uiatlas/common.spriteatlas.vessa3d"; empty: the bundle of the asset that names it
    std::string name;   // "Common"
    std::string sprite; // of an atlas, if one of its sprites is meant

    friend auto operator<=>(const AssetPath&, const AssetPath&) = default;
};

// Collects the data of one asset. Bundles compress it as a whole.
class AssetWriter {
public:
    // Numbers, enumerations and plain structs of them.
    template<class T>
    requires std::is_trivially_copyable_v<T>
    void Put(const T& value) { bytes.append(reinterpret_cast<const char*>(&value), sizeof value); }
    template<class T>
    requires std::is_trivially_copyable_v<T>
    void PutList(std::span<const T> values) {
        Put(static_cast<std::uint32_t>(values.size()));
        bytes.append(reinterpret_cast<const char*>(values.data()), values.size_bytes());
    }
    void PutText(std::string_view text) { PutList(std::span(text)); }
    // Another asset that this one uses. It is loaded first.
    void PutAsset(const AssetPath& used);

    std::string bytes;
    std::vector<AssetPath> uses;
};

// Memory for data that is about to be read or unpacked, so it isn't initialized first.
struct RawData {
    explicit RawData(std::size_t size) : bytes(std::make_unique_for_overwrite<char[]>(size)), size(size) {}
    std::unique_ptr<char[]> bytes;
    std::size_t size;
    operator std::string_view() const { return {bytes.get(), size}; }
};

// Reads data in the order in which it was written; throws Error if it ends too early.
class AssetReader {
public:
    explicit AssetReader(std::string_view bytes) : rest_(bytes) {}

    template<class T>
    requires std::is_trivially_copyable_v<T> T Get() {
        T value;
        std::memcpy(&value, Take(sizeof value).data(), sizeof value);
        return value;
    }
    template<class T>
    requires std::is_trivially_copyable_v<T> std::vector<T> GetList() {
        std::size_t count = Get<std::uint32_t>();
        std::string_view bytes = Take(count * sizeof(T));
        std::vector<T> values(count);
        if (count > 0) std::memcpy(values.data(), bytes.data(), bytes.size());
        return values;
    }
    // A list that is not copied, for assets that keep `memory`.
    template<class T>
    requires(std::is_trivially_copyable_v<T> && alignof(T) == 1) std::span<const T> GetListInPlace() {
        std::size_t count = Get<std::uint32_t>();
        return {reinterpret_cast<const T*>(Take(count * sizeof(T)).data()), count};
    }
    std::string GetText() { return std::string(Take(Get<std::uint32_t>())); }
    // A number that stands for the asset until UsedAssets provides it.
    std::uint32_t GetAsset() { return Get<std::uint32_t>(); }
    bool AtEnd() const { return rest_.empty(); }

    // Only for data from a bundle's file: assets may keep its memory instead of a copy, or read the data again later, on
    // any thread. That throws Error if the file is damaged by then.
    std::shared_ptr<const RawData> memory;
    std::function<RawData()> again;

private:
    std::string_view Take(std::size_t size);
    std::string_view rest_;
};

// The assets that another one uses, by the numbers that GetAsset read. Assets that are missing or of another class read
// as null.
class UsedAssets {
public:
    template<class T = Object>
    Ref<T> Get(std::uint32_t number) const {
        return number < assets.size() ? assets[number].As<T>() : nullptr;
    }
    // Another object that belongs to the new asset, such as a sprite of an atlas. It is destroyed with the bundle, too.
    template<class T>
    Ref<T> Keep(T* part) const {
        parts.push_back(part);
        return part;
    }

    std::vector<Ref<Object>> assets;
    mutable std::vector<Ref<Object>> parts;
};

// The last step of loading, on the main thread: creates the asset with new. Its bundle owns it.
using MakeAsset = std::function<Object*(const UsedAssets&)>;

struct AssetKind {
    std::string_view name;
    MakeAsset (*read)(const std::string& name, AssetReader& data);
};
void RegisterAssetKind(const AssetKind& kind);
const AssetKind* FindAssetKind(std::string_view name);

}

// Throws damaged data at the readers of all kinds of assets, such as a bundle from elsewhere could contain. It starts
// from the built-in assets, which ./test has built:
//
//     cmake -S . -B build/fuzz -G Ninja -DFUZZ=ON
//     ninja -C build/fuzz fuzz-Assets && build/fuzz/tests/fuzz-Assets -max_total_time=120
#include "engine/app/Components.hpp"
#include "engine/app/Frame.hpp"
#include "engine/assets/BundleFile.hpp"
#include "engine/base/Log.hpp"
#include "engine/scene/SceneObject.hpp"
#include <algorithm>

using namespace engine;

namespace {

constexpr std::string_view Kinds[] = {"animator", "atlas", "clip",  "font",     "manifest", "material",
                                      "mesh",     "scene", "sound", "template", "text",     "texture"};

// Undamaged assets; the first character chooses the reader.
std::vector<std::string> seeds;

}

extern "C" int LLVMFuzzerInitialize(int*, char***) {
    SetConsoleLog(ConsoleLog::Nothing);
    RegisterEngineClasses();
    const BundleFile file("build/content/streaming/resources", 0);
    for (const BundleFile::Entry& entry : file.Entries())
        if (const auto* kind = std::ranges::find(Kinds, entry.kind); kind != std::end(Kinds))
            seeds.push_back(static_cast<char>(kind - Kinds) + std::string(file.Read(entry)));
    return 0;
}

extern "C" std::size_t LLVMFuzzerMutate(std::uint8_t* data, std::size_t size, std::size_t maxSize);

// Starts over with an undamaged one now and then.
extern "C" std::size_t LLVMFuzzerCustomMutator(std::uint8_t* data, std::size_t size, std::size_t maxSize,
                                               unsigned seed) {
    if (size > 1 && seed % 64 != 0) return LLVMFuzzerMutate(data, size, maxSize);
    return seeds[seed / 64 % seeds.size()].copy(reinterpret_cast<char*>(data), maxSize);
}

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    if (size == 0) return 0;
    AssetReader reader({reinterpret_cast<const char*>(data) + 1, size - 1});
    try {
        const UsedAssets none;
        DestroyNow(FindAssetKind(Kinds[data[0] % std::size(Kinds)])->read("Asset", reader)(none));
        for (const Ref<Object>& part : none.parts) DestroyNow(part);
    } catch (const std::exception&) { // expected for damaged data
    }
    CollectBuried();
    return 0;
}

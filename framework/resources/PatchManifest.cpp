#include "framework/resources/PatchManifest.hpp"
#include "engine/base/Text.hpp"
#include "framework/core/CLog.hpp"
#include "framework/storage/GamePath.hpp"
#include <utility>

namespace GameFramework {
namespace {

constexpr std::size_t PlainHeaderFields = 3, ShortestLine = 4, LineWithVersion = 5;

template<class T>
T Number(const std::string& text) {
    auto number = ParseInt64(text);
    if (!number || *number < 0 || !std::in_range<T>(*number))
        throw Error("The list of the bundles has \"" + text + "\" in place of a number");
    return static_cast<T>(*number);
}

}

std::string PatchElement::GetFileString() const {
    return EName + "|" + ObfuscatorName + "|" + MD5 + "|" + std::to_string(Size) + "|" + std::to_string(Version);
}

PatchManifest::PatchManifest(std::string_view text) {
    if (text.empty()) {
        CLog::Log(LogTAG::AssetBundles, "清单文件为空");
        return;
    }
    std::vector<std::string> lines = Split(text, "\n"), header = Split(lines[0], "|");
    if (header.size() < 2) throw Error("The list of the bundles has no version");
    ResourceVersion = Number<int>(header[0]);
    ResourceVersionData = header[1];
    IsEncrypAB = header.size() > PlainHeaderFields;
    for (std::size_t i = 1; i < lines.size(); ++i) {
        std::vector<std::string> fields = Split(lines[i], "|");
        if (fields.size() < ShortestLine) continue;
        PatchElement element{fields[0], fields[1], fields[2], Number<std::uint64_t>(fields[3]),
                             fields.size() == LineWithVersion ? Number<int>(fields[4]) : ResourceVersion};
        if (!StaysInFolder(fields[1]))
            throw Error("The list of the bundles has a file that lies elsewhere: " + fields[1]);
        if (!DicPatchInfo.Add(fields[0], std::move(element)))
            throw Error("The list of the bundles names \"" + fields[0] + "\" twice");
    }
}

bool PatchManifest::ContainsByMD5(const PatchElement& element) const {
    const PatchElement* own = Find(element.EName);
    return own && own->MD5 == element.MD5;
}

PatchManifest::Version PatchManifest::CheckVer(const PatchElement& element) const {
    const PatchElement* own = Find(element.EName);
    if (!own || own->Version < element.Version) return Version::Older;
    return own->Version > element.Version ? Version::Newer : Version::Same;
}

}

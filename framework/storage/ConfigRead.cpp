#include "framework/storage/ConfigRead.hpp"
#include "engine/assets/TextAsset.hpp"
#include "engine/data/JsonScanner.hpp"

namespace GameFramework {

std::optional<std::string> ConfigRead::Find(std::string_view name) {
    Ref<TextAsset> asset = configRes ? configRes->LoadAsset<TextAsset>(name) : nullptr;
    return asset ? std::optional(asset->text) : std::nullopt;
}

std::string ConfigRead::TextOf(std::string_view name) {
    if (!configRes) CLog::Error("ResourcesInfo为NULL");
    std::optional<std::string> text = Find(name);
    if (!text) CLog::Error("配置文件不存在" + std::string(name));
    return text.value_or("");
}

std::string ConfigRead::Cut(const std::string& text, char bracket) {
    std::size_t start = text.find(bracket);
    if (start == std::string::npos) return {};
    JsonScanner scanner(std::string_view(text).substr(start));
    scanner.Skip();
    return text.substr(start, static_cast<std::size_t>(scanner.Position() - text.data()) - start);
}

}

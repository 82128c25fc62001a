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

OrderedMap<std::string, std::string> ConfigRead::RowTexts(std::string_view table) {
    OrderedMap<std::string, std::string> rows;
    std::vector<std::string> pieces = Split(TextOf(table), "^");
    pieces.pop_back();
    for (const std::string& piece : pieces) {
        if (piece.empty()) continue;
        const std::size_t start = piece.find(':') + 1, end = piece.find(',');
        std::string key = start != 0 && end != piece.npos && start < end ? piece.substr(start, end - start) : "";
        std::erase(key, '"');
        if (key.empty())
            CLog::Error("配置文件" + std::string(table) + " 中数据[" + piece + "]不合法");
        else if (!rows.Add(key, piece))
            throw Error("The table " + std::string(table) + " has the key " + key + " twice");
    }
    return rows;
}

std::string ConfigRead::Cut(const std::string& text, char bracket) {
    std::size_t start = text.find(bracket);
    if (start == std::string::npos) return {};
    JsonScanner scanner(std::string_view(text).substr(start));
    scanner.Skip();
    return text.substr(start, static_cast<std::size_t>(scanner.Position() - text.data()) - start);
}

}

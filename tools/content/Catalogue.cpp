#include "tools/content/Catalogue.hpp"
#include "engine/base/Text.hpp"
#include <algorithm>

namespace content {
namespace {

std::string_view ShortName(const engine::AssetPath& path) { return path.sprite.empty() ? path.name : path.sprite; }

// "ui/menu/arenaui.prefab.vessa3d" with "ArenaUI" is "ui/menu/arenaui"; a sprite is "Common/gem".
std::string LongName(const engine::AssetPath& path) {
    if (!path.sprite.empty()) return path.name + "/" + path.sprite;
    std::string bundle = path.bundle.substr(0, path.bundle.find('.'));
    std::string name = engine::ToLower(path.name);
    return bundle.ends_with(name) ? bundle : bundle + "/" + name;
}

}

void Catalogue::Add(std::string_view kind, const std::string& game, engine::AssetPath path,
                    std::filesystem::path source) {
    std::string name(ShortName(path));
    // Built-in resources have their path in the name.
    name.erase(0, path.sprite.empty() ? name.rfind('/') + 1 : 0);
    kinds_[std::string(kind)].emplace(std::move(name), Entry{game, std::move(path), std::move(source)});
}

void Catalogue::AddInside(std::string_view kind, const std::string& game, const engine::AssetPath& path,
                          std::span<const std::string> names) {
    for (const std::string& name : names)
        Add(kind == "atlas" ? "sprite" : path.name, game, {path.bundle, path.name, name});
}

std::vector<const Catalogue::Entry*> Catalogue::FindAll(std::string_view kind, std::string_view word,
                                                        const std::string& game) const {
    std::vector<const Entry*> own, common, builtIn;
    auto found = kinds_.find(kind);
    if (found == kinds_.end()) return own;
    auto collect = [&](std::string_view name, std::string_view path) {
        auto [from, to] = found->second.equal_range(name);
        for (auto entry = from; entry != to; ++entry) {
            const Entry& each = entry->second;
            std::string longName = "/" + engine::ToLower(LongName(each.path));
            if (!path.empty() && !longName.ends_with("/" + engine::ToLower(path))) continue;
            if (each.game == game)
                own.push_back(&each);
            else if (game == BuiltInBundle)
                continue;
            else if (each.game.empty())
                common.push_back(&each);
            else if (each.game == BuiltInBundle)
                builtIn.push_back(&each);
        }
    };
    // A sprite's name may hold a "/" itself.
    collect(word, "");
    if (own.empty() && common.empty() && builtIn.empty() && word.find('/') != word.npos)
        collect(word.substr(word.rfind('/') + 1), word);
    return !own.empty() ? own : !common.empty() ? common : builtIn;
}

bool Catalogue::Has(std::string_view kind, std::string_view word, const std::string& game) const {
    return !FindAll(kind, word, game).empty();
}

const Catalogue::Entry& Catalogue::FindOne(std::string_view kind, std::string_view word,
                                           const std::string& game) const {
    std::vector<const Entry*> found = FindAll(kind, word, game);
    if (found.size() == 1) return *found[0];

    std::string wrong = "\"" + std::string(word) + "\"";
    if (found.empty()) {
        std::vector<std::string> names;
        if (auto all = kinds_.find(kind); all != kinds_.end())
            for (const auto& [name, entry] : all->second) {
                const std::string path = "/" + engine::ToLower(LongName(entry.path));
                if (name == word || (word.ends_with("/" + name) && path.ends_with("/" + engine::ToLower(word))))
                    throw engine::Error("the " + std::string(kind) + " " + wrong + " belongs to " +
                                        (entry.game.empty() ? "the games" : entry.game) + " alone");
                names.push_back(name);
            }
        throw engine::Error("there is no " + std::string(kind) + " " + wrong + Suggest(word, names));
    }
    std::vector<std::string> names;
    for (const Entry* entry : found) names.push_back(LongName(entry->path));
    throw engine::Error(wrong + " may be " + engine::Join(names, " or ") + ": write more of the path");
}

engine::AssetPath Catalogue::Find(std::string_view kind, std::string_view word, const std::string& game) const {
    return FindOne(kind, word, game).path;
}

std::filesystem::path Catalogue::FindSource(std::string_view kind, std::string_view word,
                                            const std::string& game) const {
    return FindOne(kind, word, game).source;
}

const std::string& Catalogue::Text(std::string_view key) const {
    auto found = texts_.find(key);
    if (found != texts_.end()) return found->second;
    std::vector<std::string> keys;
    for (const auto& [each, text] : texts_) keys.push_back(each);
    throw engine::Error("there is no text \"" + std::string(key) + "\"" + Suggest(key, keys));
}

std::string Suggest(std::string_view word, const std::vector<std::string>& names) {
    // How many letters must be changed, added or removed.
    auto distance = [&](std::string_view name) {
        std::vector<std::size_t> row(name.size() + 1);
        for (std::size_t i = 0; i <= name.size(); ++i) row[i] = i;
        for (std::size_t i = 1; i <= word.size(); ++i) {
            std::size_t diagonal = row[0];
            row[0] = i;
            for (std::size_t j = 1; j <= name.size(); ++j) {
                std::size_t same = diagonal + (std::tolower(word[i - 1]) != std::tolower(name[j - 1]));
                diagonal = row[j];
                row[j] = std::min({same, row[j] + 1, row[j - 1] + 1});
            }
        }
        return row.back();
    };
    std::vector<std::pair<std::size_t, std::string>> near;
    for (const std::string& name : names) near.emplace_back(distance(name), name);
    std::ranges::sort(near);
    near.erase(std::unique(near.begin(), near.end()), near.end());
    if (near.empty()) return "; there are none at all";
    // Lists all names if there are few, otherwise the closest ones.
    bool all = near.size() <= 12;
    if (!all) near.resize(5);
    std::vector<std::string> told;
    for (const auto& [unused, name] : near) told.push_back(name);
    return (all ? "; allowed: " : "; near to it: ") + engine::Join(told, ", ");
}

}

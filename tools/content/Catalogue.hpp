#pragma once
#include "engine/assets/AssetData.hpp"
#include <filesystem>
#include <map>

namespace content {

// All assets by their names. Sources name others with one word, "castle"; where several assets share it, with the end of
// the path too: "Pieces/castle".
class Catalogue {
public:
    // An asset of one game alone is seen by that game's sources only, where it goes before a common one.
    void Add(std::string_view kind, const std::string& game, engine::AssetPath path);
    // What an asset has inside: sprites of an atlas, by the kind "sprite", or rows of a table, by its name.
    void AddInside(std::string_view kind, const std::string& game, const engine::AssetPath& path,
                   std::span<const std::string> names);

    // Raises Error, which names the nearest ones, when there is none or more than one.
    engine::AssetPath Find(std::string_view kind, std::string_view word, const std::string& game) const;
    bool Has(std::string_view kind, std::string_view word, const std::string& game) const;

    // The file that an asset comes from, and the texts of the language table: known for templates.
    void AddSource(const std::string& game, const engine::AssetPath& path, std::filesystem::path file);
    std::filesystem::path SourceOf(const engine::AssetPath& path, const std::string& game) const;
    void SetTexts(std::map<std::string, std::string, std::less<>> texts) { texts_ = std::move(texts); }
    const std::string& Text(std::string_view key) const;

private:
    struct Entry {
        std::string game;
        engine::AssetPath path;
    };
    std::vector<const Entry*> FindAll(std::string_view kind, std::string_view word, const std::string& game) const;
    std::map<std::string, std::multimap<std::string, Entry, std::less<>>, std::less<>> kinds_;
    std::map<std::pair<std::string, engine::AssetPath>, std::filesystem::path> sources_;
    std::map<std::string, std::string, std::less<>> texts_;
};

// The names that look most like a misspelt one, for messages: "; did you mean castle, cast?"
std::string Suggest(std::string_view word, const std::vector<std::string>& names);

}

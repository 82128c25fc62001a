#pragma once
#include "engine/assets/AssetData.hpp"
#include <filesystem>
#include <map>

namespace content {

// What comes with the program counts as a game of its own.
constexpr std::string_view BuiltInBundle = "resources";

// All assets by their names. Sources name others with one word, "castle"; where several assets share it, with the end of
// the path too: "Pieces/castle".
//
// An asset of one game alone is seen by that game's sources only, where it goes before a common one. The built-in ones
// come last for all others, and see only each other, since they must work before any bundle is open.
class Catalogue {
public:
    void Add(std::string_view kind, const std::string& game, engine::AssetPath path, std::filesystem::path source = {});
    // What an asset has inside: sprites of an atlas, by the kind "sprite", or rows of a table, by its name.
    void AddInside(std::string_view kind, const std::string& game, const engine::AssetPath& path,
                   std::span<const std::string> names);

    // Raises Error, which names the nearest ones, when there is none or more than one.
    engine::AssetPath Find(std::string_view kind, std::string_view word, const std::string& game) const;
    bool Has(std::string_view kind, std::string_view word, const std::string& game) const;
    // The file that it comes from, where that is known.
    std::filesystem::path FindSource(std::string_view kind, std::string_view word, const std::string& game) const;

    // The English texts of the language table.
    void SetTexts(std::map<std::string, std::string, std::less<>> texts) { texts_ = std::move(texts); }
    const std::string& Text(std::string_view key) const;

private:
    struct Entry {
        std::string game;
        engine::AssetPath path;
        std::filesystem::path source;
    };
    const Entry& FindOne(std::string_view kind, std::string_view word, const std::string& game) const;
    std::vector<const Entry*> FindAll(std::string_view kind, std::string_view word, const std::string& game) const;
    std::map<std::string, std::multimap<std::string, Entry, std::less<>>, std::less<>> kinds_;
    std::map<std::string, std::string, std::less<>> texts_;
};

// The names that look most like a misspelt one, for messages: "; near to it: cast, castle"
std::string Suggest(std::string_view word, const std::vector<std::string>& names);

}

#pragma once
#include "engine/assets/AssetData.hpp"
#include <filesystem>
#include <map>

namespace content {

// The built-in resources count as a game of their own.
constexpr std::string_view BuiltInBundle = "resources";

// All assets by name. A source refers to another asset by one word, "castle"; if several assets share it, by the end of
// the path as well: "Pieces/castle".
//
// An asset that belongs to one game can be used only by that game's sources, which prefer it to a common one. All
// sources can use built-in assets, but try them last. Built-in assets see only each other, since they must work before
// any bundle is open.
class Catalogue {
public:
    void Add(std::string_view kind, const std::string& game, engine::AssetPath path, std::filesystem::path source = {});
    // What an asset contains: the sprites of an atlas, of the kind "sprite", or the rows of a table, whose kind is the
    // table's name.
    void AddInside(std::string_view kind, const std::string& game, const engine::AssetPath& path,
                   std::span<const std::string> names);

    // Throws Error if there is none or more than one; the message suggests names.
    engine::AssetPath Find(std::string_view kind, std::string_view word, const std::string& game) const;
    bool Has(std::string_view kind, std::string_view word, const std::string& game) const;
    // The file that the asset comes from, if it is known.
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

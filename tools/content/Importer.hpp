#pragma once
#include "engine/assets/BundleFile.hpp"
#include <filesystem>

// The content builder walks the folders that content/project.json lists and gives each file to the importer of its
// extension. An importer turns one source file into the assets of one bundle:
//
//     void ImportPicture(Import& import) {
//         Picture picture = DecodePng(import.Read(import.source));
//         if (picture.width > 4096) return import.Fail(0, "is wider than 4096 pixels");
//         MultiplyColors(picture);
//         import.Add("texture", import.Name(), WriteTexture(picture.width, picture.height, picture.pixels));
//     }
//
// and stands in Importers.cpp. Importers run on many threads at once and touch no engine objects. What they answer is
// kept until a file that they read, or their own code, has changed.
namespace content {

namespace fs = std::filesystem;
class Catalogue;

struct Problem {
    fs::path file;
    int line = 0; // 0: the file as a whole
    std::string text;
    friend bool operator==(const Problem&, const Problem&) = default;
};

struct Reference {
    std::string kind, name;
    int line;
};

struct ImportedAsset : engine::BundleAsset {
    // Names in it that others refer to: the sprites of an atlas, the keys of a table's rows.
    std::vector<std::string> inside;
};

class Import {
public:
    Import(fs::path root, fs::path source, const Catalogue* catalogue = nullptr, std::string game = {})
        : root(std::move(root)), source(std::move(source)), catalogue_(catalogue), game_(std::move(game)) {}

    // The repository's root, which holds content/.
    const fs::path root;
    // The file to import.
    const fs::path source;

    // "Flag" for "content/Textures/Logo/Flag.png": the name that the code asks for, up to the first point.
    std::string Name() const;
    // Empty for what all games share.
    const std::string& Game() const { return game_; }

    // The content of a file. Read everything through this, or tell of it with Uses: a change of it builds the asset
    // again. Raises Error when the file can't be read.
    std::string Read(const fs::path& file);
    void Uses(const fs::path& file);
    // Is there such a file? The asset is built again when that changes.
    bool Exists(const fs::path& file);
    // A file of an npm package that content/package.json names: "@iconify-json/circle-flags/icons.json".
    fs::path PackageFile(std::string_view path) const;

    // Another asset by its kind and name, or by more of its path: "Pieces/castle". Sprites are of the kind "sprite". Only
    // for importers that run late. Raises Error, which names what there is, when there is none.
    engine::AssetPath Find(std::string_view kind, std::string_view name) const;
    bool Has(std::string_view kind, std::string_view name) const;
    // The file that such an asset comes from.
    fs::path FindSource(std::string_view kind, std::string_view name) const;
    // The English text of a key of the language table.
    std::string FindText(std::string_view key) const;

    // This source names a row of that table ("GameItemConfig"), or an asset of that kind, which must exist. For all
    // importers: it is checked when everything is known.
    void Refer(std::string kind, std::string name, int line) { references.push_back({kind, name, line}); }

    // The first asset is the bundle's main one. Names are unique in a bundle.
    ImportedAsset& Add(std::string kind, std::string name, engine::AssetWriter data);

    // Reports a fault: file, line, what is wrong, what is allowed. The import can go on to find more of them; the build
    // fails in the end. An Error that leaves the importer counts as one, too.
    void Fail(int line, std::string text) { Fail(source, line, std::move(text)); }
    void Fail(const fs::path& file, int line, std::string text) { problems.push_back({file, line, std::move(text)}); }

    std::vector<ImportedAsset> assets;
    std::vector<fs::path> used;
    std::vector<Problem> problems;
    std::vector<Reference> references;

private:
    const Catalogue* catalogue_;
    std::string game_;
};

struct Importer {
    std::string_view extension; // of the source file: ".png"
    void (*run)(Import&);
    // Its own sources, files and folders parted by blanks: "tools/content/pictures engine/assets/Sprite.cpp". Assets
    // are rebuilt when one of them changes.
    std::string_view code;
    // Where the code asks for another extension than that of the source, as for a sound written as notes: ".ogg"
    std::string_view builtExtension = {};
    // Set by those that name other assets, such as templates: the kind of their main asset. They run after the others and
    // in every build.
    std::string_view lateKind = {};
    // Of a recipe: the extensions of files that take its place where one of that name stands beside it, parted by blanks.
    std::string_view replacedBy = {};
};

// All importers, in one list.
std::span<const Importer> Importers();

}

#pragma once
#include "engine/assets/BundleFile.hpp"
#include <filesystem>

// The content builder walks the folders that content/project.json lists and passes each file to the importer for its
// extension. An importer turns one source file into the assets of one bundle:
//
//     void ImportPicture(Import& import) {
//         Picture picture = DecodePng(import.Read(import.source));
//         if (picture.width > 4096) return import.Fail(0, "is wider than 4096 pixels");
//         MultiplyColors(picture);
//         import.Add("texture", import.Name(), WriteTexture(picture.width, picture.height, picture.pixels));
//     }
//
// and is listed in Importers.cpp. Importers run on many threads at once and must not touch engine objects. Their
// results are kept until a file that they read, or their own code, changes.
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
    // Names inside the asset that others can refer to: the sprites of an atlas, the keys of a table's rows.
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

    // "Flag" for "content/Textures/Logo/Flag.png": the name that the code asks for, up to the first dot.
    std::string Name() const;
    // Empty for what all games share.
    const std::string& Game() const { return game_; }

    // The content of a file. Read all files with this, or report them with Uses, so that the asset is rebuilt when they
    // change. Throws Error if the file can't be read.
    std::string Read(const fs::path& file);
    void Uses(const fs::path& file);
    // Whether there is such a file. The asset is rebuilt when that changes.
    bool Exists(const fs::path& file);
    // A file from an npm package that content/package.json lists: "@iconify-json/circle-flags/icons.json".
    fs::path PackageFile(std::string_view path) const;

    // Another asset by its kind and name, or by more of its path: "Pieces/castle". The kind of a sprite is "sprite".
    // Only for importers that run late. Throws Error if there is none; the message suggests names.
    engine::AssetPath Find(std::string_view kind, std::string_view name) const;
    bool Has(std::string_view kind, std::string_view name) const;
    // The source file of such an asset.
    fs::path FindSource(std::string_view kind, std::string_view name) const;
    // The English text for a key of the language table.
    std::string FindText(std::string_view key) const;

    // Notes that this source names a row of the table `kind` ("GameItemConfig") or an asset of that kind, which must
    // exist. All importers can call this: names are checked once all assets are known.
    void Refer(std::string kind, std::string name, int line) { references.push_back({kind, name, line}); }

    // The first asset is the bundle's main one. Names are unique in a bundle.
    ImportedAsset& Add(std::string kind, std::string name, engine::AssetWriter data);

    // Reports a problem: file, line, what is wrong, what is allowed. The importer can continue and find more; the build
    // fails at the end. An Error that the importer throws counts as a problem, too.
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
    // The importer's own source files and folders, separated by spaces:
    // "tools/content/pictures engine/assets/Sprite.cpp". Assets are rebuilt when one of them changes.
    std::string_view code;
    // Set if the code asks for a different extension than the source has: ".ogg" for a sound that is written as notes.
    std::string_view builtExtension = {};
    // Set for importers whose sources name other assets, such as templates: the kind of their main asset. They run
    // after the others, and in every build.
    std::string_view lateKind = {};
    // For recipes: the extensions, separated by spaces, of files that replace a recipe if they lie next to it and have
    // its name.
    std::string_view replacedBy = {};
};

std::span<const Importer> Importers();

}

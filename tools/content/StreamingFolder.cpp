#include "tools/content/StreamingFolder.hpp"
#include "engine/assets/BundleManifest.hpp"
#include "engine/base/Text.hpp"
#include "engine/data/Files.hpp"
#include "engine/data/Json.hpp"
#include "engine/data/Packing.hpp"

namespace content {
namespace {

// A row of the table "GADConfig", which lists the games.
struct GameInfo {
    std::string GameName;
};
BOOST_DESCRIBE_STRUCT(GameInfo, (), (GameName))

class Encipherer {
public:
    explicit Encipherer(std::string_view key) {
        // The key counts as text of 16-bit characters.
        for (char16_t unit : engine::ToUtf16(key))
            key_ += {static_cast<char>(unit & 255), static_cast<char>(unit >> 8)};
    }
    std::string operator()(std::string_view bytes) const { return engine::EncryptXxtea(bytes, key_); }

    // What stands before an enciphered bundle: its digest, repeated, reversed and enciphered.
    std::string Header(const std::string& md5) const {
        std::string block;
        while (block.size() < 512) block += md5;
        return (*this)(std::string(block.rbegin(), block.rend())).substr(0, 512);
    }

private:
    std::string key_;
};

// Everything that a bundle needs, also what its dependencies need.
void AddNeeded(const std::string& name, const std::map<std::string, const BuiltBundle*>& bundles,
               std::set<std::string>& needed) {
    for (const std::string& used : bundles.at(name)->uses)
        if (bundles.contains(used) && needed.insert(used).second) AddNeeded(used, bundles, needed);
}

void Link(const fs::path& from, const fs::path& to) {
    fs::create_directories(to.parent_path());
    std::error_code otherDisk;
    fs::create_hard_link(from, to, otherDisk);
    if (otherDisk) fs::copy_file(from, to);
}

void WriteGame(const fs::path& folder, const std::string& game, const Project& project,
               std::span<const BuiltBundle> all, const Encipherer* encipher) {
    std::map<std::string, const BuiltBundle*> bundles;
    for (const BuiltBundle& bundle : all)
        if (bundle.name != BuiltInBundle &&
            (bundle.game == game || (bundle.game.empty() && !bundles.contains(bundle.name))))
            bundles[bundle.name] = &bundle;

    std::string list = std::to_string(project.version) + "|" + std::to_string(project.version);
    if (encipher) list += "|enciphered|1";
    list += "\n";
    auto add = [&](const std::string& name, const std::string& md5, std::uint64_t size) {
        std::string stored = encipher ? engine::Md5(name) : name;
        list +=
            engine::Join(std::vector{name, stored, md5, std::to_string(size), std::to_string(project.version)}, "|") +
            "\n";
        return folder / stored;
    };

    engine::BundleManifest::Dependencies dependencies;
    for (const auto& [name, bundle] : bundles) {
        std::set<std::string> needed;
        AddNeeded(name, bundles, needed);
        needed.erase(name);
        dependencies[name].assign(needed.begin(), needed.end());
        if (!encipher) {
            Link(bundle->file, add(name, bundle->md5, fs::file_size(bundle->file)));
            continue;
        }
        std::string bytes = encipher->Header(bundle->md5) + engine::ReadFile(bundle->file.string());
        engine::WriteFile(add(name, engine::Md5(bytes), bytes.size()).string(), bytes);
    }

    std::vector<engine::BundleAsset> manifest{{"manifest", "AssetBundleManifest", engine::WriteManifest(dependencies)}};
    std::string bytes = engine::PackBundle(game, manifest);
    if (encipher) bytes = encipher->Header(engine::Md5(bytes)) + bytes;
    engine::WriteFile(add(game, engine::Md5(bytes), bytes.size()).string(), bytes);
    engine::WriteFile((folder / "ABFiles.txt").string(), encipher ? (*encipher)(list) : list);
}

}

void WriteStreamingFolder(const fs::path& folder, const fs::path& root, const Project& project,
                          std::span<const BuiltBundle> bundles, bool encipher) {
    fs::path fresh = folder.string() + ".new";
    fs::remove_all(fresh);
    fs::create_directories(fresh);
    fs::copy(root / "content/streaming", fresh, fs::copy_options::recursive);
    for (const BuiltBundle& bundle : bundles)
        if (bundle.name == BuiltInBundle) Link(bundle.file, fresh / BuiltInBundle);

    Encipherer enciphered(project.fileKey);
    std::string names;
    auto games = engine::FromJson<std::vector<GameInfo>>(engine::ReadFile((fresh / "GADConfig").string()));
    if (!games) throw engine::Error("content/streaming/GADConfig is no list of games");
    for (const GameInfo& game : *games) {
        std::string stored = encipher ? engine::Md5(game.GameName).substr(0, 8) : game.GameName;
        names += game.GameName + "|" + stored + "\n";
        WriteGame(fresh / project.platform / stored, game.GameName, project, bundles, encipher ? &enciphered : nullptr);
    }
    engine::WriteFile((fresh / project.platform / "buildpackege").string(), enciphered(names));

    fs::remove_all(folder);
    fs::rename(fresh, folder);
}

}

#include "tools/content/StreamingFolder.hpp"
#include "engine/assets/BundleManifest.hpp"
#include "engine/base/Text.hpp"
#include "engine/data/Files.hpp"
#include "engine/data/Json.hpp"
#include "engine/data/Packing.hpp"
#include "framework/core/GameInfo.hpp"
#include "framework/core/ServiceSettings.hpp"
#include "framework/storage/AppSetting.hpp"
#include "framework/storage/EncryptedFileStore.hpp"
#include "framework/storage/GameConst.hpp"
#include "framework/storage/XXTEAHelper.hpp"

namespace content {
using namespace GameFramework;
namespace {

// Everything that a bundle needs, including what its dependencies need.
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

// Writes the folder of one game.
class GameWriter {
public:
    GameWriter(fs::path folder, int version, bool encipher)
        : folder_(std::move(folder)), version_(std::to_string(version)), encipher_(encipher) {
        // More than three fields mean that the bundles are enciphered.
        list_ = version_ + "|" + version_ + (encipher ? "|enciphered|1\n" : "\n");
    }

    void Write(const std::string& game, std::span<const BuiltBundle> all) {
        std::map<std::string, const BuiltBundle*> bundles;
        for (const BuiltBundle& bundle : all) {
            if (bundle.name == BuiltInBundle) continue;
            if (bundle.game == game || (bundle.game.empty() && !bundles.contains(bundle.name)))
                bundles[bundle.name] = &bundle;
        }
        std::set<std::string> used;
        for (const auto& [name, bundle] : bundles)
            if (!bundle->ifUsed) AddNeeded(name, bundles, used);
        std::erase_if(bundles, [&](const auto& each) { return each.second->ifUsed && !used.contains(each.first); });

        engine::BundleManifest::Dependencies dependencies;
        for (const auto& [name, bundle] : bundles) {
            auto link = [&](const fs::path& file) { Link(bundle->file, file); };
            if (bundle->isPlainFile) {
                Add(name, bundle->md5, false, link);
                continue;
            }
            std::set<std::string> needed;
            AddNeeded(name, bundles, needed);
            needed.erase(name);
            dependencies[name].assign(needed.begin(), needed.end());
            Add(name, bundle->md5, encipher_, link);
        }
        std::vector<engine::BundleAsset> manifest{
            {"manifest", "AssetBundleManifest", engine::WriteManifest(dependencies)}};
        std::string bytes = engine::PackBundle(game, manifest);
        Add(game, engine::Md5(bytes), encipher_,
            [&](const fs::path& file) { engine::WriteFile(file.string(), bytes); });

        engine::WriteFile((folder_ / AppSetting::ABFiles).string(),
                          XXTEAHelper::Encrypt(list_, Services().generalFileKey));
    }

private:
    template<class Put>
    void Add(const std::string& name, std::string md5, bool encipher, const Put& put) {
        std::string stored = encipher ? engine::Md5(name) : name;
        fs::path file = folder_ / stored;
        put(file);
        if (encipher) {
            auto size = fs::file_size(file);
            EncryptedFileStore::EncryptAssetBundle(file.string());
            if (fs::file_size(file) == size) throw engine::Error("The bundle \"" + name + "\" could not be enciphered");
            md5 = engine::Md5(engine::ReadFile(file.string()));
        }
        std::string size = std::to_string(fs::file_size(file));
        list_ += engine::Join(std::vector{name, stored, md5, size, version_}, "|") + "\n";
    }

    fs::path folder_;
    std::string version_, list_;
    bool encipher_;
};

}

void WriteStreamingFolder(const fs::path& folder, const fs::path& root, int version,
                          std::span<const BuiltBundle> bundles, bool encipher) {
    fs::path fresh = folder.string() + ".new";
    fs::remove_all(fresh);
    fs::create_directories(fresh);
    fs::copy(root / "content/streaming", fresh, fs::copy_options::recursive);
    for (const BuiltBundle& bundle : bundles)
        if (bundle.name == BuiltInBundle) Link(bundle.file, fresh / BuiltInBundle);

    // Makes Services() read the same keys as the program will.
    engine::Folders().streamingAssets = fresh.string();
    auto games =
        engine::FromJson<std::vector<GameInfo>>(engine::ReadFile((fresh / GameConst::GameInfoFileName).string()));
    if (!games) throw engine::Error("content/streaming/GADConfig is no list of games");
    for (const BuiltBundle& bundle : bundles)
        if (!bundle.game.empty() && bundle.game != BuiltInBundle &&
            !std::ranges::count(*games, bundle.game, &GameInfo::GameName))
            throw engine::Error("content/streaming/GADConfig doesn't list the game " + bundle.game);
    fs::path platform = fresh / AppSetting::PlatformName();
    std::string names;
    for (const GameInfo& game : *games) {
        std::string stored = encipher ? engine::Md5(game.GameName).substr(0, 8) : game.GameName;
        names += game.GameName + "|" + stored + "\n";
        GameWriter(platform / stored, version, encipher).Write(game.GameName, bundles);
    }
    engine::WriteFile((platform / GameConst::KeywordEncryption).string(),
                      XXTEAHelper::Encrypt(names, Services().generalFileKey));

    fs::remove_all(folder);
    fs::rename(fresh, folder);
    engine::Folders().streamingAssets = folder.string();
}

}

#include "tools/content/Builder.hpp"
#include "engine/base/Text.hpp"
#include "engine/data/Files.hpp"
#include "engine/data/Json.hpp"
#include "engine/data/Packing.hpp"
#include "tools/content/Catalogue.hpp"
#include "tools/content/ImportStore.hpp"
#include "tools/content/StreamingFolder.hpp"
#include "tools/content/tables/CheckGoods.hpp"
#include "tools/content/tables/CheckTasks.hpp"
#include <algorithm>
#include <atomic>
#include <map>
#include <mutex>
#include <thread>

namespace content {
namespace {

// One call for each index, on all cores.
template<class Call>
void InParallel(std::size_t count, const Call& call) {
    std::atomic<std::size_t> next = 0;
    auto work = [&] {
        for (std::size_t i; (i = next++) < count;) call(i);
    };
    std::vector<std::jthread> threads(std::min<std::size_t>(count, std::thread::hardware_concurrency()));
    for (std::jthread& thread : threads) thread = std::jthread(work);
}

class Build {
public:
    explicit Build(const BuildSettings& settings)
        : settings_(settings), store_(settings.root, settings.output / "imports") {}

    std::vector<Problem> Run() {
        fs::path projectFile = settings_.root / "content/project.json";
        std::string projectText = engine::ReadTextFile(projectFile.string());
        if (!engine::FromJson(projectText, project_)) return {{projectFile, 0, "is no JSON"}};
        if (settings_.encipher) std::erase_if(project_.folders, std::mem_fn(&Folder::forTests));
        sources_ = FindSources(settings_.root, project_, problems_);
        imported_.resize(sources_.size());
        ImportAll(false);
        // Everything else refers to these assets, and would only complain about those missing because of errors.
        if (!problems_.empty()) return problems_;
        NameAssets();
        ImportAll(true);
        CheckReferences();
        CheckUnused();
        CheckGoods(settings_.root, problems_);
        CheckTasks(settings_.root, problems_);
        if (!problems_.empty()) return problems_;

        JoinBundles();
        std::string signature = projectText + (settings_.encipher ? "enciphered" : "plain");
        for (const BuiltBundle& bundle : bundles_) signature += bundle.game + bundle.name + bundle.signature;
        for (const auto& file : engine::FilesBelow((settings_.root / "content/streaming").string()))
            signature += engine::ReadFile(file);
        fs::path folder = settings_.output / "streaming", mark = settings_.output / "signature";
        signature = engine::Md5(signature);
        if (!fs::exists(folder) || !fs::exists(mark) || engine::ReadFile(mark.string()) != signature) {
            WriteStreamingFolder(folder, settings_.root, project_.version, bundles_, settings_.encipher);
            engine::WriteFile(mark.string(), signature);
        }
        return {};
    }

private:
    void ImportAll(bool late) {
        std::vector<std::size_t> chosen;
        for (std::size_t i = 0; i < sources_.size(); ++i)
            if (sources_[i].importer->lateKind.empty() != late) chosen.push_back(i);
        InParallel(chosen.size(), [&](std::size_t i) {
            const Source& source = sources_[chosen[i]];
            Import import(settings_.root, source.file, late ? &catalogue_ : nullptr, source.game);
            imported_[chosen[i]] = store_.Get(import, *source.importer);
            std::scoped_lock lock(mutex_);
            // An error in a part is reported by all templates that use it.
            for (Problem& problem : import.problems)
                if (std::ranges::find(problems_, problem) == problems_.end()) problems_.push_back(std::move(problem));
        });
    }

    void NameAssets() {
        for (std::size_t i = 0; i < sources_.size(); ++i) {
            const Source& source = sources_[i];
            if (!source.importer->lateKind.empty()) {
                std::string name = Import(settings_.root, source.file).Name();
                catalogue_.Add(source.importer->lateKind, source.game, {source.bundle, source.prefix + name, ""},
                               source.file);
            } else if (imported_[i].file) {
                for (const auto& asset : imported_[i].Assets()) {
                    engine::AssetPath path{source.bundle, source.prefix + asset.name, ""};
                    catalogue_.Add(asset.kind, source.game, path);
                    if (auto inside = imported_[i].inside.find(asset.name); inside != imported_[i].inside.end())
                        catalogue_.AddInside(asset.kind, source.game, path, inside->second);
                    if (asset.name == "LanguageConfig") AddTexts(imported_[i].file->Read(asset));
                }
            }
        }
    }

    // Templates show the English texts until the game sets those of its language.
    void AddTexts(std::string_view bytes) {
        std::map<std::string, std::string, std::less<>> texts;
        engine::Json table = engine::Json::Parse(engine::AssetReader(bytes).GetText());
        for (const engine::Json& row : table["Datas"].Items()) texts[row["id"].ToText()] = row["en"].ToText();
        catalogue_.SetTexts(std::move(texts));
    }

    void CheckReferences() {
        for (std::size_t i = 0; i < sources_.size(); ++i) {
            for (const Reference& reference : imported_[i].references) {
                try {
                    named_.insert(catalogue_.Find(reference.kind, reference.name, sources_[i].game).bundle);
                } catch (const engine::Error& error) {
                    problems_.push_back({sources_[i].file, reference.line, error.what()});
                }
            }
            if (!imported_[i].file) continue;
            for (const auto& asset : imported_[i].Assets())
                for (const engine::AssetPath& used : asset.uses) named_.insert(used.bundle);
        }
    }

    // The game would show the drawing or play the recipe that a wrongly named file is meant to replace.
    void CheckUnused() {
        static const std::set<std::string> kinds{".png", ".glb", ".wav", ".flac", ".ogg", ".mp3"};
        std::set<fs::path> used;
        for (std::size_t i = 0; i < sources_.size(); ++i) {
            // The code may name a picture, but models and sounds are always named by other content.
            const bool isNamed = sources_[i].importer->extension == ".png" || named_.contains(sources_[i].bundle);
            for (const fs::path file : imported_[i].used)
                if (isNamed || file != sources_[i].file) used.insert(file.lexically_normal());
        }
        std::vector<std::string> folders{"pictures"};
        for (const Folder& folder : project_.folders) folders.push_back(folder.from);
        for (const std::string& folder : folders)
            for (const fs::path file : engine::FilesBelow((settings_.root / "content" / folder).string()))
                if (kinds.contains(engine::ToLower(file.extension().string())) &&
                    !used.contains(file.lexically_normal()))
                    problems_.push_back({file, 0, "isn't used; check its folder, its name and capital letters"});
    }

    void JoinBundles() {
        std::map<std::pair<std::string, std::string>, std::vector<std::size_t>> sources; // by game and bundle
        for (std::size_t i = 0; i < sources_.size(); ++i) sources[{sources_[i].game, sources_[i].bundle}].push_back(i);
        std::vector<std::vector<std::size_t>> joined;
        for (auto& [key, own] : sources) {
            // A game's own bundle also holds everything from the common one that it doesn't replace.
            const auto& [game, bundle] = key;
            auto common = sources.find({"", bundle});
            if (!game.empty() && common != sources.end())
                for (std::size_t i : common->second)
                    if (std::ranges::none_of(own, [&](std::size_t each) {
                            return sources_[each].file.stem() == sources_[i].file.stem();
                        }))
                        own.push_back(i);
            joined.push_back(own);
        }
        bundles_.resize(joined.size());
        InParallel(joined.size(), [&](std::size_t i) { bundles_[i] = Join(joined[i]); });
        for (std::size_t i = 0; i < sources_.size(); ++i)
            if (sources_[i].importer->builtExtension == ".ogg" && sources_[i].file.parent_path().filename() == "Once")
                AddFileOf(i);
    }

    // Short sounds are stored as files, too, for the phone's own player.
    void AddFileOf(std::size_t source) {
        const std::string& bundle = sources_[source].bundle;
        const auto& sound = imported_[source].Assets()[0];
        std::string name = bundle.substr(0, bundle.rfind('/') + 1) + sound.name + ".ogg";
        fs::path file = settings_.output / "bundles" / (sources_[source].game + name);
        std::string bytes(engine::AssetReader(imported_[source].file->Read(sound)).GetText());
        if (!fs::exists(file) || engine::ReadFile(file.string()) != bytes) engine::WriteFile(file.string(), bytes);
        std::string md5 = engine::Md5(bytes);
        bundles_.push_back({.name = name,
                            .game = sources_[source].game,
                            .file = file,
                            .signature = md5,
                            .md5 = md5,
                            .isPlainFile = true});
    }

    BuiltBundle Join(const std::vector<std::size_t>& sources) const {
        const Source& first = sources_[sources[0]];
        BuiltBundle bundle{.name = first.bundle,
                           .game = first.game,
                           .file = settings_.output / "bundles" / (first.game + first.bundle),
                           .ifUsed = first.ifUsed};
        for (std::size_t i : sources) {
            bundle.signature += imported_[i].signature;
            for (const auto& asset : imported_[i].Assets())
                for (const engine::AssetPath& used : asset.uses)
                    if (!used.bundle.empty() && used.bundle != BuiltInBundle) bundle.uses.insert(used.bundle);
        }
        if (settings_.encipher) bundle.signature += "smallest";
        bundle.signature = engine::Md5(bundle.signature);

        std::string facts = bundle.file.string() + ".facts";
        if (fs::exists(facts)) {
            auto kept = engine::Split(engine::ReadFile(facts), "|");
            bundle.md5 = kept.back();
            if (kept.front() == bundle.signature) return bundle;
        }
        std::vector<engine::PackedAsset> assets;
        for (std::size_t i : sources)
            for (const auto& entry : imported_[i].Assets()) {
                engine::PackedAsset& asset = assets.emplace_back(ReadAsset(*imported_[i].file, entry));
                asset.name = sources_[i].prefix + asset.name;
                for (engine::AssetPath& used : asset.uses)
                    if (used.bundle.empty()) used.name = sources_[i].prefix + used.name;
            }
        std::string bytes = engine::JoinBundle(bundle.name, assets);
        bundle.md5 = engine::Md5(bytes);
        engine::WriteFile(bundle.file.string(), bytes);
        engine::WriteFile(facts, bundle.signature + "|" + bundle.md5);
        return bundle;
    }

    // What players download is packed again, as small as possible.
    engine::PackedAsset ReadAsset(const engine::BundleFile& file, const engine::BundleFile::Entry& entry) const {
        if (!settings_.encipher) return file.ReadPacked(entry);
        engine::AssetWriter data;
        data.bytes = std::string_view(file.Read(entry));
        data.uses = entry.uses;
        return engine::PackAsset({entry.kind, entry.name, std::move(data)}, engine::Packing::Smallest);
    }

    const BuildSettings& settings_;
    ImportStore store_;
    Project project_;
    std::vector<Source> sources_;
    std::vector<Imported> imported_; // in the order of sources_
    Catalogue catalogue_;
    std::set<std::string> named_; // bundles that other content refers to
    std::vector<BuiltBundle> bundles_;
    std::mutex mutex_;
    std::vector<Problem> problems_;
};

}

std::vector<Problem> BuildContent(const BuildSettings& settings) { return Build(settings).Run(); }

}

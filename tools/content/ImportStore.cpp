#include "tools/content/ImportStore.hpp"
#include "engine/base/LineReader.hpp"
#include "engine/base/Text.hpp"
#include "engine/data/Files.hpp"
#include "engine/data/Packing.hpp"

namespace content {
namespace {

void AddStamp(std::string& stamp, const fs::path& file) {
    std::error_code missing;
    stamp += file.string() + "|" + std::to_string(fs::file_size(file, missing)) + "|" +
             std::to_string(fs::last_write_time(file, missing).time_since_epoch().count()) + "\n";
}

// An import is kept as a bundle, whose first asset tells what it was made from.
constexpr std::string_view FactsName = "made of";

struct Facts {
    std::string signature;
    std::vector<std::string> used;
    std::map<std::string, std::vector<std::string>> inside;
    std::vector<Reference> references;
};

void PutTexts(engine::AssetWriter& out, std::span<const std::string> texts) {
    out.Put(static_cast<std::uint32_t>(texts.size()));
    for (const std::string& text : texts) out.PutText(text);
}
std::vector<std::string> GetTexts(engine::AssetReader& in) {
    std::vector<std::string> texts;
    for (auto count = in.Get<std::uint32_t>(); count > 0; --count) texts.push_back(in.GetText());
    return texts;
}

engine::AssetWriter WriteFacts(const Facts& facts) {
    engine::AssetWriter out;
    out.PutText(facts.signature);
    PutTexts(out, facts.used);
    out.Put(static_cast<std::uint32_t>(facts.references.size()));
    for (const Reference& reference : facts.references) {
        out.PutText(reference.kind);
        out.PutText(reference.name);
        out.Put(reference.line);
    }
    for (const auto& [asset, names] : facts.inside) {
        out.PutText(asset);
        PutTexts(out, names);
    }
    return out;
}

Facts ReadFacts(const engine::BundleFile& file) {
    engine::RawData data = file.Read(file.Entries().front());
    engine::AssetReader in(data);
    Facts facts{in.GetText(), GetTexts(in), {}, {}};
    for (auto count = in.Get<std::uint32_t>(); count > 0; --count)
        facts.references.push_back({in.GetText(), in.GetText(), in.Get<int>()});
    while (!in.AtEnd()) {
        std::string asset = in.GetText();
        facts.inside[asset] = GetTexts(in);
    }
    return facts;
}

}

std::span<const engine::BundleFile::Entry> Imported::Assets() const { return std::span(file->Entries()).subspan(1); }

ImportStore::ImportStore(const fs::path& root, fs::path folder) : folder_(std::move(folder)) {
    for (const Importer& importer : Importers())
        for (const std::string& place : engine::Split(importer.code, " ")) {
            std::string& stamp = codeStamps_[importer.extension];
            if (fs::is_directory(root / place))
                for (const auto& entry : fs::recursive_directory_iterator(root / place)) AddStamp(stamp, entry.path());
            else
                AddStamp(stamp, root / place);
        }
}

std::string ImportStore::Stamp(const Importer& importer, std::span<const std::string> used) const {
    std::string stamp = codeStamps_.at(importer.extension);
    for (const std::string& file : used) AddStamp(stamp, file);
    return engine::Md5(stamp);
}

Imported ImportStore::FindKept(const std::string& kept, const Importer& importer) const {
    if (!fs::exists(kept)) return {};
    try {
        auto file = std::make_shared<engine::BundleFile>(kept, 0);
        Facts facts = ReadFacts(*file);
        if (facts.signature != Stamp(importer, facts.used)) return {};
        return {file, facts.signature, facts.inside, facts.references, facts.used};
    } catch (const engine::Error&) {
        // It was kept by another version of the builder.
        return {};
    }
}

Imported ImportStore::Get(Import& import, const Importer& importer) const {
    std::string kept = (folder_ / engine::Md5(import.source.string())).string();
    bool late = !importer.lateKind.empty();
    if (!late)
        if (Imported found = FindKept(kept, importer); found.file) return found;

    import.Uses(import.source);
    try {
        importer.run(import);
    } catch (const engine::LineError& error) {
        import.Fail(error.line, error.what());
    } catch (const engine::Error& error) {
        import.Fail(0, error.what());
    }
    if (!import.problems.empty()) return {};

    Facts facts;
    facts.references = import.references;
    for (const fs::path& file : import.used) facts.used.push_back(file.string());
    std::vector<engine::PackedAsset> assets(1);
    for (const ImportedAsset& asset : import.assets) {
        assets.push_back(engine::PackAsset(asset));
        if (!asset.inside.empty()) facts.inside[asset.name] = asset.inside;
    }
    // Late imports run in each build, so their contents tell whether they have changed.
    facts.signature = late ? engine::Md5(engine::JoinBundle("", assets)) : Stamp(importer, facts.used);
    assets.front() = engine::PackAsset({"facts", std::string(FactsName), WriteFacts(facts)});
    engine::WriteFile(kept, engine::JoinBundle("", assets));
    return {std::make_shared<engine::BundleFile>(kept, 0), facts.signature, facts.inside, facts.references, facts.used};
}

}

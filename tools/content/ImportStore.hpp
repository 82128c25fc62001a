#pragma once
#include "tools/content/Importer.hpp"
#include <map>
#include <memory>

namespace content {

// What has been made of one source file.
struct Imported {
    std::shared_ptr<const engine::BundleFile> file; // none when the import has failed
    // Differs whenever the assets may differ.
    std::string signature;
    std::map<std::string, std::vector<std::string>> inside; // names in its assets that others refer to
    std::vector<Reference> references;

    std::span<const engine::BundleFile::Entry> Assets() const;
};

// Imports files and keeps the results: a file is imported again only when something that it was made of has changed.
class ImportStore {
public:
    ImportStore(const fs::path& root, fs::path folder);
    // Any thread, but one for each file. Faults stand in the import's problems.
    Imported Get(Import& import, const Importer& importer) const;

private:
    std::string Stamp(const Importer& importer, std::span<const std::string> used) const;
    Imported FindKept(const std::string& kept, const Importer& importer) const;
    fs::path folder_;
    std::map<std::string_view, std::string> codeStamps_; // by extension
};

}

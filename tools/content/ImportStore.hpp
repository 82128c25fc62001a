#pragma once
#include "tools/content/Importer.hpp"
#include <map>
#include <memory>

namespace content {

// What was made from one source file.
struct Imported {
    std::shared_ptr<const engine::BundleFile> file; // null if the import has failed
    // Differs whenever the assets may differ.
    std::string signature;
    std::map<std::string, std::vector<std::string>> inside; // names in its assets that others refer to
    std::vector<Reference> references;
    std::vector<std::string> used; // the files that it was made from

    std::span<const engine::BundleFile::Entry> Assets() const;
};

// Imports files and keeps the results. A file is imported again only when something it was made from has changed.
class ImportStore {
public:
    ImportStore(const fs::path& root, fs::path folder);
    // Can be called on any thread, but not for the same file on two at once. Problems are added to the import.
    Imported Get(Import& import, const Importer& importer) const;

private:
    std::string Stamp(const Importer& importer, std::span<const std::string> used) const;
    Imported FindKept(const std::string& kept, const Importer& importer) const;
    fs::path folder_;
    std::map<std::string_view, std::string> codeStamps_; // by extension
};

}

#pragma once
#include "engine/data/Saves.hpp"
#include <filesystem>
#include <stdlib.h>
#include <string>

// A new folder that is deleted with this object.
struct TemporaryFolder {
    std::string path = (std::filesystem::temp_directory_path() / "testXXXXXX").string();
    TemporaryFolder() {
        if (!mkdtemp(path.data())) path.clear();
    }
    TemporaryFolder(const TemporaryFolder&) = delete;
    ~TemporaryFolder() {
        engine::FinishSavesBelow(path);
        std::error_code ignored;
        std::filesystem::remove_all(path, ignored);
    }
    std::string operator/(const std::string& name) const { return path + "/" + name; }
};

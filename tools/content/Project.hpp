#pragma once
#include "engine/base/Fields.hpp"
#include "tools/content/Catalogue.hpp"
#include "tools/content/Importer.hpp"

namespace content {

// content/project.json: what is built, and how the game finds it.
struct Folder {
    std::string from;      // a folder below content/
    std::string path;      // each file becomes a bundle, which the code finds below this path
    std::string bundle;    // instead of `path`: all files together become this bundle
    bool builtIn = false;  // or: they are available from the start, by their path
    std::string game;      // only this game has them
    bool ifUsed = false;   // the code names none of them: a game gets those that its other bundles use
    bool forTests = false; // left out of releases
};
BOOST_DESCRIBE_STRUCT(Folder, (), (from, path, bundle, builtIn, game, ifUsed, forTests))

struct Project {
    int version = 1;
    std::vector<Folder> folders;
};
BOOST_DESCRIBE_STRUCT(Project, (), (version, folders))

// A source file and what it becomes.
struct Source {
    fs::path file;
    const Importer* importer = nullptr;
    std::string game;
    bool ifUsed = false;
    std::string bundle;
    std::string prefix; // built-in assets carry their path in their names
};

std::vector<Source> FindSources(const fs::path& root, const Project& project, std::vector<Problem>& problems);

}

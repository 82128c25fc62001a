#include "engine/data/Files.hpp"
#include "engine/base/Text.hpp"
#include "engine/data/Saves.hpp"
#include <algorithm>
#include <filesystem>

namespace engine {
namespace fs = std::filesystem;
namespace {

[[noreturn]] void Fail(const std::string& path, const std::string& why) { throw FileError(path + ": " + why); }

// Calls a file system function that reports errors by error code, and throws FileError instead.
template<class Call>
auto Checked(const std::string& path, const Call& call) {
    std::error_code error;
    auto answer = call(error);
    if (error) Fail(path, error.message());
    return answer;
}

void MakeParent(const std::string& path) {
    if (std::string parent = fs::path(path).parent_path(); !parent.empty()) MakeFolder(parent);
}

std::vector<std::string> List(const std::string& folder, bool folders) {
    FinishSavesBelow(folder);
    std::vector<std::string> paths;
    auto entries = Checked(folder, [&](std::error_code& error) { return fs::directory_iterator(folder, error); });
    for (const fs::directory_entry& entry : entries)
        if (std::error_code ignored; entry.is_directory(ignored) == folders) paths.push_back(entry.path());
    if (folders) return paths;
    for (const std::string& name : RefusedSavesIn(folder))
        if (const std::string path = fs::path(folder) / name; std::ranges::count(paths, path) == 0)
            paths.push_back(path);
    return paths;
}

// On disk only: refused saves stay where they are.
void Rename(const std::string& from, const std::string& to) {
    Checked(from, [&](std::error_code& error) { return fs::rename(from, to, error), true; });
}

// The new content is written beside the file first. If the disk refuses it, the old file stays and nothing is left
// beside it.
template<class Make>
void Replace(const std::string& path, const Make& make) {
    RefusedSaves before(path);
    const std::string beside = path + ".new";
    try {
        make(beside);
        Rename(beside, path);
    } catch (...) {
        std::error_code ignored;
        fs::remove(beside, ignored);
        throw;
    }
    before.Forget();
}

}

bool FileExists(const std::string& path) {
    if (UnfinishedSave(path)) return true;
    std::error_code missing;
    return fs::exists(path, missing) && !fs::is_directory(path, missing);
}

bool FolderExists(const std::string& path) {
    std::error_code missing;
    return fs::is_directory(path, missing);
}

std::int64_t FileSize(const std::string& path) {
    if (std::optional<std::string> saved = UnfinishedSave(path)) return static_cast<std::int64_t>(saved->size());
    std::error_code missing;
    auto size = fs::file_size(path, missing);
    return missing ? 0 : static_cast<std::int64_t>(size);
}

std::string ReadFile(const std::string& path) {
    if (std::optional<std::string> saved = UnfinishedSave(path)) return *std::move(saved);
    std::string content;
    content.resize(Checked(path, [&](std::error_code& error) { return fs::file_size(path, error); }));
    std::ifstream stream(path, std::ios::binary);
    stream.read(content.data(), static_cast<std::streamsize>(content.size()));
    if (!stream) Fail(path, "cannot be read");
    return content;
}

std::string ReadTextFile(const std::string& path) {
    std::string text = ReadFile(path);
    if (text.starts_with("\xEF\xBB\xBF")) text.erase(0, 3);
    return text;
}

std::vector<std::string> ReadLines(const std::string& path) {
    std::vector<std::string> lines = Split(ReadTextFile(path), "\n");
    if (lines.back().empty()) lines.pop_back();
    for (std::string& line : lines)
        if (line.ends_with('\r')) line.pop_back();
    return lines;
}

void WriteFile(const std::string& path, std::string_view content) {
    Replace(path, [&](const std::string& beside) {
        FileStream stream(beside);
        stream.Write(content);
        stream.Close();
    });
}

void AppendToFile(const std::string& path, std::string_view content) {
    FinishSave(path);
    if (std::optional<std::string> refused = UnfinishedSave(path)) return WriteFile(path, refused->append(content));
    MakeParent(path);
    std::ofstream stream(path, std::ios::binary | std::ios::app);
    if (!(stream << content << std::flush)) Fail(path, "cannot be written");
}

void CopyFile(const std::string& from, const std::string& to) {
    FinishSave(from);
    if (std::optional<std::string> refused = UnfinishedSave(from)) return WriteFile(to, *refused);
    Replace(to, [&](const std::string& beside) {
        MakeParent(to);
        Checked(from, [&](std::error_code& error) {
            return fs::copy_file(from, beside, fs::copy_options::overwrite_existing, error);
        });
    });
}

void MoveFile(const std::string& from, const std::string& to) {
    // If `from` is a file waiting for room, the target's new folder would take its place.
    const fs::path way = fs::path(to).lexically_relative(from);
    if (!way.empty() && way != "." && *way.begin() != "..") Fail(from, "cannot lie below itself");
    RefusedSaves moved(from), before(to);
    MakeParent(to);
    std::error_code missing; // the file may not be on disk yet
    if (moved.Empty() || fs::exists(from, missing)) Rename(from, to);
    before.Forget();
    moved.MoveTo(to);
}

void MakeFolder(const std::string& path) {
    Checked(path, [&](std::error_code& error) { return fs::create_directories(path, error); });
}

void DeleteFile(const std::string& path) {
    RefusedSaves gone(path);
    Checked(path, [&](std::error_code& error) { return fs::remove(path, error); });
    gone.Forget();
}

void DeleteFolder(const std::string& path) {
    RefusedSaves gone(path);
    Checked(path, [&](std::error_code& error) { return fs::remove_all(path, error); });
    gone.Forget();
}

std::vector<std::string> FilesIn(const std::string& folder) { return List(folder, false); }
std::vector<std::string> FoldersIn(const std::string& folder) { return List(folder, true); }

std::vector<std::string> FilesBelow(const std::string& folder) {
    std::vector<std::string> files = FilesIn(folder);
    for (const std::string& below : FoldersIn(folder)) {
        std::vector<std::string> more = FilesBelow(below);
        files.insert(files.end(), more.begin(), more.end());
    }
    return files;
}

FileStream::FileStream(const std::string& path) : path_(path) {
    MakeParent(path);
    stream_.open(path, std::ios::binary | std::ios::trunc);
    Check();
}

void FileStream::Write(std::string_view bytes) {
    stream_.write(bytes.data(), static_cast<std::streamsize>(bytes.size()));
    Check();
}

void FileStream::Flush() {
    stream_.flush();
    Check();
}

void FileStream::Close() {
    stream_.close();
    Check();
}

void FileStream::Check() const {
    if (!stream_) Fail(path_, "cannot be written");
}

AppFolders& Folders() {
    static AppFolders folders;
    return folders;
}

}

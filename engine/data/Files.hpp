#pragma once
#include "engine/base/Object.hpp"
#include <fstream>
#include <vector>

// Files of the device. Paths are UTF-8 with "/"; bytes travel in a std::string, as texts do. Whatever the disk refuses
// raises FileError.
namespace engine {

struct FileError : Error {
    using Error::Error;
};

bool FileExists(const std::string& path);
bool FolderExists(const std::string& path);
// 0 for a file that is missing.
std::int64_t FileSize(const std::string& path);

std::string ReadFile(const std::string& path);
// Without the mark that some editors put before UTF-8.
std::string ReadTextFile(const std::string& path);
std::vector<std::string> ReadLines(const std::string& path);

// Makes the parent folders. Should the program end meanwhile, the file holds the old or the new content, whole. What must
// outlive a power cut is written by SaveFile (Saves.hpp).
void WriteFile(const std::string& path, std::string_view content);
void AppendToFile(const std::string& path, std::string_view content);

// These make the parent folders too and replace a file that is there. Folders can be moved as well.
void CopyFile(const std::string& from, const std::string& to);
void MoveFile(const std::string& from, const std::string& to);

void MakeFolder(const std::string& path);
// What is not there is ignored.
void DeleteFile(const std::string& path);
void DeleteFolder(const std::string& path);

// Full paths, in the order of the file system.
std::vector<std::string> FilesIn(const std::string& folder);
std::vector<std::string> FoldersIn(const std::string& folder);
// A folder's own files before those of its subfolders.
std::vector<std::string> FilesBelow(const std::string& folder);

// Writes a long file piece by piece, from empty. To replace a file by it, write beside it and then MoveFile.
class FileStream {
public:
    explicit FileStream(const std::string& path);
    void Write(std::string_view bytes);
    void Flush();
    void Close();

private:
    void Check() const;
    std::string path_;
    std::ofstream stream_;
};

// Where the application keeps its files; the start of the program sets them.
struct AppFolders {
    std::string data;            // of the installed application; the name of its folder is the default game's name
    std::string persistent;      // what the application saves
    std::string streamingAssets; // content that comes with the application
};
AppFolders& Folders();

}

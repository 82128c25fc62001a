#pragma once
#include "engine/base/Object.hpp"
#include <fstream>
#include <vector>

// The device's files. Paths are UTF-8 with "/"; bytes are passed in a std::string, as texts are. If the disk refuses
// something, these functions throw FileError.
namespace engine {

struct FileError : Error {
    using Error::Error;
};

bool FileExists(const std::string& path);
bool FolderExists(const std::string& path);
// 0 for a file that is missing.
std::int64_t FileSize(const std::string& path);

std::string ReadFile(const std::string& path);
// Without the byte order mark that some editors put at the start of UTF-8.
std::string ReadTextFile(const std::string& path);
std::vector<std::string> ReadLines(const std::string& path);

// Creates the parent folders. If the program ends meanwhile, the file holds either the old content or the new one. For
// files that must survive a power cut, use SaveFile (Saves.hpp).
void WriteFile(const std::string& path, std::string_view content);
void AppendToFile(const std::string& path, std::string_view content);

// These also create the parent folders and replace an existing file. MoveFile moves folders, too.
void CopyFile(const std::string& from, const std::string& to);
void MoveFile(const std::string& from, const std::string& to);

void MakeFolder(const std::string& path);
// Missing files and folders are ignored.
void DeleteFile(const std::string& path);
void DeleteFolder(const std::string& path);

// Full paths, in the order of the file system.
std::vector<std::string> FilesIn(const std::string& folder);
std::vector<std::string> FoldersIn(const std::string& folder);
// A folder's own files before those of its subfolders.
std::vector<std::string> FilesBelow(const std::string& folder);

// Writes a long file piece by piece, starting with an empty one. To replace a file safely, write a new one beside it,
// then call MoveFile.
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

// Where the application keeps its files. Set at program start.
struct AppFolders {
    std::string data;            // the installed application; the folder it is in names the default game
    std::string persistent;      // what the application saves
    std::string streamingAssets; // content that comes with the application
};
AppFolders& Folders();

}

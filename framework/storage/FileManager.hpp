#pragma once
#include "engine/data/Files.hpp"
#include <optional>

namespace GameFramework {

// Files of the games, by full path. Texts are UTF-8. Missing files read as empty or none, they raise nothing. Saving makes
// the folders, deletes a plain file that stands where a folder is needed, and replaces the file as a whole: whatever
// happens meanwhile, the old or the new content is there.
class FileManager {
public:
    using Files = std::vector<std::string>;
    static FileManager& Instance();

    std::string ReadFileText(const std::string& path) const;
    std::optional<std::string> ReadFileBytes(const std::string& path) const;
    std::optional<std::vector<std::string>> ReadAllLines(const std::string& path) const;

    // False when the disk refused; the player then sees a notice, at most one in 3 seconds.
    bool SaveFile(const std::string& path, std::string_view text);
    bool SaveFileBytes(const std::string& path, std::string_view bytes) { return SaveFile(path, bytes); }
    // In another encoding than UTF-8, such as "UTF-16LE" or "GB18030". What the disk or the encoding refuses raises Error.
    void SaveFileByCode(const std::string& path, std::string_view text, const std::string& encoding);
    void SaveAllLines(const std::string& path, const std::vector<std::string>& lines);
    // Appends.
    void SaveLine(const std::string& path, std::string_view line);
    // A file that can't be understood keeps one copy, "name.bad", before new data takes its place.
    void KeepDamagedFile(const std::string& path);

    void CheckFileSavePath(const std::string& path);
    void CheckDirection(const std::string& folder);
    bool IsFileExists(const std::string& path) const { return engine::FileExists(path); }
    bool IsDirectoryExists(const std::string& path) const { return engine::FolderExists(path); }
    // 0 for a missing file.
    std::int64_t GetFileSize(const std::string& path) const { return engine::FileSize(path); }

    void DelFile(const std::string& path) { engine::DeleteFile(path); }
    void DelFolder(const std::string& folder) { engine::DeleteFolder(folder); }
    // Also where files are write-protected.
    void DelDir(const std::string& folder);
    // Empties the folder.
    void DeletDir(const std::string& folder);
    // Whether the folder held nothing but empty folders and is gone now.
    bool RemoveEmptyDirectory(const std::string& folder);
    void MoveFile(const std::string& source, const std::string& target);
    void MoveFolder(const std::string& source, const std::string& target);
    void CopyFile(const std::string& source, const std::string& target);

    // All files below a folder, its own before those of its subfolders. An extension has no "."; an empty one means all.
    std::optional<Files> GetAllFiles(const std::string& folder, const std::string& extension) const;
    std::optional<Files> GetAllFilesExcept(const std::string& folder, const std::string& extension) const;
    Files GetAllFilesIncludeList(const std::string& folder, std::vector<std::string>& extensions) const;
    Files GetAllFilesExceptList(const std::string& folder, std::vector<std::string>& extensions) const;
    // Of this folder alone.
    Files GetSubFiles(const std::string& folder, const std::string& extension) const;
    Files GetSubFilesExcept(const std::string& folder, const std::string& extension) const;
    std::optional<Files> GetSubFolders(const std::string& folder) const;

private:
    // Deletes a plain file that stands in its place.
    std::string FreeFolderOf(const std::string& path);
    void ShowSaveError();
    double nextSaveError_ = 0;
};

}

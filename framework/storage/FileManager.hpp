#pragma once
#include "engine/data/Files.hpp"
#include <optional>

namespace GameFramework {

// The games' files, by full path. Texts are UTF-8. Reading a missing file gives an empty result instead of throwing.
// Saving creates missing folders, deletes a plain file that is in the way of a folder, and replaces the file as a
// whole: whatever happens, it has either the old or the new content.
class FileManager {
public:
    using Files = std::vector<std::string>;
    static FileManager& Instance();

    std::string ReadFileText(const std::string& path) const;
    std::optional<std::string> ReadFileBytes(const std::string& path) const;
    std::optional<std::vector<std::string>> ReadAllLines(const std::string& path) const;

    // False if the disk refuses or is full. The player then sees a notice, at most one every 3 seconds.
    bool SaveFile(const std::string& path, std::string_view text);
    bool SaveFileBytes(const std::string& path, std::string_view bytes) { return SaveFile(path, bytes); }
    // Saves in an encoding other than UTF-8, such as "UTF-16LE" or "GB18030". Throws Error if the disk or the encoding
    // refuses the text.
    void SaveFileByCode(const std::string& path, std::string_view text, const std::string& encoding);
    void SaveAllLines(const std::string& path, const std::vector<std::string>& lines);
    // Appends.
    void SaveLine(const std::string& path, std::string_view line);
    // Keeps a copy of an unreadable file as "name.bad", before new data takes its place.
    void KeepDamagedFile(const std::string& path);

    void CheckFileSavePath(const std::string& path);
    void CheckDirection(const std::string& folder);
    bool IsFileExists(const std::string& path) const { return engine::FileExists(path); }
    bool IsDirectoryExists(const std::string& path) const { return engine::FolderExists(path); }
    // 0 for a missing file.
    std::int64_t GetFileSize(const std::string& path) const { return engine::FileSize(path); }

    void DelFile(const std::string& path) { engine::DeleteFile(path); }
    void DelFolder(const std::string& folder) { engine::DeleteFolder(folder); }
    // Also deletes write-protected files.
    void DelDir(const std::string& folder);
    // Empties the folder.
    void DeletDir(const std::string& folder);
    // True if the folder held nothing but empty folders and has been deleted.
    bool RemoveEmptyDirectory(const std::string& folder);
    void MoveFile(const std::string& source, const std::string& target);
    void MoveFolder(const std::string& source, const std::string& target);
    void CopyFile(const std::string& source, const std::string& target);

    // All files in a folder and below, its own before those of its subfolders. Extensions have no "."; for GetAllFiles,
    // an empty one means all.
    std::optional<Files> GetAllFiles(const std::string& folder, const std::string& extension) const;
    std::optional<Files> GetAllFilesExcept(const std::string& folder, const std::string& extension) const;
    Files GetAllFilesIncludeList(const std::string& folder, std::vector<std::string>& extensions) const;
    Files GetAllFilesExceptList(const std::string& folder, std::vector<std::string>& extensions) const;
    // Only the files directly in this folder.
    Files GetSubFiles(const std::string& folder, const std::string& extension) const;
    Files GetSubFilesExcept(const std::string& folder, const std::string& extension) const;
    std::optional<Files> GetSubFolders(const std::string& folder) const;

private:
    // Deletes a plain file that is in the folder's place.
    std::string FreeFolderOf(const std::string& path);
    void ShowSaveError();
    double nextSaveError_ = 0;
};

}

#include "framework/storage/FileManager.hpp"
#include "engine/base/Log.hpp"
#include "engine/base/Text.hpp"
#include "engine/data/Saves.hpp"
#include "engine/time/Clock.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/HostServices.hpp"
#include "framework/storage/FilePathHelper.hpp"
#include "framework/storage/StringTools.hpp"
#include "framework/ui/GameFrameWorkLang.hpp"
#include <filesystem>
#include <iconv.h>

namespace GameFramework {
namespace {

constexpr double SecondsBetweenSaveErrors = 3;

std::string Encode(std::string_view text, const std::string& encoding) {
    iconv_t converter = iconv_open(encoding.c_str(), "UTF-8");
    if (converter == iconv_t(-1)) throw Error("There is no encoding " + encoding);
    constexpr std::size_t MostBytesEach = 4; // one more for the byte order mark
    std::string encoded(MostBytesEach * (text.size() + 1), '\0');
    char *from = const_cast<char*>(text.data()), *to = encoded.data();
    std::size_t left = text.size(), room = encoded.size();
    const bool all = iconv(converter, &from, &left, &to, &room) != std::size_t(-1);
    iconv_close(converter);
    if (!all) throw Error("The text can't be written in " + encoding);
    encoded.resize(encoded.size() - room);
    return encoded;
}

std::string ExtensionOf(const std::string& path) { return FilePathHelper::GetExName(path).value_or(""); }

template<class Wanted>
FileManager::Files Select(const FileManager::Files& files, const Wanted& wanted) {
    FileManager::Files selected;
    for (const std::string& file : files)
        if (wanted(ExtensionOf(file))) selected.push_back(StringTools::ChangePathFormat(file));
    return selected;
}

}

FileManager& FileManager::Instance() {
    static FileManager instance;
    return instance;
}

std::string FileManager::ReadFileText(const std::string& path) const {
    return IsFileExists(path) ? ReadTextFile(path) : std::string();
}
std::optional<std::string> FileManager::ReadFileBytes(const std::string& path) const {
    return IsFileExists(path) ? std::optional(ReadFile(path)) : std::nullopt;
}
std::optional<std::vector<std::string>> FileManager::ReadAllLines(const std::string& path) const {
    return IsFileExists(path) ? std::optional(ReadLines(path)) : std::nullopt;
}

bool FileManager::SaveFile(const std::string& path, std::string_view text) {
    try {
        FreeFolderOf(path); // the engine then creates the folder
        engine::SaveFile(path, text);
        return true;
    } catch (const FileError&) {
        ShowSaveError();
        return false;
    }
}

void FileManager::SaveFileByCode(const std::string& path, std::string_view text, const std::string& encoding) {
    CheckFileSavePath(path);
    WriteFile(path, Encode(text, encoding));
}

void FileManager::SaveAllLines(const std::string& path, const std::vector<std::string>& lines) {
    CheckFileSavePath(path);
    std::string text;
    for (const std::string& line : lines) text.append(line) += '\n';
    WriteFile(path, text);
}

void FileManager::SaveLine(const std::string& path, std::string_view line) {
    CheckFileSavePath(path);
    AppendToFile(path, std::string(line) + "\n");
}

void FileManager::KeepDamagedFile(const std::string& path) {
    try {
        if (IsFileExists(path)) engine::CopyFile(path, path + ".bad");
    } catch (const FileError& error) {
        LogWarning(error.what());
    }
}

void FileManager::ShowSaveError() {
    double now = Time().Time();
    if (now < nextSaveError_) return;
    nextSaveError_ = now + SecondsBetweenSaveErrors;
    Host().ShowToast(GameFrameWorkLang::Get("GF.SaveDataError"));
}

std::string FileManager::FreeFolderOf(const std::string& path) {
    std::size_t separator = path.rfind('/');
    if (separator == std::string::npos) separator = path.rfind('\\');
    std::string folder = separator == std::string::npos ? "" : path.substr(0, separator);
    if (!folder.empty() && IsFileExists(folder)) DelFile(folder);
    return folder;
}

void FileManager::CheckFileSavePath(const std::string& path) {
    if (std::string folder = FreeFolderOf(path); !folder.empty()) CheckDirection(folder);
}

void FileManager::CheckDirection(const std::string& folder) {
    if (!IsDirectoryExists(folder)) MakeFolder(folder);
}

void FileManager::DelDir(const std::string& folder) {
    if (!IsDirectoryExists(folder)) return;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder))
        if (!entry.is_symlink())
            std::filesystem::permissions(entry.path(), std::filesystem::perms::owner_all,
                                         std::filesystem::perm_options::add);
    DelFolder(folder);
}

void FileManager::DeletDir(const std::string& folder) {
    try {
        if (!IsDirectoryExists(folder)) return;
        for (const std::string& subfolder : FoldersIn(folder)) DelFolder(subfolder);
        for (const std::string& file : FilesIn(folder)) DelFile(file);
    } catch (const std::exception& error) {
        CLog::Log("删除文件夹发生异常=" + std::string(error.what()));
    }
}

bool FileManager::RemoveEmptyDirectory(const std::string& folder) {
    if (folder.empty()) throw Error("Directory name is invalid.");
    try {
        if (!IsDirectoryExists(folder)) return false;
        bool empty = true;
        for (const std::string& subfolder : FoldersIn(folder)) empty &= RemoveEmptyDirectory(subfolder);
        if (!empty || !FilesIn(folder).empty()) return false;
        DelFolder(folder);
        return true;
    } catch (const std::exception&) {
        return false;
    }
}

void FileManager::MoveFile(const std::string& source, const std::string& target) {
    if (IsFileExists(source)) engine::MoveFile(source, target);
}

void FileManager::MoveFolder(const std::string& source, const std::string& target) {
    if (!IsDirectoryExists(source)) return;
    // Creates the parents. The rename refuses to replace a folder that isn't empty.
    MakeFolder(target);
    std::error_code error;
    std::filesystem::rename(source, target, error);
    if (error) throw FileError("Cannot move " + source + " to " + target + ": " + error.message());
}

void FileManager::CopyFile(const std::string& source, const std::string& target) {
    if (!IsFileExists(source)) return;
    CheckFileSavePath(target);
    engine::CopyFile(source, target);
}

std::optional<FileManager::Files> FileManager::GetAllFiles(const std::string& folder,
                                                           const std::string& extension) const {
    if (!IsDirectoryExists(folder)) return std::nullopt;
    return Select(FilesBelow(folder),
                  [&](const std::string& each) { return extension.empty() || ToLower(each) == ToLower(extension); });
}

std::optional<FileManager::Files> FileManager::GetAllFilesExcept(const std::string& folder,
                                                                 const std::string& extension) const {
    if (!IsDirectoryExists(folder)) return std::nullopt;
    return Select(FilesBelow(folder), [&](const std::string& each) { return each != extension; });
}

namespace {
auto IsIn(std::vector<std::string>& extensions) {
    for (std::string& extension : extensions) extension = ToLower(extension);
    return [&extensions](const std::string& each) {
        return std::find(extensions.begin(), extensions.end(), ToLower(each)) != extensions.end();
    };
}
}

FileManager::Files FileManager::GetAllFilesIncludeList(const std::string& folder,
                                                       std::vector<std::string>& extensions) const {
    return Select(FilesBelow(folder), IsIn(extensions));
}

FileManager::Files FileManager::GetAllFilesExceptList(const std::string& folder,
                                                      std::vector<std::string>& extensions) const {
    return Select(FilesBelow(folder), std::not_fn(IsIn(extensions)));
}

FileManager::Files FileManager::GetSubFiles(const std::string& folder, const std::string& extension) const {
    if (!IsDirectoryExists(folder)) return {};
    return Select(FilesIn(folder), [&](const std::string& each) { return each == extension; });
}

FileManager::Files FileManager::GetSubFilesExcept(const std::string& folder, const std::string& extension) const {
    if (!IsDirectoryExists(folder)) return {};
    return Select(FilesIn(folder), [&](const std::string& each) { return each != extension; });
}

std::optional<FileManager::Files> FileManager::GetSubFolders(const std::string& folder) const {
    if (!IsDirectoryExists(folder)) return std::nullopt;
    Files folders = FoldersIn(folder);
    for (std::string& each : folders) each = StringTools::ChangePathFormat(each);
    return folders;
}

}

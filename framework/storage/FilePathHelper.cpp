#include "framework/storage/FilePathHelper.hpp"
#include <algorithm>

namespace GameFramework {
namespace {

constexpr auto npos = std::string::npos;

// Where the extension starts if folders are separated by this character.
std::size_t ExtensionStart(const std::string& path, char separator) {
    std::size_t folder = path.rfind(separator);
    if (folder == npos) return npos;
    std::size_t point = path.find('.', folder);
    if (point != npos) return std::max(folder + 3, path.rfind('.') + 1);
    std::size_t parent = folder == 0 ? npos : path.rfind(separator, folder - 1);
    return parent == npos || parent + 1 == folder ? folder + 3 : folder + 1;
}

std::size_t NameStart(const std::string& path, char separator) {
    std::size_t folder = path.rfind(separator);
    return folder == npos ? npos : folder + 1;
}

FilePathHelper::Text From(const std::string& path, std::size_t start) {
    return start < path.size() ? FilePathHelper::Text(path.substr(start)) : std::nullopt;
}

}

FilePathHelper::Text FilePathHelper::GetExName(const std::string& path) {
    return From(path, std::min(ExtensionStart(path, '\\'), ExtensionStart(path, '/')));
}

FilePathHelper::Text FilePathHelper::GetFileName(const std::string& path) {
    return From(path, std::min(NameStart(path, '\\'), NameStart(path, '/')));
}

FilePathHelper::Text FilePathHelper::GetPackName(const std::string& path) {
    Text name = From(path, NameStart(path, '\\'));
    return name && name->find('.') == npos ? name : std::nullopt;
}

FilePathHelper::Text FilePathHelper::GetTableName(const std::string& path) {
    for (std::size_t folder = path.find('\\'); folder != npos; folder = path.find('\\', folder + 1)) {
        std::size_t end = path.find_first_of("\\.", folder + 1);
        if (end != npos && path[end] == '.' && end > folder + 1) return path.substr(folder + 1, end - folder - 1);
    }
    return std::nullopt;
}

std::string FilePathHelper::RemoveExName(const std::string& path) {
    std::size_t start = path.find_first_not_of('.');
    std::size_t point = start == npos ? npos : path.find('.', start);
    return point == npos ? path : path.substr(start, point - start);
}

}

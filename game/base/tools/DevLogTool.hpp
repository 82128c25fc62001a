#pragma once
#include <string>
#include <string_view>

namespace Proj_vekt {

// What developers want to see: coloured lines that the console can filter by a tag, and saves as files of their own.
struct DevLogTool {
    static void LogByColor(std::string_view tag, std::string_view message, std::string_view color);
    static void LogDev(std::string_view message);

    // A file beside the player's settings.
    static std::string GetRoleSaveJsonPath(std::string_view name);
    static void SaveJsonToFile(const std::string& path, std::string_view content);
    // Empty when it cannot be read.
    static std::string ReadJsonFromFile(const std::string& path);
};

}

#pragma once
#include <string>
#include <string_view>

namespace Proj_vekt {

// Output for developers: coloured log lines that the console can filter by tag, and saves written to separate files.
struct DevLogTool {
    static void LogByColor(std::string_view tag, std::string_view message, std::string_view color);
    static void LogDev(std::string_view message);

    // The path of a file next to the player's settings.
    static std::string GetRoleSaveJsonPath(std::string_view name);
    static void SaveJsonToFile(const std::string& path, std::string_view content);
    // Empty if the file can't be read.
    static std::string ReadJsonFromFile(const std::string& path);
};

}

#include "game/base/tools/DevLogTool.hpp"
#include "engine/base/Text.hpp"
#include "engine/data/Files.hpp"
#include "framework/core/CLog.hpp"
#include "framework/storage/GamePath.hpp"

namespace Proj_vekt {
using namespace GameFramework;

void DevLogTool::LogByColor(std::string_view tag, std::string_view message, std::string_view color) {
    CLog::Log(Format("<color=" + std::string(color) + ">" + std::string(message) + "</color>") +
              "\nCPAPI:{\"cmd\":\"Filter\" \"name\":\"" + std::string(tag) + "\"}");
}
void DevLogTool::LogDev(std::string_view message) { LogByColor("Dev", message, "#E0FFFF"); }

std::string DevLogTool::GetRoleSaveJsonPath(std::string_view name) {
    return GamePath::Instance().UserDataPath() + AsPathPart(name) + ".json";
}
void DevLogTool::SaveJsonToFile(const std::string& path, std::string_view content) { WriteFile(path, content); }
std::string DevLogTool::ReadJsonFromFile(const std::string& path) {
    try {
        return ReadFile(path);
    } catch (const FileError&) {
        return {};
    }
}

}

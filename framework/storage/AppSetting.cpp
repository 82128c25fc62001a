#include "framework/storage/AppSetting.hpp"
#include "engine/base/Text.hpp"
#include "engine/data/Files.hpp"
#include "engine/data/Json.hpp"
#include "engine/data/WebRequest.hpp"
#include "framework/core/CLog.hpp"
#include "framework/resources/KeywordEncryption.hpp"
#include <filesystem>

namespace GameFramework {
namespace {

std::string reruRizaName;
bool projectSettingAsked = false;

std::string GameFolder(const std::string& content) {
    return content + "/" + AppSetting::PlatformName() + "/" + KeywordEncryption::GetValue(AppSetting::ReruRizaName()) +
           "/";
}

}

const std::string& AppSetting::ReruRizaName() {
    if (reruRizaName.empty()) {
        std::vector<std::string> path = Split(Folders().data, "/");
        if (path.size() >= 2) reruRizaName = path[path.size() - 2];
    }
    return reruRizaName;
}

void AppSetting::SetReruRizaName(std::string name) { reruRizaName = std::move(name); }

// The content builder writes one folder for all platforms that run this program.
std::string AppSetting::PlatformName() { return "Android"; }

std::string AppSetting::StreamingAssetsPath() { return GameFolder(Folders().streamingAssets); }

std::string AppSetting::StreamingAssetsURL() {
    if (platformType != EPlatformType::RPWebGL_DY || Webgl_dy_RemoteURL.empty()) return StreamingAssetsPath();
    CLog::Log(LogTAG::GFDefault, "当前渠道为抖音小游戏，本地资源读取路径改为Remote");
    return GameFolder(Webgl_dy_RemoteURL);
}

std::string AppSetting::PersistentDataPath() { return Folders().persistent + "/" + PlatformName() + "/"; }

std::string AppSetting::DataPath() { return Folders().data + "/"; }

std::string AppSetting::ExportResBaseDir() {
    return std::filesystem::absolute("ProtoConfig/Product/AssetBundles/").generic_string();
}

Routine AppSetting::LoadProjectSetting() {
    if (std::exchange(projectSettingAsked, true)) co_return;
    Own<WebRequest> request = Make<WebRequest>(Folders().streamingAssets + "/ProjectSetting.json");
    if (co_await request->Send())
        PSetting = FromJson<ProjectSetting>(request->Answer());
    else
        CLog::Warning(request->ErrorText());
}

}

#include "framework/storage/GamePath.hpp"
#include "engine/base/Guarded.hpp"
#include "engine/base/Text.hpp"
#include "engine/data/Files.hpp"
#include "framework/core/CLog.hpp"
#include "framework/storage/AppSetting.hpp"
#include "framework/storage/GlobalData.hpp"

namespace GameFramework {

namespace {

// The game starts even if the disk is full. Saving a file creates its folder.
void MakeFolders(const std::vector<std::string>& folders) {
    for (const std::string& folder : folders) Guarded("A folder of the game", [&] { MakeFolder(folder); });
}

}

GamePath& GamePath::Instance() {
    static GamePath instance;
    return instance;
}

GamePath::GamePath() : root_(Folders().persistent + "/LocalFile/") {
    MakeFolders({root_, LogPath(), UserDataPath(), AssetsDataPath()});
}

std::string GamePath::StreamingAssetsPath() const { return Folders().streamingAssets; }

std::optional<std::string> GamePath::GetXcodeIosPath() const {
    CLog::Warning("当前平台不是IOS，此方法返回null");
    return std::nullopt;
}

void GamePath::FindReruRizaPath() {
    ReshReruRizaDataPath();
    patchList_ = AssetsDataPath() + AsPathPart(AppSetting::ReruRizaName()) + "/";
    patchFiles_ = patchList_ + "Data/";
    MakeFolders({gameData_, userData_, patchList_, patchFiles_});
}

void GamePath::ReshReruRizaDataPath() {
    gameData_ = root_ + AsPathPart(AppSetting::ReruRizaName()) + "/";
    std::string user = GlobalData::LoginUserID();
    userData_ = user.empty() ? gameData_ : gameData_ + AsPathPart(user) + "/";
}

void GamePath::CreateUserFolder(const std::string& userId) {
    if (userId.empty()) return CLog::Log(LogTAG::GFDefault, "创建用户文件夹失败，用户ID为空");
    MakeFolders({root_ + AsPathPart(AppSetting::ReruRizaName()) + "/" + AsPathPart(userId) + "/"});
}

bool StaysInFolder(std::string_view name) {
    return !name.starts_with('/') && name.find("..") == name.npos && name.find_first_of("\\:") == name.npos;
}

std::string AsPathPart(std::string_view name) {
    if (name == "." || name == "..") return "%" + std::string(name);
    std::string part;
    for (char c : name) {
        bool leadsElsewhere = c == '/' || c == '\\' || c == ':' || static_cast<unsigned char>(c) < ' ';
        part += leadsElsewhere ? Format("%{0:X2}", static_cast<int>(c)) : std::string(1, c);
    }
    return part;
}

}

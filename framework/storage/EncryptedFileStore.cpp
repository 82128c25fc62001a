#include "framework/storage/EncryptedFileStore.hpp"
#include "engine/base/Log.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/MD5Utils.hpp"
#include "framework/core/ServiceSettings.hpp"
#include "framework/storage/AppSetting.hpp"
#include "framework/storage/FileManager.hpp"
#include "framework/storage/GameDataVersionMgr.hpp"
#include "framework/storage/GamePath.hpp"
#include "framework/storage/PrivateTexts.hpp"
#include "framework/storage/XXTEAHelper.hpp"

namespace GameFramework {
namespace {

std::string DataFilePath(const std::string& name, bool perUser) {
    const GamePath& paths = GamePath::Instance();
    return (perUser ? paths.ReruRizaDataPath() : paths.ReruRizaDataBasePath()) + name + ".txt";
}

std::string Read(const std::string& path, const std::string& key) {
    auto bytes = FileManager::Instance().ReadFileBytes(path);
    return bytes ? XXTEAHelper::Decrypt(*bytes, key) : std::string();
}

}

void EncryptedFileStore::SaveGameData(const std::string& path, std::string_view text) {
    try {
        FileManager::Instance().SaveFileBytes(path, XXTEAHelper::Encrypt(text, Services().dataFileKey));
    } catch (const std::exception& error) {
        CLog::Error("存储本地文件发生异常：", error.what());
    }
}

std::string EncryptedFileStore::ReadGameData(const std::string& path) {
    try {
        return Read(path, Services().dataFileKey);
    } catch (const std::exception& error) {
        FileManager::Instance().KeepDamagedFile(path);
        CLog::Error("读取本地文件[", path, "]发生异常", error.what());
        return {};
    }
}

bool EncryptedFileStore::SaveFileByEncrypt(const std::string& path, std::string_view text) {
    return FileManager::Instance().SaveFileBytes(path, XXTEAHelper::Encrypt(text, Services().generalFileKey));
}

std::string EncryptedFileStore::ReadFilByEncrypt(const std::string& path) {
    return Read(path, Services().generalFileKey);
}

void EncryptedFileStore::EncryptFile(const std::string& path) { SaveFileByEncrypt(path, ReadFile(path)); }

std::string EncryptedFileStore::DecryptString(std::string_view bytes) {
    return XXTEAHelper::Decrypt(bytes, Services().generalFileKey);
}

void EncryptedFileStore::EncryptAssetBundle(const std::string& path, const std::string& key) {
    try {
        std::string bundle = ReadFile(path), digest = MD5Utils::MD5(bundle), header;
        while (header.size() < AppSetting::BundleOffset) header += digest;
        std::reverse(header.begin(), header.end());
        header = XXTEAHelper::Encrypt(header, key.empty() ? Services().generalFileKey : key);
        header.resize(AppSetting::BundleOffset);
        WriteFile(path, header + bundle);
    } catch (const std::exception& error) {
        LogError("加密文件错误：" + path);
        LogError("异常信息：" + std::string(error.what()));
    }
}

bool EncryptedFileStore::SaveDataFile(const std::string& name, std::string_view text, bool perUser) {
    try {
        std::string path = DataFilePath(name, perUser);
        CLog::Log(LogTAG::GameModel, "Login:存储本地数据文件=savePath:[" + path + "]  str[" + ForLog(text) + "]");
        return FileManager::Instance().SaveFileBytes(path, XXTEAHelper::Encrypt(text, Services().dataFileKey));
    } catch (const std::exception& error) {
        CLog::Error("存储本地文件发生异常：", error.what());
        return false;
    }
}

std::string EncryptedFileStore::ReadDataFile(const std::string& name, bool perUser) {
    std::string path = DataFilePath(name, perUser);
    try {
        if (!FileExists(path)) return {};
        std::string text = Read(path, Services().dataFileKey);
        CLog::Log(LogTAG::GameModel, "Login:读取本地数据文件=savePath:[" + path + "]  str[" + ForLog(text) + "]");
        return text;
    } catch (const std::exception& error) {
        FileManager::Instance().KeepDamagedFile(path);
        if (perUser) GameDataVersionMgr::Instance().ForgetVersion(name);
        CLog::Error("读取[", name, "]本地文件发生异常:", error.what());
        return {};
    }
}

void EncryptedFileStore::KeepDamagedDataFile(const std::string& name, bool perUser) {
    FileManager::Instance().KeepDamagedFile(DataFilePath(name, perUser));
}

void EncryptedFileStore::DeleteDataFile(const std::string& name, bool perUser) {
    try {
        DeleteFile(DataFilePath(name, perUser));
    } catch (const std::exception& error) {
        CLog::Error("删除本地文件发生异常", error.what());
    }
}

void EncryptedFileStore::DeleteGameFolder() {
    // Without a name, this would be the folder of all games.
    if (AppSetting::ReruRizaName().empty())
        return CLog::Error("There is no running game whose folder could be emptied");
    FileManager::Instance().DeletDir(GamePath::Instance().RootPath() + AsPathPart(AppSetting::ReruRizaName()));
}

}

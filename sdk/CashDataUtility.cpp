#include "sdk/CashDataUtility.hpp"
#include "engine/data/Json.hpp"
#include "framework/core/CLog.hpp"
#include "framework/storage/AppSetting.hpp"
#include "framework/storage/FileManager.hpp"
#include "framework/storage/GamePath.hpp"

namespace GameFramework {
namespace {

CashData cashData;
GlobalCashData globalCashData;
std::optional<std::string> owner; // the game that cashData belongs to

std::string GameFile() {
    return GamePath::Instance().UserDataPath() + AsPathPart(AppSetting::ReruRizaName()) + "CashData.txt";
}
std::string GlobalFile() { return GamePath::Instance().UserDataPath() + "GlobalCashData.txt"; }

// A file that can't be read is kept under another name, and the data in memory stays as it is.
template<class T>
void Load(const std::string& path, const char* name, const char* loaded, T& data) {
    if (!FileManager::Instance().IsFileExists(path)) return;
    std::string text = FileManager::Instance().ReadFileText(path);
    if (auto read = FromJson<T>(text)) {
        data = *read;
    } else {
        CLog::Log(LogTAG::SDK, std::string(name) + "数据异常：" + text);
        FileManager::Instance().KeepDamagedFile(path);
    }
    CLog::Log(LogTAG::SDK, loaded + text);
}

template<class T>
void Save(const std::string& path, const char* saved, const T& data) {
    std::string text = ToJson(data);
    CLog::Log(LogTAG::SDK, saved + text);
    FileManager::Instance().SaveFile(path, text);
}

void LoadGame() {
    if (owner != AppSetting::ReruRizaName()) cashData = {};
    owner = AppSetting::ReruRizaName();
    Load(GameFile(), "CashData", "读取SDK数据:", cashData);
}

}

GuideCashData& CashData::GetGuideCashData(int guideId, std::vector<GuideCashData>& list) {
    for (GuideCashData& guide : list)
        if (guide.guideId == guideId) return guide;
    return list.emplace_back(GuideCashData{guideId});
}

CashData& CashDataUtility::SDKCashData() {
    if (owner != AppSetting::ReruRizaName()) LoadGame();
    return cashData;
}

GlobalCashData& CashDataUtility::SDKGlobalCashData() { return globalCashData; }

void CashDataUtility::LoadCashData() {
    LoadGame();
    Load(GlobalFile(), "GlobalCashData", "读取SDK全局数据:", globalCashData);
}

void CashDataUtility::SaveCashData() { Save(GameFile(), "缓存SDK数据:", SDKCashData()); }
void CashDataUtility::SaveGlobalCashData() { Save(GlobalFile(), "缓存SDK全局数据:", globalCashData); }

}

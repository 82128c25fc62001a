#include "framework/storage/UserDataPrefs.hpp"
#include "engine/base/OrderedMap.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/GameFrameEntry.hpp"
#include "framework/core/HostServices.hpp"
#include "framework/core/MD5Utils.hpp"
#include "framework/core/TimeModule.hpp"
#include "framework/storage/DataManagerPool.hpp"
#include "framework/storage/FileManager.hpp"
#include "framework/storage/GameConst.hpp"
#include "framework/storage/GamePath.hpp"
#include "framework/storage/Json.hpp"

namespace GameFramework {
namespace {

constexpr int ReadError = 1001;
constexpr int AutoSaveMinutes = 5;

struct Store {
    OrderedMap<std::string, UserVariable> variables;
    std::string savedDigest;
    bool ready = false;
    int autoSave = 0;
};
Store store;

std::string FilePath() { return GamePath::Instance().UserDataPath() + GameConst::UserDataFileName; }

const UserVariable* Find(const std::string& key) { return store.variables.Find(key); }

// Null if the setting can't be written.
UserVariable* ForWriting(const std::string& key) {
    if (!store.ready || key.empty()) return nullptr;
    UserVariable& variable = store.variables[key];
    variable.Key = key;
    return &variable;
}

std::optional<UserData> Read(const std::string& path) {
    try {
        return Tools::Json::ToObject<UserData>(FileManager::Instance().ReadFileText(path));
    } catch (const std::exception&) {
        return std::nullopt;
    }
}

}

void UserDataPrefs::OnInit() {
    if (store.ready) return CLog::Log(LogTAG::GFDefault, "UserDataPrefs已经初始化");
    store.ready = true;
    std::string path = FilePath();
    if (!FileExists(path)) return Host().Reportclient_error(ReadError, "文件不存在");
    std::optional<UserData> data = Read(path);
    if (!data) {
        FileManager::Instance().KeepDamagedFile(path);
        return Host().Reportclient_error(ReadError, "数据解析失败");
    }
    for (UserVariable& variable : data->UserDataList)
        if (!variable.Key.empty()) store.variables[variable.Key] = std::move(variable);
}

int UserDataPrefs::GetInt(const std::string& key, int otherwise) {
    const UserVariable* variable = Find(key);
    return variable ? variable->IntVar : otherwise;
}
float UserDataPrefs::GetFloat(const std::string& key, float otherwise) {
    const UserVariable* variable = Find(key);
    return variable ? variable->FloatVar : otherwise;
}
std::string UserDataPrefs::GetString(const std::string& key, const std::string& otherwise) {
    const UserVariable* variable = Find(key);
    return variable ? variable->StrVar.value_or(otherwise) : otherwise;
}
void UserDataPrefs::SetInt(const std::string& key, int value) {
    if (UserVariable* variable = ForWriting(key)) variable->IntVar = value;
}
void UserDataPrefs::SetFloat(const std::string& key, float value) {
    if (UserVariable* variable = ForWriting(key)) variable->FloatVar = value;
}
void UserDataPrefs::SetString(const std::string& key, std::string value) {
    if (UserVariable* variable = ForWriting(key)) variable->StrVar = std::move(value);
}
bool UserDataPrefs::HasKey(const std::string& key) { return Find(key) != nullptr; }
void UserDataPrefs::DeleteKey(const std::string& key) { store.variables.Remove(key); }
void UserDataPrefs::DeleteAll() { store.variables.Clear(); }

bool UserDataPrefs::OnSave() {
    if (DataManagerPool::IsSaveDisabled()) {
        CLog::Warning("UserDataPrefs数据存储功能被禁用了");
        return false;
    }
    if (!store.ready) return true;
    UserData data;
    for (const auto& [key, variable] : store.variables) data.UserDataList.push_back(variable);
    std::string text = Tools::Json::ToJson(data), digest = MD5Utils::MD5(text);
    if (digest == store.savedDigest) {
        CLog::Log("UserData数据没有发生变化，不存储");
        return true;
    }
    // If the text didn't reach the disk, the next save tries again.
    store.savedDigest = FileManager::Instance().SaveFile(FilePath(), text) ? digest : "";
    const UserVariable* user = Find(UserDataKey::LoginUserID);
    std::string userId = user ? user->StrVar.value_or("") : "";
    Host().ReportSaveUserData(!user ? "空" : userId.empty() ? "userId空" : userId);
    return !store.savedDigest.empty();
}

void UserDataPrefs::StartAutoSave() {
    auto& time = GameFrameEntry::GetModule<TimeModule>();
    if (store.autoSave != 0) time.RemoveTime(store.autoSave);
    store.autoSave = time.SetEveryMinute(
        [](int id, int) {
            if (id == store.autoSave) OnSave();
        },
        AutoSaveMinutes);
}

}

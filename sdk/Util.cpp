#include "sdk/Util.hpp"
#include "engine/base/Log.hpp"
#include "engine/base/Text.hpp"
#include "framework/core/CLog.hpp"
#include "framework/storage/AppSetting.hpp"
#include "framework/storage/EncryptedFileStore.hpp"
#include "framework/storage/FileManager.hpp"
#include "framework/storage/GamePath.hpp"
#include "framework/storage/PrivateTexts.hpp"

namespace GameFramework {
namespace {

std::string LoginFile() { return GamePath::Instance().UserDataPath() + Util::SaveFileName; }
std::string CommodityFile() {
    return GamePath::Instance().UserDataPath() + AsPathPart(AppSetting::ReruRizaName()) + Util::CommoditySaveFileName;
}

// A damaged file is kept under another name and treated as missing.
template<class T>
std::optional<T> ReadSaved(const std::string& path) {
    try {
        std::string text = EncryptedFileStore::ReadFilByEncrypt(path);
        if (text.empty()) return std::nullopt;
        if (auto value = FromJson<T>(text)) return value;
    } catch (const std::exception& error) {
        CLog::Error("读取本地文件[", path, "]发生异常", error.what());
    }
    FileManager::Instance().KeepDamagedFile(path);
    return std::nullopt;
}

}

Json Util::DataParse(const std::string& text) {
    Log("get callback data: " + WithoutSecrets(text));
    Json json = Json::Parse(text);
    return json.IsObject() ? json : Json();
}

std::optional<std::vector<Json>> Util::DataParses(const std::string& text) {
    Log("DataParses:get callback data: " + WithoutSecrets(text));
    Json json = Json::Parse(text);
    if (!json.IsList()) return std::nullopt;
    std::vector<Json> entries = json.Items();
    for (Json& entry : entries)
        if (!entry.IsObject()) entry = nullptr;
    return entries;
}

OrderedMap<std::string, std::string> Util::DataParseUserInfo(const std::string& text) {
    std::size_t first = text.find_first_not_of('{'), last = text.find_last_not_of('}');
    OrderedMap<std::string, std::string> pairs;
    if (first == text.npos || last == text.npos || last < first) return pairs;
    std::string* value = nullptr;
    for (const std::string& piece : Split(std::string_view(text).substr(first, last + 1 - first), ",")) {
        std::size_t equals = piece.find('=');
        if (equals != piece.npos) {
            std::string key(Trim(std::string_view(piece).substr(0, equals)));
            value = pairs.Add(key, piece.substr(equals + 1)) ? pairs.Find(key) : nullptr;
        } else if (value) {
            *value += "," + piece;
        }
    }
    return pairs;
}

std::optional<LoginUserData> Util::ResolveUserInfo(const std::string& userText) {
    if (userText.empty()) {
        CLog::Log("Login:用户数据解析失败，用户数据为空");
        return std::nullopt;
    }
    auto pairs = DataParseUserInfo(userText);
    LoginUserData user;
    for (const Field& field : TypeOf<LoginUserData>().fields)
        *static_cast<std::string*>(field.In(&user)) = pairs.Get(std::string(field.name));
    return user;
}

std::optional<LoginUserData> Util::ReadLoginUserInfo() { return ReadSaved<LoginUserData>(LoginFile()); }

// The password isn't saved: it is never needed again, and every copy of the game contains the file's key.
void Util::SaveLoginUserInfo(LoginUserData user) {
    user.password.clear();
    EncryptedFileStore::SaveFileByEncrypt(LoginFile(), ToJson(user));
}

void Util::DeleteLoginInfo() { FileManager::Instance().DelFile(LoginFile()); }

std::vector<Commodity> Util::ReadCommodityInfo() {
    return ReadSaved<std::vector<Commodity>>(CommodityFile()).value_or(std::vector<Commodity>());
}

void Util::SaveCommodityInfo(const std::vector<Commodity>& commodities) {
    EncryptedFileStore::SaveFileByEncrypt(CommodityFile(), ToJson(commodities));
}

void Util::DeleteCommodityInfo() { FileManager::Instance().DelFile(CommodityFile()); }

void Util::DeleteSDKCashInfo() {
    DeleteCommodityInfo();
    DeleteLoginInfo();
}

}

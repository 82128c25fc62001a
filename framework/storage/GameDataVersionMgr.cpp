#include "framework/storage/GameDataVersionMgr.hpp"
#include "engine/base/Log.hpp"
#include "engine/base/Text.hpp"
#include "engine/data/Files.hpp"
#include "engine/data/Json.hpp"
#include "engine/data/Saves.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include "framework/storage/AccountServices.hpp"
#include "framework/storage/DataManagerPool.hpp"
#include "framework/storage/EncryptedFileStore.hpp"
#include "framework/storage/GamePath.hpp"
#include "framework/storage/GlobalData.hpp"

namespace GameFramework {
namespace {

constexpr const char* VersionFile = "GameDataVer";
constexpr int NeverSaved = -1;

DataManagerPool& Pool() { return DataManagerPool::Instance(); }

GameDataVersionMgr::Versions ReadVersions() {
    GameDataVersionMgr::Versions versions;
    std::string text = EncryptedFileStore::ReadDataFile(VersionFile, true);
    for (const GameDataVersion& each :
         FromJson<std::vector<GameDataVersion>>(text).value_or(std::vector<GameDataVersion>()))
        versions.Add(each.dataKey, each.versionNumber);
    return versions;
}

void WriteVersions(const GameDataVersionMgr::Versions& versions) {
    std::vector<GameDataVersion> records;
    for (const auto& [key, version] : versions) records.push_back({key, version});
    EncryptedFileStore::SaveDataFile(VersionFile, ToJson(records), true);
}

bool Contains(const std::vector<std::string>& keys, const std::string& key) {
    return std::find(keys.begin(), keys.end(), key) != keys.end();
}

// The keys that the second table lacks or has in an older version.
std::vector<std::string> Newer(const GameDataVersionMgr::Versions& versions, const GameDataVersionMgr::Versions& than) {
    std::vector<std::string> newer;
    for (const auto& [key, version] : versions) {
        const int* other = than.Find(key);
        if (!other || *other < version) newer.push_back(key);
    }
    return newer;
}

// Data that has to match goes the same way, except what that side has never saved or has lost.
void Bring(const std::vector<std::string>& group, const GameDataVersionMgr::Versions& versions,
           std::vector<std::string>& way, std::vector<std::string>& otherWay) {
    for (const std::string& key : group) {
        const int* version = versions.Find(key);
        if (key != group.front() && (!version || *version == NeverSaved)) continue;
        std::erase(otherWay, key);
        if (!Contains(way, key)) way.push_back(key);
    }
}

}

GameDataVersionMgr& GameDataVersionMgr::Instance() {
    static GameDataVersionMgr instance;
    return instance;
}

void GameDataVersionMgr::UserLogin(std::int64_t uid, bool forceDownload, bool isNewPlayer) {
    step_ = Step::None;
    Account().ReportLoginStartSynData(uid, forceDownload, isNewPlayer);
    Log(Format("GameData:开始数据同步：Uid={0} IsNewPlayer={1} IsFocusUpdate={2}", uid, isNewPlayer, forceDownload));
    forceDownload_ = forceDownload;

    std::string userId = std::to_string(uid), lastUserId = GlobalData::LoginUserID();
    bool reload = userId != lastUserId;
    if (reload) {
        Account().ReportLoginSynDataChangeUser(lastUserId);
        Log("GameData:上次登陆的UserID:" + lastUserId);
    } else {
        Log("GameData:和上次登陆ID一样 不用刷新内存数据");
    }
    GlobalData::SetLoginUserID(userId);
    if (forceDownload) {
        Account().ReportLoginFocusUpdate();
        LogWarning("GameData:强制下载数据");
        reload = true;
    }
    GamePath::Instance().ReshReruRizaDataPath();

    Log("GameData:IsSynLocalData：" + std::to_string(GlobalData::IsSynLocalData));
    // The data on the device belongs to the previous user, if there was one.
    forceUpload_ = GlobalData::IsSynLocalData == 0 && isNewPlayer && lastUserId.empty();
    if (forceUpload_) {
        Account().ReportLoginFocusUpload();
        LogWarning("GameData:强制上传数据");
    } else if (reload) {
        Log("GameData:刷新一下内存数据");
        replaced_ = Pool().SyncedKeys();
        Pool().Reload(replaced_);
    }
    folder_ = GamePath::Instance().ReruRizaDataPath();
    LoadLocalVersions(userId);
    server_.Clear();
    theirs_.Clear();
    Account().RequestDataVersions(Pool().SyncedKeys());
}

void GameDataVersionMgr::LoadLocalVersions(const std::string& userId) {
    GamePath::Instance().CreateUserFolder(userId);
    Versions stored = ReadVersions();
    if (stored.Empty()) LogWarning("Login:用户[" + userId + "] 本地为拥有版本文件");

    sent_.Read();
    local_.Clear();
    unconfirmed_.clear();
    std::vector<std::string> keys = Pool().SyncedKeys();
    for (const auto& [key, version] : stored)
        if (Contains(keys, key)) local_.Add(key, version);
    for (const std::string& key : keys) local_.Add(key, NeverSaved);
    WriteLocalVersions();
}

void GameDataVersionMgr::WriteLocalVersions() const { WriteVersions(local_); }

bool GameDataVersionMgr::Closed() const {
    if (step_ != Step::Closed) return false;
    CLog::Log(LogTAG::GameModel, "数据同步模块被关闭");
    return true;
}

void GameDataVersionMgr::CloseSynData() {
    step_ = Step::Closed;
    forceDownload_ = forceUpload_ = false;
    downloads_.clear();
    uploads_.clear();
    std::vector<std::string> replaced = std::exchange(replaced_, {});
    std::string folder = std::exchange(folder_, {});
    if (folder.empty() || folder == GamePath::Instance().ReruRizaDataPath()) return;
    // Data that the sync hadn't replaced stays: it may hold progress that isn't in any file yet.
    Pool().Reload(replaced);
    LoadLocalVersions(GlobalData::LoginUserID());
}

void GameDataVersionMgr::ForgetUser() {
    const std::string folder = AsPathPart(GlobalData::LoginUserID());
    GlobalData::SetLoginUserID("");
    GlobalData::IsSynLocalData = 0;
    for (const std::string& key : Pool().SyncedKeys())
        DeleteFile(GamePath::Instance().ReruRizaDataBasePath() + key + ".txt");
    if (folder.empty()) return;
    for (const std::string& game : FoldersIn(GamePath::Instance().RootPath())) DeleteFolder(game + "/" + folder);
}

void GameDataVersionMgr::ReceiveServerVersions(const Versions& versions) {
    if (Closed()) return;
    for (const auto& [key, version] : versions) server_.Add(key, version);
    std::vector<std::string> deciding;
    if (!forceDownload_ && !forceUpload_)
        for (const auto& group : Pool().SyncedGroups())
            if (sent_.IsKnown(group.front()) && server_.Has(group.front())) deciding.push_back(group.front());
    if (deciding.empty()) {
        Compare();
        return Transfer();
    }
    step_ = Step::ComparesTexts;
    RequestData(deciding);
}

GameDataVersionMgr::Side GameDataVersionMgr::SideThatPlayed(const std::string& key) const {
    const std::string* theirs = theirs_.Find(key);
    if (!theirs) return Contains(downloads_, key) ? Side::Service : Contains(uploads_, key) ? Side::Device : Side::None;
    const std::string mine = EncryptedFileStore::ReadDataFile(key, true);
    if (*theirs == mine) return Side::None;
    const bool isDamaged = Json::Parse(mine).IsObject() && !Json::Parse(*theirs).IsObject();
    const bool isFurther = key == LeadingKey && IsFurther(mine, *theirs);
    return isDamaged || isFurther || (!mine.empty() && sent_.IsOlder(key, *theirs, mine)) ? Side::Device
                                                                                          : Side::Service;
}

void GameDataVersionMgr::Compare() {
    downloads_.clear();
    uploads_.clear();
    // For a new player, the service may have nothing to download yet.
    if (forceDownload_ && !(forceUpload_ && server_.Empty())) {
        downloads_ = server_.Keys();
    } else if (forceUpload_) {
        uploads_ = local_.Keys();
        for (std::size_t i = 0; i < uploads_.size(); ++i) LogWarning("GameData:触发老用户数据绑定,强制上传本地数据");
    } else {
        downloads_ = Newer(server_, local_);
        uploads_ = Newer(local_, server_);
        for (const auto& group : Pool().SyncedGroups()) {
            const Side side = SideThatPlayed(group.front());
            if (side == Side::Service) Bring(group, server_, downloads_, uploads_);
            if (side == Side::Device) Bring(group, local_, uploads_, downloads_);
        }
    }
}

void GameDataVersionMgr::Transfer() {
    step_ = Step::Transfers;
    EndWhenDone();
    // Copies, because answers may arrive during these calls and change the lists.
    std::vector<std::string> downloads = downloads_, uploads = uploads_;
    if (!downloads.empty()) {
        CLog::Log("需要下载的数据：" + Join(downloads, ","));
        Account().ReportLoginSynDataNeedUpdateData(downloads);
        RequestData(downloads);
    }
    if (uploads.empty()) return;
    Account().ReportLoginSynDataNeedUploadData(uploads);
    if (IsUseOldDataUpload) return Pool().UploadKeys(uploads);
    for (const std::string& key : uploads) {
        CLog::Log(LogTAG::GameModel, "Login:需要上传数据[" + key + "]");
        Account().QueueDataUpload(key, EncryptedFileStore::ReadDataFile(key, true));
    }
}

void GameDataVersionMgr::RequestData(const std::vector<std::string>& keys) { Account().RequestGetData(keys); }

void GameDataVersionMgr::ReceivePlayerData(const std::vector<PlayerDataRecord>& records) {
    if (Closed()) return;
    if (step_ == Step::ComparesTexts) {
        for (const PlayerDataRecord& record : records) theirs_[record.dataKey] = record.JsonData;
        Compare();
        return Transfer();
    }
    TakeRecords(records);
    if (step_ == Step::Transfers) EndWhenDone();
}

void GameDataVersionMgr::TakeRecords(const std::vector<PlayerDataRecord>& records) {
    const SaveTogether group; // the player's gold must not arrive without the tasks that paid it
    for (const PlayerDataRecord& record : records) {
        Pool().ApplyServerData(record.dataKey, record.JsonData);
        if (step_ != Step::Transfers) continue;
        if (!Contains(replaced_, record.dataKey)) replaced_.push_back(record.dataKey);
        std::erase(downloads_, record.dataKey);
        CLog::Log("收到游戏数据：,还剩" + std::to_string(downloads_.size()));
        if (record.versionNumber == NeverSaved)
            LogWarning(Format("GameData:数据[{0}]版本号异常[{1}]", record.dataKey, record.versionNumber));
        else if (int* version = local_.Find(record.dataKey))
            *version = record.versionNumber;
    }
}

void GameDataVersionMgr::OnUploadSuccess(const Versions& versions, const std::vector<std::string>& savedAgain) {
    if (step_ != Step::Transfers) return TakeOver(versions, savedAgain);
    const GamePath& paths = GamePath::Instance();
    for (const auto& [key, version] : versions) {
        if (Contains(savedAgain, key)) continue;
        CLog::Log(LogTAG::GameModel, "GameData:数据上传成功" + key);
        std::erase(uploads_, key);
        CLog::Log(LogTAG::GameModel, "GameData:剩余同步数据个数" + std::to_string(uploads_.size()));
        sent_.Confirm(key);
        int* local = local_.Find(key);
        if (!local) continue;
        *local = version;
        const std::string offline = paths.ReruRizaDataBasePath() + key + ".txt";
        if (!forceUpload_ || !FileExists(offline)) continue;
        try {
            CopyFile(offline, paths.ReruRizaDataPath() + key + ".txt");
        } catch (const FileError& error) {
            CLog::Error("离线数据覆盖账号数据发生错误：" + std::string(error.what()));
        }
    }
    EndWhenDone();
}

// An ordinary save has reached the service.
void GameDataVersionMgr::TakeOver(const Versions& versions, const std::vector<std::string>& savedAgain) {
    for (const auto& [key, version] : versions) {
        int* local = local_.Find(key);
        if (!local) continue;
        const bool isNewer = Contains(savedAgain, key);
        *local = version + isNewer;
        if (isNewer) continue;
        unconfirmed_.erase(key);
        sent_.Confirm(key);
    }
    WriteLocalVersions();
}

void GameDataVersionMgr::OnUploadLost(const std::vector<std::string>& keys) {
    for (const std::string& key : keys)
        if (int* local = local_.Find(key)) ++*local;
    WriteLocalVersions();
}

void GameDataVersionMgr::MarkLocalChange(const std::string& key) {
    if (key.empty()) return CLog::Error("GameData:AddGameVer时，DataKey为空");
    if (!unconfirmed_.insert(key).second) return;
    if (!local_.Has(key)) local_[key] = NeverSaved;
    ++local_[key];
    WriteLocalVersions();
}

void GameDataVersionMgr::ForgetVersion(const std::string& key) {
    if (key == VersionFile || key == SentTexts::FileName) return;
    sent_.Forget(key);
    local_.Remove(key);
    unconfirmed_.erase(key);
    Versions stored = ReadVersions(); // before a login, they are only in the file
    if (stored.Remove(key)) WriteVersions(stored);
}

void GameDataVersionMgr::EndWhenDone() {
    if (!downloads_.empty() || !uploads_.empty()) return;
    if (forceUpload_) {
        Log("Login:账号数据同步 强制上传数据完成，把本地数据标识成无法再次绑定");
        GlobalData::IsSynLocalData = 1;
    }
    Account().ReportLoginSynDataActionSucess();
    step_ = Step::None;
    WriteLocalVersions();
    Log("Login:同步数据完成");
    MsgDispatcher::SendMessage(GlobalEventType::LoginSynDataOver);
}

}

#include "game/home/account/MorluLocalDataManager.hpp"
#include "common/statistics/GameStatisticsExpansion.hpp"
#include "engine/data/Preferences.hpp"
#include "engine/data/Saves.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/GameStartEntry.hpp"
#include "framework/storage/EncryptedFileStore.hpp"
#include "framework/storage/FileManager.hpp"
#include "framework/storage/GameDataVersionMgr.hpp"
#include "framework/storage/GamePath.hpp"
#include "framework/storage/GlobalData.hpp"
#include "framework/ui/UpdateManager.hpp"
#include "game/base/GameModule.hpp"
#include "game/home/account/MorluControl.hpp"
#include "game/home/tasks/ActivityAchievementTaskControl.hpp"

namespace Proj_vekt {
namespace {

// The parts of the second game's files that are needed here.
struct LevelData {
    int levelId = -1, adsPlayCount = 0, VarID = -1;
};
BOOST_DESCRIBE_STRUCT(LevelData, (), (levelId, adsPlayCount, VarID))
struct FightuserData {
    std::vector<int> unlockCharacters;
};
BOOST_DESCRIBE_STRUCT(FightuserData, (), (unlockCharacters))

template<class Record>
std::optional<Record> Read(const std::string& path) {
    const std::string text = EncryptedFileStore::ReadGameData(path);
    return text.empty() ? std::nullopt : FromJson<Record>(text);
}

}

const std::vector<std::string> MorluLocalDataManager::MorluSaveFiles{
    "FightManager.txt", "GuideManager.txt", "ItemManager.txt",
    "LevelManager.txt", "SkinManager.txt",  "CommonGameModuleGameStatisticsManager.txt"};

std::string MorluLocalDataManager::Root() { return GamePath::Instance().RootPath() + "Proj_morlu"; }
std::string MorluLocalDataManager::Folder() { return uid_.empty() ? Root() : Root() + "/" + uid_; }

void MorluLocalDataManager::OnSave() {
    if (!uploadPending_ && GameStartEntry::EnterGame) return;
    uploadPending_ = false;
    SaveLocalData(ToJson(data_));
}

void MorluLocalDataManager::Load(const std::string& json, bool fromServer) {
    const std::string last = ToJson(data_.morluDataModels);
    data_ = ReadRecord<MorluLocalData>(json);
    if (data_.morluDataModels.Empty())
        for (const std::string& name : MorluSaveFiles) data_.morluDataModels[name];
    const bool playedElsewhere =
        fromServer && ToJson(data_.morluDataModels) != last && GameDataVersionMgr::Instance().KnowsWhoPlayed(DataKey());
    uid_.clear();
    if (applying_) StopRoutine(applying_);
    applying_ = UpdateManager::Instance()->StartRoutine(ApplyMorluData(json.empty(), playedElsewhere));
}

void MorluLocalDataManager::GiveToUser() {
    if (uid_.empty() && !applying_) applying_ = UpdateManager::Instance()->StartRoutine(ApplyMorluData(false, false));
}

Routine MorluLocalDataManager::ApplyMorluData(bool isNew, bool playedElsewhere) {
    co_await Until([] { return GameStartEntry::EnterGame; });
    uid_ = AsPathPart(GlobalData::LoginUserID());
    const int varId = ThePreferences().GetInt(VarIdKey);
    if (!isNew) CLog::Warning("varid:", data_.varid, VarIdKey, varId);
    if (isNew || IsDeviceFurther() || (data_.varid < varId && !playedElsewhere))
        co_await ReadMorluData();
    else
        WriteMorluData();
    ActivityAchievementTaskControl::I().InitMorluEventCount();
}

bool MorluLocalDataManager::IsDeviceFurther() const {
    const std::optional<LevelData> device = Read<LevelData>(Folder() + "/LevelManager.txt"),
                                   record = FromJson<LevelData>(data_.morluDataModels.Get("LevelManager.txt"));
    return device && record && device->levelId > record->levelId;
}

Routine MorluLocalDataManager::ReadMorluData() {
    const std::string folder = Folder();
    if (!uid_.empty() && !FolderExists(folder)) {
        MorluControl::I().OnMineInit();
        co_await MorluControl::I().MoveMorluFile();
    }
    for (const std::string& name : MorluSaveFiles) {
        const std::string path = folder + "/" + name;
        if (!FileExists(path)) {
            FileManager::Instance().SaveFile(path, "");
            continue;
        }
        // An unreadable file must not replace the good copy.
        const std::string text = EncryptedFileStore::ReadGameData(path);
        if (!text.empty()) data_.morluDataModels[name] = text;
    }
    ReadMorluProgress(folder);
    uploadPending_ = true;
}

void MorluLocalDataManager::WriteMorluData() {
    const std::string folder = Folder();
    for (const std::string& name : MorluSaveFiles) {
        const std::string path = folder + "/" + name, text = data_.morluDataModels.Get(name);
        if (!text.empty())
            EncryptedFileStore::SaveGameData(path, text);
        else if (!FileExists(path))
            FileManager::Instance().SaveFile(path, "");
    }
    ReadMorluProgress(folder);
    if (uid_.empty()) return;
    for (const std::string& name : MorluSaveFiles) // the guest's, once the user's are on disk
        if (const std::string guests = Root() + "/" + name; FileExists(guests) && FinishSaves()) DeleteFile(guests);
}

void MorluLocalDataManager::ReadMorluProgress(const std::string& folder) {
    if (std::optional<LevelData> level = Read<LevelData>(folder + "/LevelManager.txt")) {
        adsCountOffset = std::max(level->adsPlayCount - data_.adsPlayCount, 0);
        if (data_.level != -1 && data_.level < level->levelId) FinishedOnce = true;
        data_.adsPlayCount = level->adsPlayCount;
        data_.level = levelId_ = level->levelId;
        data_.varid = level->VarID;
    } else {
        levelId_ = 1;
    }
    if (std::optional<FightuserData> fight = Read<FightuserData>(folder + "/FightManager.txt")) {
        int highest[2] = {};
        for (int id : fight->unlockCharacters)
            if (int kind = id / 1000; kind == 1 || kind == 2)
                highest[kind - 1] = std::max(highest[kind - 1], id % 1000);
        const MineStatisticsEventConfig& events = GameModule::Config().mineStatisticsEventConfig;
        GameStatisticsExpansion::SetEventCount(events.MorluUnlocakSoldier1, highest[0]);
        GameStatisticsExpansion::SetEventCount(events.MorluUnlocakSoldier2, highest[1]);
    }
}

}

#pragma once
#include "engine/base/OrderedMap.hpp"
#include "engine/time/Routine.hpp"
#include "framework/storage/DataManagerPool.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {

struct MorluLocalData {
    OrderedMap<std::string, std::string> morluDataModels; // the full text of each file
    int varid = -1;                                       // the second game's save counter when they were read
    int adsPlayCount = 0, level = -1;                     // when last read
};
BOOST_DESCRIBE_STRUCT(MorluLocalData, (), (morluDataModels, varid, adsPlayCount, level))

// Stores the second game's save inside the main game's, so that it reaches the account service and other devices. On
// entering the game, the newer of the two, the files on this device or this record, replaces the other. The save
// counter decides which is newer. It can't be compared across devices: a record played on another device wins, unless
// the files here have got further.
class MorluLocalDataManager : public DataManagerBase {
public:
    static constexpr ModelRegister Mark{"Proj_vekt", true};
    static const std::vector<std::string> MorluSaveFiles;
    // The key of the second game's save counter in the engine's preferences.
    static constexpr const char* VarIdKey = "MorluVarID";

    // The second game's level; 0 until it is known.
    int LevelId() const { return levelId_; }
    // Videos watched since the last read, and whether a level was finished.
    int adsCountOffset = 0;
    bool FinishedOnce = false;
    // The next save writes the record.
    void SetUploadData() { uploadPending_ = true; }

    // The user whose files these are, as a folder name; "" before the first login.
    static const std::string& Uid() { return uid_; }
    // The second game's folder, without a trailing "/".
    static std::string Root();

    // After a login: if nobody had logged in before, the second game's files now belong to this user.
    void GiveToUser();
    Routine ReadMorluData();
    void WriteMorluData();

    void OnInit() override { UpdataData(true); }
    void OnSave() override;
    bool FollowsGoods() const override { return false; }
    void UpdateDataCallBack(const std::string& json) override { Load(json, false); }
    void UpdateFromServer(const std::string& json) override { Load(json, true); }

private:
    void Load(const std::string& json, bool fromServer);
    Routine ApplyMorluData(bool isNew, bool playedElsewhere);
    bool IsDeviceFurther() const;
    void ReadMorluProgress(const std::string& folder);
    static std::string Folder();

    MorluLocalData data_;
    int levelId_ = 0;
    bool uploadPending_ = false;
    Ref<RunningRoutine> applying_;
    static inline std::string uid_;
};

}

#pragma once
#include "engine/base/OrderedMap.hpp"
#include "engine/time/Routine.hpp"
#include "framework/storage/DataManagerPool.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {

struct MorluLocalData {
    OrderedMap<std::string, std::string> morluDataModels; // the whole text of each file
    int varid = -1;                                       // the second mode's count of saves when they were read
    int adsPlayCount = 0, level = -1;                     // as last seen
};
BOOST_DESCRIBE_STRUCT(MorluLocalData, (), (morluDataModels, varid, adsPlayCount, level))

// Carries the save of the second game mode within that of the main game, so that it reaches the account service and other
// devices: whichever is newer, the files on this device or the record, replaces the other one when the game is entered. The
// number of saves tells which that is, but not against another device: what was played there goes on, unless the files have
// got further.
class MorluLocalDataManager : public DataManagerBase {
public:
    static constexpr ModelRegister Mark{"Proj_vekt", true};
    static const std::vector<std::string> MorluSaveFiles;
    // Where the second mode counts its saves, among the engine's preferences.
    static constexpr const char* VarIdKey = "MorluVarID";

    // The second mode's level, 0 before it is known.
    int LevelId() const { return levelId_; }
    // Since the last reading: videos that were watched, and whether a level was finished.
    int adsCountOffset = 0;
    bool FinishedOnce = false;
    // The next save writes the record.
    void SetUploadData() { uploadPending_ = true; }

    // Whose files they are, as a folder name; "" before somebody has logged in.
    static const std::string& Uid() { return uid_; }
    // The folder of the second mode, without "/" at its end.
    static std::string Root();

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

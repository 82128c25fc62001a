#pragma once
#include "game/base/ads/ADHelper.hpp"
#include "game/home/arena/AreanSeasonDataManager.hpp"

namespace Proj_vekt {

struct ArenaConfig;
const ArenaConfig& ArenaSettings();

// Keeps the state of the arena and begins its days and seasons. All else asks ArenaControl.
class ArenaManager : public DataManagerBase {
public:
    static constexpr ModelRegister Mark{"Proj_vekt", true};
    static constexpr int SAVE_PLAY_COUNT = 100;

    // Its rows are those of the last save; the living ones follow.
    ArenaData arenaData;
    ArenaRow playData = std::make_shared<ArenaPlayerData>();
    std::vector<ArenaRow> playDatas; // the top of the ladder
    // The saved rank was unusable: FixRank sets the real one once it is known.
    bool SalvaErrorRank = false;
    void FixRank(int rank);
    // A new day has begun; cleared by the screen that shows it.
    bool IsRunningTimeNextDay = false;

    std::string DataKey() const override { return "ArenaManager_1"; }
    void OnInit() override { UpdataData(true); }
    void OnSave() override;
    void OnRelease() override;
    void UpdateDataCallBack(const std::string& json) override;

    OrderedMap<int, SeasonData>& Seasons() const;
    // "2024.01.01-2024.01.15"
    std::string GetSeasonTime(int season) const;

    bool ShowMotivationalVideo() const { return arenaData.mAd; }
    // A video that was watched counts for today.
    void SetShowMotivationalVideo(bool watched);
    bool ShowMotivationable() const;

    // With the player's level and the season.
    void Report(ADHelper::ActivityReport report, const std::string& details) const;

    // The last moment at which a day began, however many have passed.
    void OnDailyRefresh(std::int64_t stamp);

private:
    void CheckSeasonEnd(std::int64_t stamp);
    void RenameAiPlayers();

    bool isLoaded_ = false;
};

}

#pragma once
#include "game/base/ads/ADHelper.hpp"
#include "game/home/arena/AreanSeasonDataManager.hpp"

namespace Proj_vekt {

struct ArenaConfig;
const ArenaConfig& ArenaSettings();

// Stores the state of the arena, and starts its days and seasons. Everything else goes through ArenaControl.
class ArenaManager : public DataManagerBase {
public:
    static constexpr ModelRegister Mark{"Proj_vekt", true};
    static constexpr int SAVE_PLAY_COUNT = 100;

    // The rows in here date from the last save; the current ones are in the next two members.
    ArenaData arenaData;
    ArenaRow playData = std::make_shared<ArenaPlayerData>();
    std::vector<ArenaRow> playDatas; // the top of the ladder
    // The saved rank was unusable. FixRank sets the real one once it is known.
    bool SalvaErrorRank = false;
    void FixRank(int rank);
    // A new day has begun. The screen that shows it clears this.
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
    // A watched video counts towards today's limit.
    void SetShowMotivationalVideo(bool watched);
    bool ShowMotivationable() const;

    // Adds the player's level and the season to the report.
    void Report(ADHelper::ActivityReport report, const std::string& details) const;

    // Takes the latest moment at which a day began, however many days have passed.
    void OnDailyRefresh(std::int64_t stamp);

private:
    void CheckSeasonEnd(std::int64_t stamp);
    void RenameAiPlayers();

    bool isLoaded_ = false;
};

}

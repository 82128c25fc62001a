#pragma once
#include "framework/core/IControl.hpp"
#include "game/home/activities/race/RaceDataManager.hpp"

namespace Proj_vekt {

// The race: once a day, after the first victory, the player races four made-up players to the same level. The others
// advance with time, the player by winning levels. The first three win gold. The race starts and ends on the home
// screen.
class RaceActivityControl : public ControlBase<RaceActivityControl> {
public:
    static constexpr int AIPLAYER_NUM = 4;
    static constexpr const char* ActivityName = "RaceAct";

    Ref<RaceDataManager> Manager() const { return DataManagerPool::Instance().GetModel<RaceDataManager>(); }
    int initialLevel() const { return Manager()->data.actInitLevel; }
    int realTargetLevel() const { return Manager()->data.actTargetLevel; }
    int normalTargetLevel() const { return realTargetLevel() - initialLevel(); }

    // The racers in the race on offer, the player first, as "us;Emma": flag sprite and name.
    std::vector<std::string> playerInfo;
    // Offers a race, or shows how one ended. Returns false if there is no reason to.
    bool CheckShowStartPanel();
    bool CheckShowRewardPanel();
    // False while the player watches the race, because it can't be lost then.
    bool isSettle = true;

    void StartRace();
    // Moves everybody forward and returns them, the leader first. Empty if there is no race.
    std::vector<RaceActData>& RefreshAiData();

    // For developers: allows another race today.
    void GM_Open() { Manager()->data.isStartAct = false; }

    void OnInit() override;
    void Updata(float elapseSeconds, float realElapseSeconds) override;

private:
    void OnCountryCode(const std::string& code);
    void OnNewDay(const Values& args);
    void OnGamePlayState(const Values& args);
    void OnLoadStartingUI(const Values& args);
    void Settle(int place);

    int refreshInterval = 60; // seconds
    std::int64_t lastRefreshTime = 0;
};

}

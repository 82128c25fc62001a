#pragma once
#include "framework/core/IControl.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/PlayedLevel.hpp"
#include "game/base/tables/Constant.hpp"
#include "game/battle/level/CampInfo.hpp"
#include "game/battle/level/LevelInfoCfg.hpp"

namespace Proj_vekt {

class Tower;
class Boss;
class Soldier;

// The level being played: its state, its towers, soldiers and camps, and who wins. One call changes the state,
//
//     LevelControl::I().SetPlaySate(PlayStateEnum::Pause, false);
//
// and the message "GamePlayState" announces each change.
class LevelControl : public ControlBase<LevelControl>, public PlayedLevel {
public:
    using PlayStateEnum = Constant::PlayStateEnum;

    // With `delayed`, the change comes 0.1 s later, unless the state changes first. A state that can't follow the
    // current one is ignored, so a level ends only once. The result is always true.
    bool SetPlaySate(PlayStateEnum state, bool delayed);
    void OnGamePlayState(PlayStateEnum state);
    PlayStateEnum CurPlayState = PlayStateEnum::None;
    // Start a level that isn't the player's next one. A festival's level is played in the world that can be won there.
    void EnterEarlierLevel(int level);
    void EnterSpecialLevel(SpecialLevelState kind, int level, int scene = 0);

    // Records how far the player has got. In special levels this does nothing.
    void SetCurLevel(int level);
    int maxLevelNum = 0; // the last level in the table; ConfigMgr::GetLevelRealID knows what follows it
    bool IsGuideLv = false, IsBossLv = false;
    bool haveCheck_failReward = false; // help after a defeat was already offered in this level

    // The skin of the world that the battle is in.
    int SceneId() const;

    // What stands on the field. Objects are reused: those that aren't IsActive are free.
    const LevelInfoCfg* CurLevelCfg() const { return levelCfg_.get(); }
    const CampInfoCfg* GetCampInfoCfg(int campId) const;
    int PlayerCampID = Constant::Global::PlayCampID;
    int TowerSum = 0;
    std::vector<Own<Tower>> list_tower; // including the boss
    std::vector<Own<Soldier>> list_soldier;
    std::vector<Ref<SceneObject>> ObstacleObjList;
    Ref<Boss> curBoss;
    bool IsInitObstacle = false;
    Soldier& GetEmptySoldier();
    Tower& GetEmptyTower();
    Boss& GetEmptyBoss();
    Ref<SceneObject> GetBossObj(int entityId);

    // Active towers. Use the pointers only in this frame; keep a Ref for longer.
    using Towers = std::vector<Tower*>;
    Towers GetCampAllTower(int campId) const;
    Towers GetEnemyTower(int campId) const; // of other camps, except neutral ones
    Towers GetOtherTower(int campId) const;
    Towers GetPlayerTower() const { return GetCampAllTower(PlayerCampID); }
    Towers GetAllPlayerAndOther() const; // the player's and neutral ones
    Towers GetTowerListInRange(Vec3 position, float radius, int exceptCampId = -1) const;
    Tower* GetTowerByGameObj(Ref<SceneObject> object) const;
    Tower* GetBationByIndex(int indexId) const;
    // A random tower of another camp that this tower's arrows can reach.
    Tower* GetOneTowerInRange(const Tower& tower, int campId) const;
    // The distance to the nearest other tower; 1000 if there is none.
    float GetMixDistance(const Tower& tower) const;

    // How strong each camp is. The count is updated immediately when a tower changes hands, otherwise within a second
    // after SetScoreSumChangeOn. This can win or lose the level.
    void RefreshCampInfo();
    void SetScoreSumChangeOn() { scoreSumChanged_ = true; }
    std::vector<std::unique_ptr<CampInfo>> list_campInfo;
    int ScoreSumNum = 0; // troops in all towers except neutral ones
    CampInfo* GetCampInfoByCampId(int campId) const;
    CampInfo* GetCampInfoByIndex(int index) const;
    Color GetCampColor(int campId) const;
    int GetAnemyTowerNum() const;

    // Models of the soldiers of camps 2, 3 and 4, chosen at random for each level.
    std::array<int, 3> curEnemyEntityId_normal{}, curEnemyEntityId_defense{}, curEnemyEntityId_attack{};
    void InitEnemySkin();
    std::vector<int> list_normalSkinId, list_defenseSkinId, list_attackSkinId;

    // The levels that unlock the player's skills.
    std::vector<int> array_toolLevel;
    int GetHaveUnlockLevel() const;

    // The loading screen waits for both: the models, and the home scene.
    bool isResLoadFinish = false, isSceneFinish = false;

    void RemoveStarAllLine(Tower& tower);
    void ShowMyCampEffect();
    // Shows or hides the parts of the obstacles that have this name, in this world only.
    void SetSceneObsEffect(int sceneId, std::string_view name, bool on);
    void InitGameData();

    // Shows or closes a screen a moment after the level has ended, unless the state changes first.
    template<class T>
    void DelayShowOrCloseUI(bool show) {
        AfterEnd([show] {
            if (show)
                GameModule::UI().Show<T>();
            else
                GameModule::UI().Close<T>();
        });
    }

    // Reads the layout with this number and builds it. The level only goes on by itself with `goOn`.
    void LoadLayout(int layoutId, bool goOn);
    // The same for a layout that doesn't come from a file. Everything it names must exist.
    void BuildLayout(LevelInfoCfg layout, bool goOn);

    // A step of the battle: now and then the troops of all camps are recounted.
    void Step(float seconds);

    void OnInit() override;
    void OnDispose() override;

private:
    friend class ControlBase<LevelControl>;
    LevelControl();
    ~LevelControl() override;

    bool CanFollow(PlayStateEnum state) const;
    void OnFirst();
    void OnEnter();
    void OnBeforePlay();
    void OnStartPlay();
    void OnVictory();
    void OnDefeat();
    void OnAgain();
    void OnExit();
    void EnterLevel();
    // For things that happen later: does nothing if the state has changed by then.
    Action InThisState(Action action);
    void AfterEnd(Action action);

    void LoadLevelConfig(int level);
    void OnLevelCfgLoad(Own<ResourcesInfo> file, int layoutId, bool goOn);
    void InitGameByLevelConfig(bool goOn);
    void InitTowers();
    void InitObstacles();

    template<class Condition>
    Towers Select(Condition condition) const;
    CampInfo& CountedCamp(int campId, int& nextIndex);

    std::unique_ptr<LevelInfoCfg> levelCfg_;
    int loads_ = 0; // counts the level files requested, so that a late one isn't built
    int stateChanges_ = 0;
    int festivalScene_ = 0;
    std::size_t nextSoldier_ = 0;
    bool scoreSumChanged_ = false;
    bool ratingWaits_ = false; // until the player is back home
    float recountTimer_ = 0;
};

}

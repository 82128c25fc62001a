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

// The level that is played: its state, its towers, soldiers and camps, and who wins. Everybody moves it by one call,
//
//     LevelControl::I().SetPlaySate(PlayStateEnum::Pause, false);
//
// and hears of it by the message "GamePlayState".
class LevelControl : public ControlBase<LevelControl>, public PlayedLevel {
public:
    using PlayStateEnum = Constant::PlayStateEnum;

    // With delay the change comes 0.1 s later, unless the state changes before. What can't follow the current state is
    // ignored: a level ends once.
    bool SetPlaySate(PlayStateEnum state, bool delayed);
    void OnGamePlayState(PlayStateEnum state);
    PlayStateEnum CurPlayState = PlayStateEnum::None;
    // Begin a level that is not the player's next one. A festival's level is played in the world that can be won there.
    void EnterEarlierLevel(int level);
    void EnterSpecialLevel(SpecialLevelState kind, int level, int scene = 0);

    // The player has got this far. Special levels change nothing.
    void SetCurLevel(int level);
    int maxLevelNum = 0;
    bool IsGuideLv = false, IsBossLv = false;
    bool haveCheck_failReward = false; // the help after a defeat was offered in this level

    // The skin of the world that the battle is in.
    int SceneId() const;

    // What stands on the field. Objects are used again: those that are not IsActive wait for their turn.
    const LevelInfoCfg* CurLevelCfg() const { return levelCfg_.get(); }
    const CampInfoCfg* GetCampInfoCfg(int campId) const;
    int PlayerCampID = Constant::Global::PlayCampID;
    int TowerSum = 0;
    std::vector<Own<Tower>> list_tower; // with the boss
    std::vector<Own<Soldier>> list_soldier;
    std::vector<Ref<SceneObject>> ObstacleObjList;
    Ref<Boss> curBoss;
    bool IsInitObstacle = false;
    Soldier& GetEmptySoldier();
    Tower& GetEmptyTower();
    Boss& GetEmptyBoss();
    Ref<SceneObject> GetBossObj(int entityId);

    // Active towers. The pointers are for this frame; keep a Ref for longer.
    using Towers = std::vector<Tower*>;
    Towers GetCampAllTower(int campId) const;
    Towers GetEnemyTower(int campId) const; // of other camps, but neutral ones
    Towers GetOtherTower(int campId) const;
    Towers GetPlayerTower() const { return GetCampAllTower(PlayerCampID); }
    Towers GetAllPlayerAndOther() const; // the player's and neutral ones
    Towers GetTowerListInRange(Vec3 position, float radius, int exceptCampId = -1) const;
    Tower* GetTowerByGameObj(Ref<SceneObject> object) const;
    Tower* GetBationByIndex(int indexId) const;
    // One of another camp that the tower's arrows reach.
    Tower* GetOneTowerInRange(const Tower& tower, int campId) const;
    // To the nearest other tower; 1000 without one.
    float GetMixDistance(const Tower& tower) const;

    // How strong each camp is. Recounted at once when a tower changes hands, otherwise within a second after
    // SetScoreSumChangeOn; this may win or lose the level.
    void RefreshCampInfo();
    void SetScoreSumChangeOn() { scoreSumChanged_ = true; }
    std::vector<std::unique_ptr<CampInfo>> list_campInfo;
    int ScoreSumNum = 0; // troops in all towers but neutral ones
    CampInfo* GetCampInfoByCampId(int campId) const;
    CampInfo* GetCampInfoByIndex(int index) const;
    Color GetCampColor(int campId) const;
    int GetAnemyTowerNum() const;

    // Models of the soldiers of camps 2, 3 and 4, chosen at random for each level.
    std::array<int, 3> curEnemyEntityId_normal{}, curEnemyEntityId_defense{}, curEnemyEntityId_attack{};
    void InitEnemySkin();
    std::vector<int> list_normalSkinId, list_defenseSkinId, list_attackSkinId;

    // The levels that open the player's skills.
    std::vector<int> array_toolLevel;
    int GetHaveUnlockLevel() const;

    // The loading screen waits for both: the models, and the home scene.
    bool isResLoadFinish = false, isSceneFinish = false;

    void RemoveStarAllLine(Tower& tower);
    void ShowMyCampEffect();
    // Parts of this name on the obstacles, in one world only.
    void SetSceneObsEffect(int sceneId, std::string_view name, bool on);
    void InitGameData();

    // Shows or closes a screen a moment after the level has ended, unless the state changes before.
    template<class T>
    void DelayShowOrCloseUI(bool show) {
        AfterEnd([show] {
            if (show)
                GameModule::UI().Show<T>();
            else
                GameModule::UI().Close<T>();
        });
    }

    // Reads the layout with this number and builds it. The level then goes on by itself only when told so.
    void LoadLayout(int layoutId, bool goOn);
    // The same from a layout that is no file. All it names must exist.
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
    // For what happens later: does nothing once the state has changed.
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
    int loads_ = 0; // of level files; one that comes late is not built
    int stateChanges_ = 0;
    int festivalScene_ = 0;
    std::size_t nextSoldier_ = 0;
    bool scoreSumChanged_ = false;
    bool ratingWaits_ = false; // until the player is home
    float recountTimer_ = 0;
};

}

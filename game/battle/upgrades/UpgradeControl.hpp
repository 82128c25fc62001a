#pragma once
#include "framework/core/IControl.hpp"
#include "game/base/tables/Constant.hpp"
#include "game/base/tables/rows/BattleRows.hpp"
#include <array>

namespace Proj_vekt {

class Tower;

// What the player can upgrade. UpgradeConfig has the rows of a line at 100 times its number plus the level.
enum class TroopLine { Normal = 1, Attack, Defense };

// The player's troop upgrades, and what they do in battle. All camps have them. For the others there is also a factor
// that grows with the player's progress and shrinks with each new try after a defeat.
class UpgradeControl : public ControlBase<UpgradeControl> {
public:
    // ActiveUpdate: whether there are upgrades at all. Decided at the start, only for players who have bought some.
    bool showUpgradeTip = false;         // upgrades are gone, and a refund is due
    int unlockLevel = 25;                // upgrades are offered from this level on
    bool isShowUpgradeAfterFail = false; // tells the home screen to open them
    bool isInGuide = false;              // the lesson about them is running
    float spawnRate = 0;                 // nothing reads this

    float GetRiseRate(SoldierType type, bool enemy) const;
    // How many soldiers leave together: 1 to 3, at random.
    int GetSpawnNum(SoldierType type, bool enemy) const;
    float GetSpawnRate(const Tower& tower) const;
    float AIFactor() const { return replayFactor_ * levelFactor_ * defeatFactor_; }

    int MaxUpgradeLevel() const;
    bool GetIsHaveUpgrade() const;
    int LevelOf(TroopLine line) const;
    // What the line's troops do now, and what the next level costs. Null when the table has no such row.
    const UpgradeConfig* RowOf(TroopLine line) const;
    // Whether there is a next level and the player has enough gold.
    bool CanPay(TroopLine line) const;
    // Buys the next level. If there isn't enough gold, tells the player and returns false.
    bool Upgrade(TroopLine line);

    // Opens the refund screen if a refund is due.
    void CheckUpgradeTip() const;
    // All gold that the upgrades have cost.
    int SpentGold() const;
    // Takes the upgrades back and returns that gold.
    void Refund();

    // Takes over the player's levels for the next battle.
    void SetUpgradeData();
    void RefreshReplayFactor(int replayNum);
    void RefreshLevelFactor();
    void ResetReplayNum();
    void AddReplayNum();

    void OnGamePlayState(Constant::PlayStateEnum state);
    void OnInit() override;

private:
    struct Line {
        float spawnRate = 1, riseRate = 1;
        int SpawnX2 = 0, SpawnX3 = 0; // percent
    };
    static Line ReadLine(TroopLine line);
    // Null for soldiers without upgrades of their own.
    const Line* LineOf(SoldierType type) const;
    float Factor(bool enemy) const { return enemy ? AIFactor() : 1; }
    void RefreshDefeatFactor();

    Line normal_, attack_, defense_;
    float replayFactor_ = 1, defeatFactor_ = 1, levelFactor_ = 1;
};

}

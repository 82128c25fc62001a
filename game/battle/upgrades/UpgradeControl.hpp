#pragma once
#include "framework/core/IControl.hpp"
#include "game/base/tables/Constant.hpp"
#include "game/base/tables/rows/BattleRows.hpp"
#include <array>

namespace Proj_vekt {

class Tower;

// What the player can upgrade. UpgradeConfig has the rows of a line at 100 times its number plus the level.
enum class TroopLine { Normal = 1, Attack, Defense };

// The player's troop upgrades, and what they do in battle. All camps have them; the others also have a factor that
// grows with the player's progress and shrinks after a defeat.
class UpgradeControl : public ControlBase<UpgradeControl> {
public:
    // ActiveUpdate: the game has upgrades at all. Decided when it starts, for players who have bought some.
    bool showUpgradeTip = false;         // they are gone, and their price is due
    int unlockLevel = 25;                // from here on upgrades are offered
    bool isShowUpgradeAfterFail = false; // the home screen shall open them
    bool isInGuide = false;              // their lesson runs
    float spawnRate = 0;                 // 0 between levels

    float GetRiseRate(SoldierType type, bool enemy) const;
    // 1 to 3, by chance.
    int GetSpawnNum(SoldierType type, bool enemy) const;
    float GetSpawnRate(const Tower& tower) const;
    float AIFactor() const { return replayFactor_ * levelFactor_ * defeatFactor_; }

    int MaxUpgradeLevel() const;
    bool GetIsHaveUpgrade() const;
    int LevelOf(TroopLine line) const;
    // What the line's troops do now, and what the next level costs. Null when the table has no such row.
    const UpgradeConfig* RowOf(TroopLine line) const;
    // There is a next level, and the player has enough gold.
    bool CanPay(TroopLine line) const;
    // Pays for the next level. False, and the player is told, when there isn't enough gold.
    bool Upgrade(TroopLine line);

    // Opens the refund when it is due.
    void CheckUpgradeTip() const;
    // All gold that the upgrades have cost.
    int SpentGold() const;
    // Gives it back for them.
    void Refund();

    // The player's levels, as the next battle has them.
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

#pragma once
#include "framework/ui/BaseUI.hpp"
#include "game/battle/screens/ISpecialLevelAwardHandle.hpp"

namespace Proj_vekt::UI::MainMenu {

// Shown when the level is won. The player moves up the ranking, then gets gold, which a video multiplies on odd levels;
// special levels show their award instead. Opened with the level's gold and the skin that comes with it, or 0; the
// player already has both.
class Proj_tavriOverUI : public BaseUI {
public:
    Proj_tavriOverUI() : BaseUI(EUINode::UIWindow, EUIAnim::FadeIn, EUIAnim::Customize) {}

    static inline Ref<ISpecialLevelAwardHandle> SpecialLvAwardHandle;
    // Makes the gold or diamonds of a special level fly to the top bar.
    void FlySpecialAward(int itemId, int count);
    void CloseSelf() override;

private:
    void InitializeLater() override;
    void OpenLater() override;
    void OnDispose() override;
    Routine CloseAnimCustomize() override;
    Routine ShowVictoryEffect();
    void OnPlayerArrived(const Values&);

    // The ranking.
    Routine LoadRank();
    void AddRow(Ref<SceneObject> row);
    bool HasAllRows() const;
    Routine ShowResult();

    void ShowSpecialAward();
    void ShowAwardModel();
    void OnSpecialGetClick();

    // The gold, and the needle that chooses its multiplier.
    void ShowGold();
    void MovePointer();
    void SetPointer(int index);
    void Collect(const std::string& button, int times);
    void OnVideoResult(bool watched);

    void Finish();
    Routine FinishLater();

    int rewardGold = 40, multiplier = 1;
    bool isPointerRunning = false;
    bool hasCollected = false; // the player collects once, even while gold from a video is still flying
    int pointerIndex = 0, pointerDirection = 1;
    float pointerTimer = 0;
    int listShowNum = 0;
    int victoryEffectId = -1;
};

}

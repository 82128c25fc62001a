#pragma once
#include "framework/ui/BaseUI.hpp"
#include "modes/Proj_morlu.hpp"

namespace Proj_morlu::UI::MainMenu {

// The end of a round. The player already has the gold; a video multiplies it by what a selector shows, which runs until
// the player chooses the video. As the screen closes, it begins the next round.
class ResultUI : public BaseUI {
protected:
    explicit ResultUI(bool isWon) : BaseUI(EUINode::UIPopup, EUIAnim::FadeIn, EUIAnim::FadeOut), isWon_(isWon) {}

    void InitializeComponent() override;
    void OpenLater() override;
    void OnDispose() override;

    virtual std::int64_t LevelReward() const = 0;
    // Called in each frame while it runs.
    virtual void MoveSelector(float seconds) = 0;
    virtual int Multiplier() const = 0;

private:
    void UpdateSelector();
    void StopSelector();
    void OnVideoClicked(bool isReady);
    void OnVideoFinished(bool watched);
    void OnClickNext();
    Routine CloseWithReward();
    Routine ShowNextLater();

    const bool isWon_;
    std::int64_t reward_ = 0;
    bool isSelecting_ = false;
    int selectorSound_ = -1;
};

}

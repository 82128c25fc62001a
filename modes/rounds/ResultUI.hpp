#pragma once
#include "framework/ui/BaseUI.hpp"
#include "modes/Proj_morlu.hpp"

namespace Proj_morlu::UI::MainMenu {

// The end of a round. The player has got its gold already; a video multiplies it by what a selector shows that runs until
// the video is chosen. On its way out the screen begins the next round.
class ResultUI : public BaseUI {
protected:
    explicit ResultUI(bool isWon) : BaseUI(EUINode::UIPopup, EUIAnim::FadeIn, EUIAnim::FadeOut), isWon_(isWon) {}

    void InitializeComponent() override;
    void OpenLater() override;
    void OnDispose() override;

    virtual std::int64_t LevelReward() const = 0;
    // Each frame while it runs.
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

#pragma once
#include "common/shell/SysBackKeyHandleControl.hpp"
#include "framework/ui/BaseItem.hpp"
#include "framework/ui/BaseUI.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt::UI::MainMenu {

// One answer.
class AnswerItem : public BaseItem {
public:
    Callback<void(AnswerItem&)> onClick;
    int index = 0; // counted from 1

    void SetData(const std::string& key, int number);
    void UnSelect() { ShowSelected(false); }

private:
    void InitializeComponent() override;
    void OnItemClick();
    void ShowSelected(bool selected);
    Routine FitHeight();
};

// Asks the questions one by one, sends the answers and gives the reward.
class QuestionnaireUI : public BaseUI, public ISysBackKeyHandle {
public:
    QuestionnaireUI() : BaseUI(EUINode::UIAlert, EUIAnim::FadeIn) {}
    void OnSysBackkeyClick() override { OnExitClick(); }

private:
    void InitializeComponent() override;
    void OnDispose() override { Dispose(answerItems); }

    void OnStartClick();
    void OnAnswerClick(AnswerItem& cell);
    void OnLastClick();
    void OnSubmitClick();
    void OnClaimClick();
    void OnExitClick();

    int QuestionCount() const;
    void ShowStartPage(bool show);
    void ShowQuestion();
    void ShowEndPage();
    void ShowProgress(int answered);
    Routine ToNext();
    Routine FitExplainText();
    Routine FitAnswerScroll();

    int questionIndex = 0; // 0 is the start page
    bool answering = false;
    std::vector<Own<AnswerItem>> answerItems;
    std::vector<int> answers;
};

}

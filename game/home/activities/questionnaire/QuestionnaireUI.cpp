#include "game/home/activities/questionnaire/QuestionnaireUI.hpp"
#include "engine/ui/Layout.hpp"
#include "framework/core/TimeHelper.hpp"
#include "framework/ui/UIExtension.hpp"
#include "framework/ui/lang/UILangText.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/goods/EffectControl.hpp"
#include "game/base/tables/rows/ActivityRows.hpp"
#include "game/base/tools/Extension.hpp"
#include "game/home/activities/questionnaire/QuestionnaireControl.hpp"

namespace Proj_vekt::UI::MainMenu {
namespace {

QuestionnaireControl& Survey() { return QuestionnaireControl::I(); }

const QuestionnaireConfig& Question(int number) {
    static const QuestionnaireConfig none;
    const QuestionnaireConfig* row = GameModule::Config().dicQuestionnaire.Find(number);
    return row ? *row : none;
}

}

void AnswerItem::InitializeComponent() { AddClick(sceneObject, this, &AnswerItem::OnItemClick); }

void AnswerItem::SetData(const std::string& key, int number) {
    Get<UILangText>("optionText")->SetKey(key);
    index = number;
    StartRoutine(FitHeight());
}

void AnswerItem::OnItemClick() {
    Extension::PlayClick();
    ShowSelected(true);
    onClick(*this);
}

void AnswerItem::ShowSelected(bool selected) {
    Get("select")->SetActive(selected);
    Get("unSelect")->SetActive(!selected);
}

Routine AnswerItem::FitHeight() {
    constexpr float Margin = 20;
    co_await EndOfFrame();
    Ref<SceneObject> text = Get("optionText");
    RebuildLayout(text);
    rectTransform().SetHeight(text->transform.Rect().Size().y + Margin);
}

void QuestionnaireUI::InitializeComponent() {
    AddClick(Get<Button>("btn_exit"), this, &QuestionnaireUI::OnExitClick);
    AddClick(Get<Button>("btn_start"), this, &QuestionnaireUI::OnStartClick);
    AddClick(Get<Button>("btn_claim"), this, &QuestionnaireUI::OnClaimClick);
    AddClick(Get<Button>("btn_last"), this, &QuestionnaireUI::OnLastClick);
    AddClick(Get<Button>("btn_submitNow"), this, &QuestionnaireUI::OnSubmitClick);
    Get<Text>("rewardText")->SetText(Format("x{0}", Survey().GetRewardNum()));
    StartRoutine(FitExplainText());
    if (Survey().GetSubmitStatus()) ShowEndPage();
    if (Survey().IsFirstShow()) Survey().FirstShowEnd();
}

int QuestionnaireUI::QuestionCount() const { return static_cast<int>(GameModule::Config().dicQuestionnaire.Count()); }

Routine QuestionnaireUI::FitExplainText() {
    co_await EndOfFrame();
    Ref<SceneObject> text = Get("explainText");
    RebuildLayout(text);
    Get("explainTextParent")->transform.Rect().SetHeight(text->transform.Rect().Size().y);
}

void QuestionnaireUI::ShowStartPage(bool show) {
    for (const char* part : {"explainText", "btn_start", "startpage_rewardIcon"}) Get(part)->SetActive(show);
    for (const char* part : {"questionArea", "btn_last", "slider", "sliderPercentText"}) Get(part)->SetActive(!show);
}

void QuestionnaireUI::OnStartClick() {
    Extension::PlayClick();
    questionIndex = 1;
    ShowStartPage(false);
    Get<Slider>("slider")->SetLimits(0, static_cast<float>(QuestionCount()));
    ShowProgress(0);
    ShowQuestion();
}

void QuestionnaireUI::ShowProgress(int answered) {
    Ref<Slider> slider = Get<Slider>("slider");
    slider->SetValue(static_cast<float>(answered));
    Get<Text>("sliderPercentText")->SetText(Format("{0:P0}", slider->Value() / static_cast<float>(QuestionCount())));
}

void QuestionnaireUI::ShowQuestion() {
    if (questionIndex == 0) {
        ShowStartPage(true);
        answers.clear();
        return;
    }
    const bool isAfterLast = questionIndex > QuestionCount();
    questionIndex = std::min(questionIndex, QuestionCount());
    if (isAfterLast || static_cast<int>(answers.size()) == QuestionCount()) Get("btn_submitNow")->SetActive(true);
    if (isAfterLast) return;
    const QuestionnaireConfig& question = Question(questionIndex);
    Get<Text>("questionNumText")->SetText(std::to_string(questionIndex) + ".");
    Get<UILangText>("questionText")->SetKey(question.title);
    while (answerItems.size() < question.options.size()) {
        Own<AnswerItem> item = answerItems.emplace_back(Make<AnswerItem>());
        item->Instantiate(Get("AnswerItem"), Get("answerContent"));
        item->onClick = {this, &QuestionnaireUI::OnAnswerClick};
    }
    for (std::size_t i = 0; i < answerItems.size(); ++i) {
        const bool isOption = i < question.options.size();
        answerItems[i]->sceneObject->SetActive(isOption);
        if (!isOption) continue;
        answerItems[i]->SetData(question.options[i], static_cast<int>(i) + 1);
        answerItems[i]->UnSelect();
    }
    StartRoutine(FitAnswerScroll());
}

void QuestionnaireUI::OnAnswerClick(AnswerItem& cell) {
    if (std::exchange(answering, true)) return;
    for (const Own<AnswerItem>& other : answerItems)
        if (other->index != cell.index) other->UnSelect();
    answers.resize(std::max<std::size_t>(answers.size(), questionIndex));
    answers[questionIndex - 1] = cell.index;
    ShowProgress(questionIndex);
    StartRoutine(ToNext());
}

Routine QuestionnaireUI::ToNext() {
    co_await Seconds(0.3);
    ++questionIndex;
    ShowQuestion();
    answering = false;
}

void QuestionnaireUI::OnLastClick() {
    if (answering) return;
    Extension::PlayClick();
    Get("btn_submitNow")->SetActive(false);
    if (!answers.empty()) answers.pop_back();
    --questionIndex;
    ShowProgress(std::max(questionIndex - 1, 0));
    ShowQuestion();
}

void QuestionnaireUI::OnSubmitClick() {
    Extension::PlayClick();
    for (std::size_t i = 0; i < answers.size(); ++i)
        GameModule::ADHelper().Report_questionnaire_success("Questionnaire", static_cast<int>(i) + 1, answers[i]);
    Survey().SetSubmitStatus(true);
    ShowEndPage();
}

void QuestionnaireUI::ShowEndPage() {
    for (const char* part :
         {"btn_start", "explainText", "questionArea", "btn_last", "btn_submitNow", "slider", "sliderPercentText"})
        Get(part)->SetActive(false);
    for (const char* part : {"tanksText", "startpage_rewardIcon", "btn_claim"}) Get(part)->SetActive(true);
    Get("startpage_rewardIcon")->transform.SetPosition(Get("endpage_rewardIconPOS")->transform.Position());
}

void QuestionnaireUI::OnClaimClick() {
    if (Survey().IsFinished()) return CloseSelf();
    Get<Button>("btn_claim")->SetInteractable(false);
    Survey().SetQuestionnaireStatus();
    TimeHelper::Delay(1.2f, {this, &QuestionnaireUI::CloseSelf});
    EffectControl::I().FlyDiamonds(Survey().GetRewardNum(), sceneObject->Parent(),
                                   Get("btn_claim")->transform.Position(), true, {this, &QuestionnaireUI::CloseSelf});
}

void QuestionnaireUI::OnExitClick() {
    Extension::PlayClick();
    if (Survey().GetSubmitStatus())
        OnClaimClick();
    else
        CloseSelf();
}

// The answers get the space that the question leaves.
Routine QuestionnaireUI::FitAnswerScroll() {
    constexpr float Margin = 72, Gap = 21;
    const float height = Get("questionArea")->transform.Rect().Size().y;
    co_await EndOfFrame();
    Ref<SceneObject> question = Get("questionText"), scroll = Get("answerScroll"), content = Get("answerContent");
    RebuildLayout(content);
    RebuildLayout(question);
    const float questionHeight = question->transform.Rect().Size().y;
    const float room = std::min(height - questionHeight - Margin, content->transform.Rect().Size().y);
    RectTransform& place = scroll->transform.Rect();
    place.SetHeight(room);
    place.SetAnchoredPosition({place.AnchoredPosition().x, -room / 2 - Gap - questionHeight / 2});
    co_await EndOfFrame();
    RebuildLayout(scroll);
}

}

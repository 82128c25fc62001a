#include "game/base/dialogs/TipUI.hpp"
#include "common/ads/UIVideoBtn.hpp"
#include "engine/ui/Outline.hpp"
#include "engine/ui/Shadow.hpp"
#include "framework/ui/UIExtension.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/tools/Extension.hpp"

namespace Proj_vekt::UI::MainMenu {
namespace {

// Sprites in the atlas "PublicBtn", by ColorStyle.
constexpr const char* Colors[] = {"anniudiba05", "anniudiba08", "anniudiba07",
                                  "anniudiba06", "anniudiba04", "anniudiba09"};
// In front of everything else on the same layer.
constexpr float Depth = -900;

}

// ---- The question

TipUI::Question& TipUI::Newest() { return next_.empty() ? next_.emplace_back() : next_.back(); }

TipUI& TipUI::SetText(const std::string& title, const std::string& content) {
    Question& question = next_.emplace_back();
    question.titleText = title;
    question.contentText = content;
    return *this;
}

TipUI& TipUI::SetButton(Action cancel, Action sure, const std::string& sureText, const std::string& cancelText) {
    Question& question = Newest();
    question.cancelAction = std::move(cancel);
    question.sureAction = std::move(sure);
    question.sureText = sureText;
    question.cancelText = cancelText;
    return *this;
}

TipUI& TipUI::SetCloseBtn(Action callback) {
    Newest().showCloseButton = true;
    Newest().closeAction = std::move(callback);
    return *this;
}

TipUI& TipUI::SetContentColor(Color color, int fontSize, float linespace, bool shadow, bool outline) {
    Newest().contentStyle = {color, fontSize, linespace, shadow, outline};
    return *this;
}

TipUI& TipUI::AddCustomButton(const std::string& label, Action callback, const SkinStyle& style) {
    Newest().customButtons.push_back({label, std::move(callback), {}, style});
    return *this;
}

TipUI& TipUI::AddCustomButton(const std::string& label, Callback<void(ClickEvent&)> callback, const SkinStyle& style) {
    Newest().customButtons.push_back({label, {}, std::move(callback), style});
    return *this;
}

// ---- Appearance

void TipUI::InitializeComponent() {
    Vec3 place = transform().LocalPosition();
    transform().SetLocalPosition({place.x, place.y, Depth});
    AddClick(Get<Button>("btnClose"), this, &TipUI::CloseSelf);
    AddClick(Get<Button>("btn_cancel"), this, &TipUI::OnAnswer, false);
    AddClick(Get<Button>("btn_sure"), this, &TipUI::OnAnswer, true);
}

void TipUI::InitializeLater() {
    BeginQuestion();
    CloseAction.Add(asked_.closeAction);
    Get("btnClose")->SetActive(asked_.showCloseButton);
    Get<Text>("title")->SetText(asked_.titleText);
    Ref<Text> content = Get<Text>("textContent");
    content->SetText(asked_.contentText);
    if (const std::optional<TextStyle>& style = asked_.contentStyle) {
        content->SetColor(style->color);
        content->SetSize(static_cast<float>(style->fontSize));
        content->SetLineSpacing(style->linespace);
        if (!style->outline) Destroy(content->Get<Outline>());
        if (!style->shadow) Destroy(content->Get<Shadow>());
    }
    const bool isPlain = asked_.customButtons.empty();
    ShowAnswer("btn_cancel", isPlain ? asked_.cancelAction : nullptr, asked_.cancelText);
    ShowAnswer("btn_sure", isPlain ? asked_.sureAction : nullptr, asked_.sureText);
    for (const CustomButton& button : asked_.customButtons) ShowCustomButton(button);
}

void TipUI::ShowAnswer(const std::string& button, const Action& action, const std::string& label) {
    Get(button)->SetActive(static_cast<bool>(action));
    Get(button)->GetInTree<Text>(Inactive::Include)->SetText(label);
}

void TipUI::ShowCustomButton(const CustomButton& button) {
    Ref<SceneObject> copy = Instantiate(Get("btn_cancel"), Get("trfBtnContent"));
    copy->SetActive(true);
    const auto color = static_cast<std::size_t>(button.style.cStyle);
    if (color < std::size(Colors)) SetSprite(copy->Get<Image>(), Colors[color], "PublicBtn");
    copy->GetInTree<Text>()->SetText(button.discribe);
    copy->transform.Rect().SetSize(button.style.size);
    Ref<Button> clickable = copy->Get<Button>();
    clickable->clicked.Clear();
    if (button.style.adBtn) {
        DestroyNow(clickable);
        Ref<UIVideoBtn> video = copy->Add<UIVideoBtn>();
        video->ResetVideoBtnData(button.style.adId);
        clickable = video;
    }
    if (button.callback)
        AddClick(clickable, button.callback);
    else
        button.paremCallback(clickable->clicked);
}

// ---- The answer

void TipUI::BeginQuestion() {
    if (next_.empty()) return; // nothing has been set
    asked_ = std::move(next_.front());
    next_.pop_front();
}

TipUI::Question TipUI::EndQuestion() {
    Question ended = std::exchange(asked_, {});
    // If the same question was asked again, as after a double tap, this answers it too.
    if (!ended.contentText.empty())
        std::erase_if(next_, [&](const Question& each) { return each.contentText == ended.contentText; });
    return ended;
}

void TipUI::OnAnswer(bool sure) {
    const Question answered = EndQuestion();
    (sure ? answered.sureAction : answered.cancelAction)();
    CommonBtnHandle();
}

// However the dialog was closed, the other questions still need answers. Each gets its own dialog, with its own look.
void TipUI::CloseBefore() {
    if (!IsInstance()) BeginQuestion();
    EndQuestion();
    if (!next_.empty()) GameModule::UI().Show<TipUI>()->next_ = std::move(next_);
}

void TipUI::OnSysBackkeyClick() {
    for (const char* button : {"btnClose", "btn_cancel", "btn_sure"})
        if (Get(button)->ActiveSelf()) return Get<Button>(button)->Click();
}

void TipUI::CommonBtnHandle() {
    Extension::PlayClick();
    CloseSelf();
}

}

#include "game/base/dialogs/TipUI.hpp"
#include "common/ads/UIVideoBtn.hpp"
#include "engine/ui/Outline.hpp"
#include "engine/ui/Shadow.hpp"
#include "framework/ui/UIExtension.hpp"
#include "game/base/tools/Extension.hpp"

namespace Proj_vekt::UI::MainMenu {
namespace {

// Of the atlas "PublicBtn", by ColorStyle.
constexpr const char* Colors[] = {"anniudiba05", "anniudiba08", "anniudiba07",
                                  "anniudiba06", "anniudiba04", "anniudiba09"};
// In front of what stands on the same layer.
constexpr float Depth = -900;

}

// ---- The question

TipUI::Question& TipUI::Change() {
    isChanged_ = true;
    return question_;
}

TipUI& TipUI::SetText(const std::string& title, const std::string& content) {
    Change().titleText = title;
    question_.contentText = content;
    return *this;
}

TipUI& TipUI::SetButton(Action cancel, Action sure, const std::string& sureText, const std::string& cancelText) {
    Change().cancelAction = std::move(cancel);
    question_.sureAction = std::move(sure);
    question_.sureText = sureText;
    question_.cancelText = cancelText;
    return *this;
}

TipUI& TipUI::SetCloseBtn(Action callback) {
    Change().showCloseButton = true;
    CloseAction.Add(std::move(callback));
    return *this;
}

TipUI& TipUI::SetContentColor(Color color, int fontSize, float linespace, bool shadow, bool outline) {
    Change().contentStyle = {color, fontSize, linespace, shadow, outline};
    return *this;
}

TipUI& TipUI::AddCustomButton(const std::string& label, Action callback, const SkinStyle& style) {
    Change().customButtons.push_back({label, std::move(callback), {}, style});
    return *this;
}

TipUI& TipUI::AddCustomButton(const std::string& label, Callback<void(ClickEvent&)> callback, const SkinStyle& style) {
    Change().customButtons.push_back({label, {}, std::move(callback), style});
    return *this;
}

// ---- Its look

void TipUI::InitializeComponent() {
    Vec3 place = transform().LocalPosition();
    transform().SetLocalPosition({place.x, place.y, Depth});
    AddClick(Get<Button>("btnClose"), this, &TipUI::CloseSelf);
    AddClick(Get<Button>("btn_cancel"), this, &TipUI::OnAnswer, false);
    AddClick(Get<Button>("btn_sure"), this, &TipUI::OnAnswer, true);
}

void TipUI::SetUp() {
    isChanged_ = false;
    Get("btnClose")->SetActive(question_.showCloseButton);
    Get<Text>("title")->SetText(question_.titleText);
    Ref<Text> content = Get<Text>("textContent");
    content->SetText(question_.contentText);
    if (const std::optional<TextStyle>& style = question_.contentStyle) {
        content->SetColor(style->color);
        content->SetSize(static_cast<float>(style->fontSize));
        content->SetLineSpacing(style->linespace);
        if (!style->outline) Destroy(content->Get<Outline>());
        if (!style->shadow) Destroy(content->Get<Shadow>());
    }
    const bool isPlain = question_.customButtons.empty();
    ShowAnswer("btn_cancel", isPlain ? question_.cancelAction : nullptr, question_.cancelText);
    ShowAnswer("btn_sure", isPlain ? question_.sureAction : nullptr, question_.sureText);
    for (const CustomButton& button : question_.customButtons) ShowCustomButton(button);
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

void TipUI::OnAnswer(bool sure) {
    const Question asked = std::exchange(question_, {});
    const Event<void()> closed = std::exchange(CloseAction, {});
    isChanged_ = false;
    (sure ? asked.sureAction : asked.cancelAction)();
    if (isChanged_) return SetUp();
    CloseAction = closed;
    CommonBtnHandle();
}

void TipUI::CommonBtnHandle() {
    Extension::PlayClick();
    CloseSelf();
}

}

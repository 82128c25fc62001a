#include "game/base/dialogs/EvaluateUI.hpp"
#include "framework/ui/UIExtension.hpp"
#include "game/base/GameModule.hpp"
#include "sdk/user/AppUserManager.hpp"

namespace Proj_vekt::UI::MainMenu {
namespace {

constexpr int Stars = 5;

}

void EvaluateUI::InitializeComponent() {
    for (int star = 0; star < Stars; ++star)
        AddClick(Get("NoChoise")->Child(static_cast<std::size_t>(star))->Get<Button>(), this, &EvaluateUI::LightStars,
                 star + 1);
    AddClick(Get<Button>("NewBtnTrue"), this, &EvaluateUI::OnFeedback);
    AddClick(Get<Button>("NewBtnFasle"), [] { AppUserManager::Instance()->ShowEvaluate(); });
    AddClick(Get<Button>("NewBtnNext"), this, &EvaluateUI::CloseSelf);

    auto label = [this](const char* button, const std::string& text) { Get(button)->GetInTree<Text>()->SetText(text); };
    label("NewBtnTrue", GameModule::Lang().Get("EvaluateUI.button1"));
    label("NewBtnFasle", GameModule::Lang().Get("EvaluateUI.button2"));
    label("NewBtnNext", GameModule::Lang().Get("EvaluateUI.Ignore"));
    Get<Text>("New_title")->SetText(GameModule::Lang().Get("EvaluateUI.Title"));
    Get<Text>("New_Des")->SetText(GameModule::Lang().Get("EvaluateUI.Des"));
}

void EvaluateUI::LightStars(int count) {
    for (int star = 0; star < Stars; ++star)
        Get("Choise")->Child(static_cast<std::size_t>(star))->SetActive(star < count);
}

void EvaluateUI::OnFeedback() {
    AppUserManager::Instance()->ShowFeedback();
    CloseSelf();
}

}

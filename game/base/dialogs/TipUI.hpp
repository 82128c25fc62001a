#pragma once
#include "common/shell/SysBackKeyHandleControl.hpp"
#include "framework/ui/BaseUI.hpp"
#include "game/base/Proj_vekt.hpp"
#include <deque>

namespace Proj_vekt::UI::MainMenu {

// Asks the player a question: a title, a text, and up to two buttons or any number of custom ones.
//
//     GameModule::UI().Show<TipUI>()
//         ->SetText(lang.Get("Login.Tip"), lang.Get("Arena.18"))
//         .SetButton({}, {this, &Proj_tavriPlayUI::Surrender}, lang.Get("Login.Sure"), "");
//
// SetText begins a question; other values set in the same frame belong to it. If a question is already open, new ones
// wait their turn.
class TipUI : public BaseUI, public ISysBackKeyHandle {
public:
    struct TextStyle {
        Color color;
        int fontSize = 0;
        float linespace = 0;
        bool shadow = false, outline = false;
    };
    enum class ColorStyle { Red, Yellow, Green, Purple, Gray, Blue };
    struct SkinStyle {
        ColorStyle cStyle = ColorStyle::Green;
        Vec2 size{400, 148};
        bool adBtn = false; // offers the rewarded video in row adId
        int adId = 0;
    };
    using ClickEvent = Event<void()>;

    TipUI() : BaseUI(EUINode::UIStory) {}

    TipUI& SetText(const std::string& title, const std::string& content);
    // A button without a callback is hidden.
    TipUI& SetButton(Action cancel, Action sure, const std::string& sureText, const std::string& cancelText);
    // Shows the close button. The callback runs however the dialog is closed.
    TipUI& SetCloseBtn(Action callback);
    TipUI& SetContentColor(Color color, int fontSize, float linespace, bool shadow, bool outline);
    // These replace the two buttons and don't close the dialog. The second form receives the button's click event, to
    // which it can add its own listeners.
    TipUI& AddCustomButton(const std::string& label, Action callback, const SkinStyle& style);
    TipUI& AddCustomButton(const std::string& label, Callback<void(ClickEvent&)> callback, const SkinStyle& style);

    // Plays the button sound and closes the dialog.
    void CommonBtnHandle();
    // Presses the close button, or else "cancel", or else the only button there is.
    void OnSysBackkeyClick() override;

private:
    struct CustomButton {
        std::string discribe;
        Action callback;
        Callback<void(ClickEvent&)> paremCallback;
        SkinStyle style;
    };
    struct Question {
        std::string titleText, contentText, sureText, cancelText;
        Action sureAction, cancelAction, closeAction;
        bool showCloseButton = false;
        std::optional<TextStyle> contentStyle;
        std::vector<CustomButton> customButtons;
    };

    void InitializeComponent() override;
    void InitializeLater() override;
    void CloseBefore() override;
    void ShowAnswer(const std::string& button, const Action& action, const std::string& label);
    void ShowCustomButton(const CustomButton& button);
    Question& Newest();
    void BeginQuestion();
    Question EndQuestion();
    void OnAnswer(bool sure);

    Question asked_;
    std::deque<Question> next_;
};

}

#pragma once
#include "common/shell/SysBackKeyHandleControl.hpp"
#include "framework/ui/BaseUI.hpp"
#include "game/base/Proj_vekt.hpp"
#include <deque>

namespace Proj_vekt::UI::MainMenu {

// Asks the player a question: a title, a text, and up to two answers or any number of the caller's own.
//
//     GameModule::UI().Show<TipUI>()
//         ->SetText(lang.Get("Login.Tip"), lang.Get("Arena.18"))
//         .SetButton({}, {this, &Proj_tavriPlayUI::Surrender}, lang.Get("Login.Sure"), "");
//
// SetText begins a question, and the other values that are set in the same frame belong to it. Questions that come
// while one is open are asked after it.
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
        bool adBtn = false; // a rewarded video, of this row
        int adId = 0;
    };
    using ClickEvent = Event<void()>;

    TipUI() : BaseUI(EUINode::UIStory) {}

    TipUI& SetText(const std::string& title, const std::string& content);
    // An answer without callback is not shown.
    TipUI& SetButton(Action cancel, Action sure, const std::string& sureText, const std::string& cancelText);
    // Shows the cross. The callback comes however the dialog is closed.
    TipUI& SetCloseBtn(Action callback);
    TipUI& SetContentColor(Color color, int fontSize, float linespace, bool shadow, bool outline);
    // These take the place of the two answers and don't close the dialog. The second form gets the click event of the button,
    // to add listeners of its own.
    TipUI& AddCustomButton(const std::string& label, Action callback, const SkinStyle& style);
    TipUI& AddCustomButton(const std::string& label, Callback<void(ClickEvent&)> callback, const SkinStyle& style);

    // The sound of a button, then the end.
    void CommonBtnHandle();
    // Presses the cross or "cancel", else the only answer.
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

#pragma once
#include "framework/core/GameFramework.hpp"
#include "framework/ui/GameFrameWorkLang.hpp"

namespace GameFramework {

// The framework's own dialog and loading cover. Both are built into the program, so they need no bundle.
//
//     ConfirmTips::ShowConfirm(text, [=] { FinishOrder(order); }, Action());
//
// There is only one dialog: a new question replaces the previous one.
class ConfirmTips {
public:
    // A yes-or-no question. Captions are texts of the framework or keys in the language table.
    static void ShowConfirm(const std::string& text, Action onTrue, Action onFalse);
    static void ShowConfirm(const std::string& text, Action onTrue, GameFrameWorkLangKey trueKey,
                            GameFrameWorkLangKey falseKey, Action onFalse);
    static void ShowConfirm(const std::string& text, Action onTrue, const std::string& trueKey,
                            const std::string& falseKey, Action onFalse);
    // A single button.
    static void ShowConfirm(const std::string& text, GameFrameWorkLangKey key, Action onReconnect);
    static void ShowConfirm(const std::string& text, const std::string& key, Action onReconnect);
    // Calls no handler.
    static void CloseConfirm();

    static void ShowLoadingUI();
    static void CloseLoadingUI();
};

}

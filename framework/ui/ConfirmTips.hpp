#pragma once
#include "framework/core/GameFramework.hpp"
#include "framework/ui/GameFrameWorkLang.hpp"

namespace GameFramework {

// The framework's own dialog and its cover for waits. They come with the program, so they are there before any bundle.
//
//     ConfirmTips::ShowConfirm(text, [=] { FinishOrder(order); }, Action());
//
// There is one dialog: the next question takes the place of the one before.
class ConfirmTips {
public:
    // Yes or no. Captions are texts of the framework or keys of the language table.
    static void ShowConfirm(const std::string& text, Action onTrue, Action onFalse);
    static void ShowConfirm(const std::string& text, Action onTrue, GameFrameWorkLangKey trueKey,
                            GameFrameWorkLangKey falseKey, Action onFalse);
    static void ShowConfirm(const std::string& text, Action onTrue, const std::string& trueKey,
                            const std::string& falseKey, Action onFalse);
    // One way on.
    static void ShowConfirm(const std::string& text, GameFrameWorkLangKey key, Action onReconnect);
    static void ShowConfirm(const std::string& text, const std::string& key, Action onReconnect);
    // Calls nothing.
    static void CloseConfirm();

    static void ShowLoadingUI();
    static void CloseLoadingUI();
};

}

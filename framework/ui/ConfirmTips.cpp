#include "framework/ui/ConfirmTips.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/base/Text.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Text.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/GameFrameEntry.hpp"
#include "framework/ui/LangModule.hpp"
#include "framework/ui/UIModule.hpp"

namespace GameFramework {
namespace {

struct Choice {
    const char* outlet;
    const char* missing;
    Ref<Button> button;
    Action action;
};
enum { Yes, No, Reconnect };

struct Dialog {
    Ref<SceneObject> node;
    Ref<Text> content;
    Choice choices[3] = {{"btnTrue", "未完成订单界面的确认按钮未找到"},
                         {"btnFalse", "未完成订单界面的取消按钮未找到"},
                         {"btnReconnect", "未完成订单界面的重连按钮未找到"}};
    int questions = 0;
} dialog;

Ref<SceneObject> loading;

// Puts the node on top of everything. It may be gone, because changing games destroys the canvas with everything on it.
void Place(Ref<SceneObject>& node, const char* path) {
    if (!node) {
        Ref<SceneObject> source = LoadResource<SceneObject>(path);
        if (!source) throw Error("The program lacks \"" + std::string(path) + "\"");
        node = Instantiate(source);
        node->SetActive(false);
    }
    node->SetParent(GameFrameEntry::GetModule<UIModule>()._GetUINode("UIStory"), KeepPose::Local);
    node->transform.SetLocalScale(Vec3(1));
    node->transform.MakeRect().Stretch();
    node->SetAsLastSibling();
}

void Choose(int which) {
    int question = dialog.questions;
    Action(dialog.choices[which].action)();
    // The handler may have asked the next question.
    if (dialog.node && question == dialog.questions) dialog.node->SetActive(false);
}

void Build() {
    if (dialog.node) return Place(dialog.node, "UI/ConfirmUI");
    Place(dialog.node, "UI/ConfirmUI");
    OutletMap outlets = OutletsOf(*dialog.node);
    for (int i = Yes; i <= Reconnect; ++i) {
        Choice& choice = dialog.choices[i];
        Ref<SceneObject> node = outlets.Get(choice.outlet);
        choice.button = node ? node->Get<Button>() : nullptr;
        if (choice.button)
            choice.button->clicked.Add([i] { Choose(i); });
        else
            CLog::Error(choice.missing);
    }
    Ref<SceneObject> content = outlets.Get("content");
    dialog.content = content ? content->Get<Text>() : nullptr;
    if (!dialog.content) CLog::Error("未找到SceneObject对象,请在UIOutlet中设置:content");
}

void Offer(int which, const std::string& caption, Action action) {
    Choice& choice = dialog.choices[which];
    choice.action = std::move(action);
    if (!choice.button) return;
    choice.button->Node().SetActive(true);
    if (Ref<Text> text = choice.button->Node().GetInTree<Text>(Inactive::Include)) text->SetText(caption);
}

void Ask(const std::string& text) {
    Build();
    ++dialog.questions;
    for (Choice& choice : dialog.choices)
        if (choice.button) choice.button->Node().SetActive(false);
    // Some texts start with spaces that once served to centre them.
    if (dialog.content) dialog.content->SetText(std::string(Trim(text)));
    dialog.node->SetActive(true);
}

std::string Caption(const std::string& key) { return GameFrameEntry::GetModule<LangModule>().Get(key); }
std::string Caption(GameFrameWorkLangKey key) { return GameFrameWorkLang::Get(key); }

template<class Key>
void AskYesOrNo(const std::string& text, Action onTrue, const Key& trueKey, const Key& falseKey, Action onFalse) {
    Ask(text);
    Offer(Yes, Caption(trueKey), std::move(onTrue));
    Offer(No, Caption(falseKey), std::move(onFalse));
}

template<class Key>
void AskToGoOn(const std::string& text, const Key& key, Action onReconnect) {
    Ask(text);
    Offer(Reconnect, Caption(key), std::move(onReconnect));
}

}

void ConfirmTips::ShowConfirm(const std::string& text, Action onTrue, Action onFalse) {
    ShowConfirm(text, std::move(onTrue), GameFrameWorkLangKey::True, GameFrameWorkLangKey::Fasle, std::move(onFalse));
}
void ConfirmTips::ShowConfirm(const std::string& text, Action onTrue, GameFrameWorkLangKey trueKey,
                              GameFrameWorkLangKey falseKey, Action onFalse) {
    AskYesOrNo(text, std::move(onTrue), trueKey, falseKey, std::move(onFalse));
}
void ConfirmTips::ShowConfirm(const std::string& text, Action onTrue, const std::string& trueKey,
                              const std::string& falseKey, Action onFalse) {
    AskYesOrNo(text, std::move(onTrue), trueKey, falseKey, std::move(onFalse));
}
void ConfirmTips::ShowConfirm(const std::string& text, GameFrameWorkLangKey key, Action onReconnect) {
    AskToGoOn(text, key, std::move(onReconnect));
}
void ConfirmTips::ShowConfirm(const std::string& text, const std::string& key, Action onReconnect) {
    AskToGoOn(text, key, std::move(onReconnect));
}

void ConfirmTips::CloseConfirm() {
    for (Choice& choice : dialog.choices) choice.action = nullptr;
    if (dialog.node) dialog.node->SetActive(false);
}

void ConfirmTips::ShowLoadingUI() {
    Place(loading, "UI/LoadingUI");
    loading->SetActive(true);
    // The player must still be able to answer.
    if (dialog.node) dialog.node->SetAsLastSibling();
}

void ConfirmTips::CloseLoadingUI() {
    if (loading) loading->SetActive(false);
}

}

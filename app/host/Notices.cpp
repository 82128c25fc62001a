#include "app/host/Notices.hpp"
#include "engine/animation/Tween.hpp"
#include "engine/app/Application.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/base/Log.hpp"
#include "engine/scene/World.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/CanvasGroup.hpp"
#include "engine/ui/LayoutElement.hpp"
#include "engine/ui/Text.hpp"
#include "framework/ui/GameFrameWorkLang.hpp"

namespace host {

using namespace engine;
using GameFramework::GameFrameWorkLang;

namespace {

Ref<SceneObject> toast, exitDialog;

void SetText(const Ref<SceneObject>& node, const char* path, const std::string& text) {
    node->Find(path)->Get<Text>()->SetText(text);
}

}

Ref<SceneObject> OpenScreen(const char* path) {
    const Ref<SceneObject> source = LoadResource<SceneObject>(path);
    if (!source) throw Error("The program lacks \"" + std::string(path) + "\"");
    const Ref<SceneObject> node = Instantiate(source);
    TheWorld().Keep(node);
    return node;
}

void ShowToast(const std::string& text) {
    Log("Toast: " + text);
    Destroy(toast);
    toast = OpenScreen("Host/Toast");
    SetText(toast, "pill/text", text);
    // Long texts wrap within the screen.
    const Ref<Text> label = toast->Find("pill/text")->Get<Text>();
    label->Get<LayoutElement>()->width = std::min(label->Wanted(Axis::Horizontal).preferred, 860.0f);

    const Ref<CanvasGroup> group = toast->Get<CanvasGroup>();
    const Ref<SceneObject> pill = toast->Find("pill");
    const Vec2 place = pill->transform.Rect().AnchoredPosition();
    pill->transform.Rect().SetAnchoredPosition(place - Vec2(0, 80));
    group->SetAlpha(0);
    Sequence steps;
    steps.Append(FadeTo(group, 1, 0.2)).Join(MoveAnchoredTo(pill, place, 0.2)).Wait(1.6).Append(FadeTo(group, 0, 0.3));
    steps.SetUnscaled().OnDone([done = toast] { Destroy(done); });
}

void ShowExitDialog() {
    if (exitDialog) return Destroy(std::exchange(exitDialog, nullptr));
    exitDialog = OpenScreen("Host/ExitDialog");
    const Ref<SceneObject> panel = exitDialog->Find("panel");
    SetText(panel, "gate/title", GameFrameWorkLang::Get("Host.ExitTitle"));
    SetText(panel, "text", GameFrameWorkLang::Get("Host.ExitText"));
    SetText(panel, "leave/label", GameFrameWorkLang::Get("Host.Leave"));
    SetText(panel, "stay/label", GameFrameWorkLang::Get("Host.Stay"));
    panel->Find("leave")->Get<Button>()->clicked.Add([] { TheApplication().Quit(); });
    panel->Find("stay")->Get<Button>()->clicked.Add([] { ShowExitDialog(); });

    panel->transform.SetLocalScale(Vec3(0.7f));
    ScaleTo(panel, 1, 0.28).SetEase(Ease::OutBack).SetUnscaled();
}

}

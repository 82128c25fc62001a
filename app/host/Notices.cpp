#include "app/host/Notices.hpp"
#include "engine/animation/Tween.hpp"
#include "engine/app/Application.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/base/Log.hpp"
#include "engine/input/Input.hpp"
#include "engine/scene/World.hpp"
#include "engine/time/Clock.hpp"
#include "engine/ui/CanvasGroup.hpp"
#include "engine/ui/EventSystem.hpp"
#include "engine/ui/LayoutElement.hpp"
#include "engine/ui/Text.hpp"
#include "framework/core/GameFrameEntry.hpp"
#include "framework/storage/ConfigRead.hpp"
#include "framework/ui/GameFrameWorkLang.hpp"
#include "framework/ui/LangModule.hpp"

namespace host {

using namespace engine;
using GameFramework::GameFrameEntry;
using GameFramework::GameFrameWorkLang;
using GameFramework::LangModule;

namespace {

Ref<SceneObject> toast, exitDialog;

class StandStill : public Component {
public:
    void OnUpdate() override {
        if (Time().Scale() == Still) return;
        gameScale_ = Time().Scale();
        Time().SetScale(Still);
    }
    // The game may have resumed in this frame.
    void OnDestroyed() override {
        if (Time().Scale() == Still) Time().SetScale(gameScale_);
    }

private:
    // Practically no time passes, but this differs from the 0 that the game sets if it pauses meanwhile.
    static constexpr double Still = 1e-30;
    double gameScale_ = Time().Scale();
    BOOST_DESCRIBE_CLASS(StandStill, (Component), (), (), ())
};

class OwnKeys : public Component, public UpdateSelectedHandler {
public:
    Ref<Button> back;
    void OnCreated() override { OnUpdate(); }
    void OnUpdate() override {
        if (Ref<EventSystem> events = EventSystem::Current()) events->Select(&Node());
    }
    // This runs before the game's update.
    void OnUpdateSelected(UIEvent&) override {
        const bool goesBack = TheInput().KeyDown(Key::Escape);
        TheInput().CatchKeys();
        if (goesBack) back->Click();
    }

private:
    BOOST_DESCRIBE_CLASS(OwnKeys, (Component), (), (), ())
};

void SetText(const Ref<SceneObject>& node, const char* path, const std::string& text) {
    node->Find(path)->Get<Text>()->SetText(text);
}

// The game's own texts cover more languages than the built-in ones, so they are used once they are loaded.
std::string ExitText(const std::string& name, const char* builtIn) {
    if (GameFramework::ConfigRead::configRes) {
        const std::string key = "ExitGame." + name;
        if (std::string text = GameFrameEntry::GetModule<LangModule>().Get(key); text != key) return text;
    }
    return GameFrameWorkLang::Get(builtIn);
}

}

Ref<SceneObject> OpenScreen(const char* path) {
    const Ref<SceneObject> source = LoadResource<SceneObject>(path);
    if (!source) throw Error("The program lacks \"" + std::string(path) + "\"");
    const Ref<SceneObject> node = Instantiate(source);
    TheWorld().Keep(node);
    return node;
}

void StopGameBelow(Ref<SceneObject> screen) { screen->Add<StandStill>(); }

void KeepKeys(Ref<SceneObject> node, Ref<Button> back) { node->Add<OwnKeys>()->back = back; }

void ShowToast(const std::string& text) {
    Log("Toast: " + text);
    Destroy(toast);
    toast = OpenScreen("Host/Toast");
    SetText(toast, "pill/text", text);
    // Long texts wrap within the screen.
    const Ref<Text> label = toast->Find("pill/text")->Get<Text>();
    const float length = label->Wanted(Axis::Horizontal).preferred;
    label->Get<LayoutElement>()->width = std::min(length, 860.0f);

    const Ref<CanvasGroup> group = toast->Get<CanvasGroup>();
    const Ref<SceneObject> pill = toast->Find("pill");
    const Vec2 place = pill->transform.Rect().AnchoredPosition();
    pill->transform.Rect().SetAnchoredPosition(place - Vec2(0, 80));
    group->SetAlpha(0);
    const double readingTime = std::max(1.6, length / 200.0); // in seconds: two words take one
    Sequence steps;
    steps.Append(FadeTo(group, 1, 0.2)).Join(MoveAnchoredTo(pill, place, 0.2)).Wait(readingTime);
    steps.Append(FadeTo(group, 0, 0.3));
    steps.SetUnscaled().OnDone([done = toast] { Destroy(done); });
}

void ShowExitDialog() {
    if (exitDialog) return Destroy(std::exchange(exitDialog, nullptr));
    exitDialog = OpenScreen("Host/ExitDialog");
    StopGameBelow(exitDialog);
    const Ref<SceneObject> panel = exitDialog->Find("panel");
    SetText(panel, "gate/title", ExitText("Title", "Host.ExitTitle"));
    SetText(panel, "text", ExitText("Text", "Host.ExitText"));
    SetText(panel, "leave/label", ExitText("Leave", "Host.Leave"));
    SetText(panel, "stay/label", ExitText("Stay", "Host.Stay"));
    panel->Find("leave")->Get<Button>()->clicked.Add([] { TheApplication().Quit(); });
    panel->Find("stay")->Get<Button>()->clicked.Add([] { ShowExitDialog(); });

    panel->transform.SetLocalScale(Vec3(0.7f));
    ScaleTo(panel, 1, 0.28).SetEase(Ease::OutBack).SetUnscaled();
}

}

#include "tools/screens/ScreenRun.hpp"
#include "engine/app/Application.hpp"
#include "engine/assets/Png.hpp"
#include "engine/base/Text.hpp"
#include "engine/data/Files.hpp"
#include "engine/render/Screen.hpp"
#include "engine/ui/Text.hpp"
#include "engine/ui/Toggle.hpp"
#include "framework/core/GameFrameEntry.hpp"
#include "framework/ui/UIModule.hpp"
#include <algorithm>
#include <cstdio>

using namespace engine;

namespace {

constexpr double OpeningSeconds = 2, PressSeconds = 1.2;
constexpr float Tolerance = 3, SmallestScale = 0.55f;

GameFramework::UIModule& Screens() { return GameFramework::GameFrameEntry::GetModule<GameFramework::UIModule>(); }

std::string FaultOf(const Text& text) {
    const Vec2 box = text.Area().Rectangle().Size();
    const TextLayout& layout = text.Layout();
    if (layout.Scale() < SmallestScale) return "tiny";
    if (layout.Extent().x > box.x + Tolerance) return "too wide";
    if (layout.Lines().size() > 1 && layout.Extent().y > box.y + 10 * Tolerance) return "too high";
    return "";
}

}

Routine ScreenRun::Run() {
    try {
        co_await Tour();
    } catch (const std::exception& error) {
        std::printf("The tour ends: %s\n", error.what());
        TheApplication().Quit(1);
    }
    WriteFile(folder_ + "/texts", Join(std::vector(texts_.begin(), texts_.end()), "\n") + "\n");
    TheApplication().Quit();
}

bool ScreenRun::IsWanted(std::string_view name) const {
    return wanted_.empty() ||
           std::ranges::any_of(wanted_, [&](const std::string& each) { return name.starts_with(each); });
}

Routine ScreenRun::Picture(std::string name, std::function<void()> open, std::vector<std::string> buttons) {
    if (!IsWanted(name)) co_return;
    const std::vector<std::string> before = Screens().UIList().Keys();
    if (open) open();
    co_await RealSeconds(OpeningSeconds);
    for (const std::string& button : buttons) {
        Press(button);
        co_await RealSeconds(PressSeconds);
    }
    ReadTexts(name);
    TheScreen().SetDrawing(true); // for this frame only
    co_await NextFrame();
    WriteFile(folder_ + "/" + name + ".png",
              EncodePng({TheScreen().Width(), TheScreen().Height(), TheScreen().ReadPixels()}));
    if (!open) co_return;
    // An offer may have waited for its turn.
    while (CloseAllBut(before)) co_await RealSeconds(PressSeconds);
}

Routine ScreenRun::Part(std::string name, std::string open, std::string close) {
    if (!IsWanted(name)) co_return;
    co_await Picture(std::move(name), {}, {open});
    Press(close);
    co_await RealSeconds(PressSeconds);
}

void ScreenRun::ReadTexts(const std::string& name) {
    for (const Ref<Text>& text : Screens().canvas->GetAllInTree<Text>()) {
        if (text->Layout().Glyphs().empty() || !texts_.insert(text->GetText()).second) continue;
        const std::string fault = FaultOf(*text);
        if (!fault.empty())
            std::printf("%s: %s: %s \"%s\"\n", name.c_str(), fault.c_str(), text->Node().Name().c_str(),
                        text->GetText().c_str());
    }
    std::fflush(stdout);
}

void ScreenRun::Press(const std::string& button) {
    // In the screen that was opened last.
    Ref<SceneObject> node;
    for (const auto& [name, screen] : Screens().UIList())
        if (screen->sceneObject && screen->sceneObject->ActiveInTree())
            if (Ref<SceneObject> found = screen->sceneObject->FindBelow(button)) node = found;
    if (!node) throw Error("There is no button " + button);
    if (Ref<Toggle> toggle = node->Get<Toggle>()) return toggle->SetIsOn(true);
    PointerEvent tap;
    for (Component* each : node->Components())
        if (auto* handler = dynamic_cast<PointerClickHandler*>(each)) handler->OnPointerClick(tap);
}

bool ScreenRun::CloseAllBut(const std::vector<std::string>& screens) {
    std::vector<std::string> others = Screens().UIList().Keys();
    std::erase_if(others, [&](const std::string& name) { return std::ranges::find(screens, name) != screens.end(); });
    for (const std::string& name : others) Screens().CloseForName(name);
    return !others.empty();
}

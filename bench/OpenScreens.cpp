// Opening and closing a screen of 150 nodes, compared with just copying its template; and changing the language with
// five such screens open. Measures all that the main thread does in these frames before drawing.
#include "engine/base/Log.hpp"
#include "engine/data/Files.hpp"
#include "engine/ui/Text.hpp"
#include "framework/ui/LangModule.hpp"
#include "support/ScreenTest.hpp"
#include <benchmark/benchmark.h>

namespace Bench::UI {
using namespace GameFramework;

template<int>
struct PanelUI : BaseUI {
    PanelUI() { UINode = EUINode::UIPopup; }
    std::string UIPath() const override { return "UI/PanelUI"; }
};

}

namespace {

using namespace Bench::UI;

const bool ready = [] {
    engine::RegisterEngineClasses();
    engine::SetConsoleLog(engine::ConsoleLog::Nothing);
    return true;
}();

struct Screens : ScreenTest {
    void TestBody() override {}
    Ref<SceneObject> source;

    Screens() {
        CLog::SetIsShowLog(false);
        engine::TemplateNode panel = Tree("PanelUI", {});
        for (int i = 0; i < 50; ++i) {
            engine::TemplateNode row{.name = "row", .rect = RectTransform::Shape(), .components = {{.name = "Image"}}};
            row.children.push_back({.name = "icon", .rect = row.rect, .components = {{.name = "Image"}}});
            row.children.push_back({.name = "name", .rect = row.rect, .components = {{.name = "Text"}}});
            row.children.back().components.push_back(
                {.name = "UILangText", .fields = {{"key", {"Key" + std::to_string(i)}}}});
            panel.children.push_back(std::move(row));
        }
        AddBundle("ui/ui/panelui.prefab", {{"template", "PanelUI", WriteTemplate(panel)}});
        OpenUI();
        // The template stays loaded.
        Own<ResourcesInfo> info;
        GameFrameEntry::GetModule<ResourcesModule>().LoadPrefab("UI/UI/PanelUI",
                                                                [&](Own<ResourcesInfo> i) { info = i; });
        RunUntil([&] { return bool(info); });
        source = info->mainObject().As<SceneObject>();
        static Ref<Font> font =
            new Font("baloo", engine::ReadTextFile("content/node_modules/@expo-google-fonts/baloo-2/"
                                                   "800ExtraBold/Baloo2_800ExtraBold.ttf"));
        for (const Ref<engine::Text>& text : source->GetAllInTree<engine::Text>(Inactive::Include)) text->SetFont(font);

        LangModule::LangTable texts;
        for (int i = 0; i < 50; ++i)
            texts["Key" + std::to_string(i)] = {.id = "", .en = "Capture towers", .fr = "Prendre des tours"};
        GameFrameEntry::GetModule<LangModule>().SetLangData(std::move(texts));
        GameFrameEntry::GetModule<LangModule>().SetLocalLangLibrary(static_cast<LocalELangLibrary>(-1), ELangType::EN);
    }
};

void CopyAndDestroy(benchmark::State& state) {
    Screens screens;
    Ref<SceneObject> layer = screens.ui()._GetUINode("UIPopup");
    for (auto _ : state) {
        Ref<SceneObject> copy = Instantiate(screens.source, layer);
        screens.Frame();
        Destroy(copy);
        screens.Frame();
    }
}
BENCHMARK(CopyAndDestroy)->Unit(benchmark::kMicrosecond);

void OpenAndClose(benchmark::State& state) {
    Screens screens;
    screens.ui().Show<PanelUI<0>>(); // shares the template, so that it stays loaded
    for (auto _ : state) {
        Ref<BaseUI> screen = screens.ui().Show<PanelUI<1>>();
        while (!screen->IsInstance()) screens.Frame();
        screens.ui().Close<PanelUI<1>>();
        while (screen) screens.Frame();
    }
}
BENCHMARK(OpenAndClose)->Unit(benchmark::kMicrosecond);

void ChangeLanguage(benchmark::State& state) {
    Screens screens;
    Ref<BaseUI> open[] = {screens.ui().Show<PanelUI<1>>(), screens.ui().Show<PanelUI<2>>(),
                          screens.ui().Show<PanelUI<3>>(), screens.ui().Show<PanelUI<4>>(),
                          screens.ui().Show<PanelUI<5>>()};
    for (const Ref<BaseUI>& screen : open) screens.RunUntil([&] { return screen->IsInstance(); });
    LangModule& lang = GameFrameEntry::GetModule<LangModule>();
    bool french = false;
    for (auto _ : state) {
        lang.SetLangType((french = !french) ? ELangType::Fr : ELangType::EN);
        screens.Frame();
    }
}
BENCHMARK(ChangeLanguage)->Unit(benchmark::kMicrosecond);

}

// A list of 10,000 rows that is scrolled by almost a row in each frame: what the main thread does for it before
// drawing, and how often it allocates memory.
#include "bench/Allocations.hpp"
#include "engine/app/Frame.hpp"
#include "engine/data/Files.hpp"
#include "engine/render/Screen.hpp"
#include "engine/ui/Canvas.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Text.hpp"
#include "framework/ui/TemplatePool.hpp"
#include "framework/ui/list/DynamicList.hpp"
#include <benchmark/benchmark.h>
#include <chrono>

using namespace GameFramework;

namespace {

using Ranks = DynamicListProvider<std::string>;

class RankRow : public DynamicBaseItem {
public:
    void OnCreate(IDynamicListProvider& provider) override { ranks_ = static_cast<Ranks*>(&provider); }
    void InitializeComponent() override { name_ = sceneObject->GetInTree<engine::Text>(); }
    void OnRenderer(int index) override { name_->SetText(ranks_->GetData(index)); }

private:
    Ref<Ranks> ranks_;
    Ref<engine::Text> name_;
};

enum class Part { List, Frame };

// Each row has a panel, five pictures and a name. Measures the list's own work, or that of the whole frame.
void Scroll(benchmark::State& state, Part part) {
    ResetEngine();
    TheScreen().Open(Surface::None, 1080, 1920);
    TemplatePool::I().OnInit();
    Ref<SceneObject> root = NewObject("Canvas");
    root->Add<Canvas>();

    Ref<SceneObject> row = NewTemplate("row");
    row->transform.MakeRect().SetSize({1000, 150});
    row->Add<Image>();
    for (int i = 0; i < 5; ++i) {
        Ref<SceneObject> sign = NewObject("sign", row);
        sign->transform.MakeRect().SetAnchoredPosition({static_cast<float>(i) * 110, 0});
        sign->Add<Image>();
    }
    Ref<engine::Text> name = NewObject("name", row)->Add<engine::Text>();
    name->Area().SetSize({400, 60});
    static Ref<Font> font = new Font(
        "baloo", ReadTextFile("content/node_modules/@expo-google-fonts/baloo-2/800ExtraBold/Baloo2_800ExtraBold.ttf"));
    name->SetFont(font);

    Ref<SceneObject> view = NewObject("view", root), content = NewObject("content", view);
    view->transform.MakeRect().Stretch();
    content->transform.MakeRect().SetShape({.anchorMin = {0, 1}, .anchorMax = {1, 1}, .pivot = {0, 1}});
    content->SetActive(false);
    Ref<DynamicList> list = content->Add<DynamicList>();
    list->mScrollRect = view->Add<ScrollView>();
    list->mScrollRect->content = content;
    list->cellTemplate = row;
    content->SetActive(true);

    Ranks ranks;
    list->InitRendererList<RankRow>(ranks);
    for (int i = 0; i < 10'000; ++i) ranks.datas.push_back("Player " + std::to_string(i));
    ranks.UpdateList();
    float place = 0;
    std::size_t counted = 0;
    auto scroll = [&] {
        place = place < 1'000'000 ? place + 140 : 0;
        content->transform.Rect().SetAnchoredPosition({0, place});
        list->mScrollRect->changed({});
        const std::size_t before = allocations;
        const auto start = std::chrono::steady_clock::now();
        list->OnUpdate();
        if (part == Part::Frame) RunFrame(0.016);
        const std::chrono::duration<double> time = std::chrono::steady_clock::now() - start;
        counted += allocations - before;
        if (part == Part::List) RunFrame(0.016);
        return time.count();
    };
    for (int i = 0; i < 500; ++i) scroll();
    counted = 0;
    for (auto _ : state) state.SetIterationTime(scroll());
    state.counters["allocations"] =
        benchmark::Counter(static_cast<double>(counted), benchmark::Counter::kAvgIterations);
    TemplatePool::I().OnDispose();
}
BENCHMARK_CAPTURE(Scroll, List, Part::List)->UseManualTime()->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(Scroll, Frame, Part::Frame)->UseManualTime()->Unit(benchmark::kMicrosecond);

}

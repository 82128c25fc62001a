// A battle at its fullest: 2,000 soldiers march along lines between 40 towers, each tower with its number above it.
// Measures the main thread's work in a frame, up to the finished draw lists. The lower bound to compare it with: moving
// as many points and writing as many matrices.
#include "bench/CountedFrame.hpp"
#include "engine/render/Camera.hpp"
#include "engine/render/GroundShadow.hpp"
#include "engine/render/LineRenderer.hpp"
#include "engine/render/ModelRenderer.hpp"
#include "engine/time/Clock.hpp"
#include "engine/ui/Canvas.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Outline.hpp"
#include "engine/ui/Text.hpp"
#include "tests/support/TestFonts.hpp"

using namespace engine;

namespace {

constexpr int Soldiers = 2000, Towers = 40, Lines = 40;

// With as many triangles and animation steps as the real models.
Ref<Mesh> MakeMesh(const std::string& name, std::uint32_t triangles, std::size_t parts) {
    MeshData data;
    for (std::uint32_t i = 0; i < triangles * 3; ++i) {
        data.vertices.push_back(
            {.position = {0.1f * std::sin(static_cast<float>(i)), 0.001f * static_cast<float>(i % 90),
                          0.1f * std::cos(static_cast<float>(i))},
             .normal = {0, 1, 0},
             .part = static_cast<std::uint8_t>(i / 3 % parts)});
        data.indices.push_back(i);
    }
    data.parts.resize(parts);
    data.clips.push_back(
        {.name = "run", .seconds = 0.48f, .loop = true, .poses = std::vector<MeshData::Pose>(29 * parts)});
    return new Mesh(name, std::move(data));
}

// Moves soldiers as the game does: one loop over all those on a line.
class March : public Component {
public:
    std::vector<Ref<SceneObject>> soldiers;
    void OnUpdate() override {
        float step = 0.25f * Time().DeltaTime();
        for (const Ref<SceneObject>& soldier : soldiers) {
            soldier->transform.Move({0, 0, step});
            if (soldier->transform.Position().z > 4)
                soldier->transform.SetPosition({soldier->transform.Position().x, 0, 0});
        }
    }
    BOOST_DESCRIBE_CLASS(March, (Component), (), (), ())
};

// The towers' numbers; a few change in every frame.
class Numbers : public Component {
public:
    std::vector<Ref<Text>> texts;
    void OnUpdate() override {
        for (std::size_t i = 0; i < 4; ++i) {
            std::uint64_t change = Time().FrameCount() * 4 + i;
            texts[change % texts.size()]->SetText(std::to_string(change % 100));
        }
    }
    BOOST_DESCRIBE_CLASS(Numbers, (Component), (), (), ())
};

void BuildHud() {
    auto canvas = NewObject("Hud");
    canvas->Add<Canvas>();
    auto numbers = canvas->Add<Numbers>();
    for (int i = 0; i < Towers; ++i) {
        auto display = NewObject("Display", canvas);
        display->transform.MakeRect().SetAnchoredPosition(
            {static_cast<float>(i % 8) * 100, static_cast<float>(i / 8) * 300});
        for (int slot = 0; slot < 3; ++slot) NewObject("Slot", display)->Add<Image>();
        auto text = NewObject("Number", display)->Add<Text>();
        text->SetFont(TestFonts::Get().latin);
        text->Node().Add<Outline>();
        numbers->texts.push_back(text);
    }
}

void BuildBattle() {
    auto camera = NewObject("Camera")->Add<Camera>();
    camera->orthographic = true;
    camera->Node().transform.SetPosition({0, 10.79f, -8.20f});
    camera->Node().transform.SetEuler({46, 0, 0});

    std::vector<Ref<Material>> camps;
    for (int camp = 0; camp < 5; ++camp) {
        camps.push_back(new Material("Camp", "Model"));
        camps.back()->SetColor("_Main", {0.1f * static_cast<float>(camp), 0.5f, 1, 1});
        camps.back()->SetFloat("_Camp", static_cast<float>(camp));
    }
    std::vector<Ref<Mesh>> soldierMeshes, towerMeshes;
    for (int kind = 0; kind < 3; ++kind) soldierMeshes.push_back(MakeMesh("Soldier", 360, 6));
    for (int kind = 0; kind < 12; ++kind) towerMeshes.push_back(MakeMesh("Tower", 800, 1));

    for (std::size_t i = 0; i < Towers; ++i) {
        auto tower = NewObject("Tower");
        tower->transform.SetPosition({static_cast<float>(i % 8) * 0.2f, 0, static_cast<float>(i / 8) * 0.5f});
        auto model = tower->Add<ModelRenderer>();
        model->mesh = towerMeshes[i % towerMeshes.size()];
        model->material = camps[i % camps.size()];
        tower->Add<GroundShadow>();
    }
    for (std::size_t i = 0; i < Lines; ++i)
        for (const char* shader : {"Line", "Arrows"}) {
            auto line = NewObject("Line")->Add<LineRenderer>();
            line->points = {{0, 0, 0}, {static_cast<float>(i) * 0.05f, 0, 2}};
            line->material = new Material("Line", shader);
            line->material->SetVector("_TexScale", {15, 1, 0, 0});
        }
    auto march = NewObject("March")->Add<March>();
    for (std::size_t i = 0; i < Soldiers; ++i) {
        auto soldier = NewObject("Soldier");
        soldier->transform.SetPosition({static_cast<float>(i % 40) * 0.05f, 0, static_cast<float>(i / 40) * 0.08f});
        soldier->transform.SetEuler({0, static_cast<float>(i % 40), 0});
        auto model = soldier->Add<ModelRenderer>();
        model->mesh = soldierMeshes[i % soldierMeshes.size()];
        model->material = camps[i % camps.size()];
        model->Play("run", 0.01f * static_cast<float>(i));
        soldier->Add<GroundShadow>()->oval = {0.058f, 0.050f};
        march->soldiers.push_back(soldier);
    }
    BuildHud();
}

void BattleFrame(benchmark::State& state) {
    OpenPhoneScreen();
    BuildBattle();
    RunFrame(0.016);
    for (auto _ : state) CountedFrame();
    Tell(state);
    ResetEngine();
}
BENCHMARK(BattleFrame)->Iterations(300)->Unit(benchmark::kMillisecond);

void PlainLoop(benchmark::State& state) {
    std::vector<Vec3> places(Soldiers * 2);
    std::vector<ModelInstance> instances(Soldiers * 2);
    for (auto _ : state) {
        for (std::size_t i = 0; i < places.size(); ++i) {
            places[i] += Vec3(0, 0, 0.004f);
            glm::mat3 turn = glm::mat3_cast(AngleAxis(static_cast<float>(i), {0, 1, 0}));
            for (int row = 0; row < 3; ++row)
                for (int column = 0; column < 3; ++column) instances[i].rows[row][column] = turn[column][row];
            instances[i].rows[0][3] = places[i].x;
            instances[i].rows[2][3] = places[i].z;
        }
        benchmark::DoNotOptimize(instances.data());
    }
}
BENCHMARK(PlainLoop)->Unit(benchmark::kMillisecond);

}

#include "content/BattleScene.hpp"
#include "engine/base/LineReader.hpp"
#include "engine/data/Files.hpp"
#include "engine/render/GroundShadow.hpp"
#include "engine/render/LineRenderer.hpp"
#include "engine/render/ModelRenderer.hpp"
#include "engine/ui/Canvas.hpp"
#include "engine/ui/Outline.hpp"
#include "support/TestFonts.hpp"
#include "tools/content/ground/Ground.hpp"
#include "tools/content/models/ModelFile.hpp"

using namespace engine;

namespace {

struct CampColors {
    std::string_view main, dark, light, rim;
};
constexpr CampColors Camps[] = {
    {"A7B0C2", "7F899F", "D6DCE8", "3F4660"}, {"2E86FF", "1B5FD6", "9AD0FF", "123A8F"},
    {"EC3B36", "B92636", "FF9C8E", "8E1526"}, {"34BC5E", "1C8C4C", "A0EA92", "0F5B33"},
    {"FFB51F", "E08A12", "FFE07A", "8A4A06"},
};

Color Hex(std::string_view text) { return ParseColor(text).value(); }

float TakeNumber(std::string_view& line) { return static_cast<float>(ToNumber(NextWord(line))); }
int TakeWhole(std::string_view& line) { return static_cast<int>(TakeNumber(line)); }
Vec3 TakePlace(std::string_view& line) {
    float x = TakeNumber(line) / 100;
    return {x, 0, TakeNumber(line) / 100};
}
Vec3 TakePoint(std::string_view& line) {
    float height = TakeNumber(line) / 100;
    return TakePlace(line) + Vec3(0, height, 0);
}

// Shows whether a tower's line is in use. Its shape, a circle, a shield or a diamond, depends on the kind of tower.
class Slot : public Graphic {
public:
    std::string kind;
    Color rim, fill;

protected:
    void FillMesh(UIMesh& mesh) override {
        Add(mesh, 15, rim);
        Add(mesh, 10.5f, fill);
    }

private:
    void Add(UIMesh& mesh, float size, Color color) {
        std::vector<Vec2> corners{{0, -1.15f}, {1.1f, 0}, {0, 1.15f}, {-1.1f, 0}};
        if (kind == "defense") corners = {{0, -1.15f}, {0.85f, -0.4f}, {0.85f, 0.8f}, {-0.85f, 0.8f}, {-0.85f, -0.4f}};
        if (kind == "normal") {
            corners.clear();
            for (float angle = 0; angle < 6.28f; angle += 0.262f) corners.push_back({std::sin(angle), std::cos(angle)});
        }
        auto first = static_cast<std::uint32_t>(mesh.Count());
        for (Vec2 corner : corners) mesh.Add({.position = corner * size, .color = ToPixel(color)});
        for (std::uint32_t i = 2; i < corners.size(); ++i) mesh.AddTriangle(first, first + i - 1, first + i);
    }
    BOOST_DESCRIBE_CLASS(Slot, (Graphic), (), (), ())
};

}

BattleScene::BattleScene() {
    camera_ = NewObject("Camera")->Add<Camera>();
    camera_->Node().transform.SetPosition({0, 10.79f, -8.20f});
    camera_->Node().transform.SetEuler({46, 0, 0});
    camera_->orthographic = true;
    camera_->orthographicSize = 2.1f;
    camera_->nearPlane = 0.1f;
    camera_->farPlane = 40;

    for (const CampColors& colors : Camps) {
        Ref<Material> camp = camps_.emplace_back(new Material("Camp", "Model"));
        camp->SetColor("_Main", Hex(colors.main));
        camp->SetColor("_Dark", Hex(colors.dark));
        camp->SetColor("_Light", Hex(colors.light));
        camp->SetFloat("_Camp", static_cast<float>(camps_.size() - 1));
    }
    Place("island.ground", {}, 0, 1, new Material("Ground", "Ground"));
    hud_ = NewObject("Hud");
    hud_->Add<Canvas>();
    ForEachLine(ReadTextFile("tests/fixtures/battle.txt"), [this](std::string_view line) { ReadLine(line); });
}

void BattleScene::ReadLine(std::string_view line) {
    std::string kind = NextWord(line);
    if (kind == "tower") return AddTower(line);
    if (kind == "line") return AddLine(line);
    if (kind == "thing" || kind == "afloat") return AddThing(line, kind == "afloat");
    if (kind == "drag") {
        const Tower &from = towers_.at(NextWord(line)), &to = towers_.at(NextWord(line));
        DrawLine(from.place, to.place, from.camp);
        const Vec3 ground = to.place + Vec3(0, 0.006f, 0);
        PlaceFlat("line_ringInside.model", ground, 1.25f);
        PlaceFlat("line_ring.model", ground, 1.25f)
            ->Get<ModelRenderer>()
            ->Own()
            .SetColor("_TintColor", Hex(Camps[from.camp].dark));
    } else if (kind == "meet") {
        // Where soldiers of two camps fight.
        Vec3 place = TakePlace(line);
        Place("fx_star.model", place, 0, 1.1f);
        Place("fx_puff.model", place + Vec3(-0.06f, 0, -0.02f), 0, 0.7f);
        Place("fx_puff.model", place + Vec3(0.07f, 0, 0.03f), 60, 0.5f);
    } else if (kind == "shot") {
        // A bolt on its way, with its trail.
        Vec3 at = TakePoint(line), from = TakePoint(line);
        for (float back : {0.0f, 0.2f, 0.5f, 0.75f, 1.0f})
            Place("tower.model/bolt1", Lerp(at, from, back), 0, 0.5f / (1 + 4 * back), camps_[1]);
    }
}

Ref<Mesh> BattleScene::FindMesh(const std::string& path) {
    if (Ref<Mesh> found = meshes_[path]) return found;
    std::string file = path.substr(0, path.find('/'));
    content::Import import(".", "content/models/" + file);
    file.ends_with(".ground") ? ImportGround(import) : ImportModel(import);
    for (const content::Problem& problem : import.problems) throw Error(problem.text);
    for (std::size_t i = import.assets.size(); i-- > 0;) {
        const content::ImportedAsset& asset = import.assets[i];
        AssetReader data(asset.data.bytes);
        Ref<Mesh> mesh = static_cast<Mesh*>(ReadMesh(asset.name, data)(UsedAssets({})));
        meshes_[file + "/" + asset.name] = meshes_[file] = mesh;
    }
    return meshes_.at(path);
}

BattleScene::Node BattleScene::Place(const std::string& mesh, Vec3 place, float turn, float scale,
                                     Ref<Material> material) {
    Node node = NewObject(mesh);
    node->transform.SetPosition(place);
    node->transform.SetEuler({0, turn, 0});
    node->transform.SetLocalScale(Vec3(scale));
    auto model = node->Add<ModelRenderer>();
    model->mesh = FindMesh(mesh);
    model->material = material ? material : camps_[0];
    return node;
}

BattleScene::Node BattleScene::PlaceFlat(const std::string& mesh, Vec3 place, float scale) {
    return Place(mesh, place, 0, scale, flat_);
}

void BattleScene::AddTower(std::string_view line) {
    std::string name = NextWord(line);
    Tower tower{TakePlace(line), NextWord(line), 0, 0};
    tower.grade = TakeWhole(line);
    tower.camp = TakeWhole(line);
    std::string mesh = "tower_" + tower.kind + ".model/grade" + std::to_string(tower.grade);
    Place(mesh, tower.place, 0, 1, camps_[static_cast<std::size_t>(tower.camp)])->Add<GroundShadow>();
    Place("tower.model/go_groud", tower.place, 0, 0.75f + 0.2f * static_cast<float>(tower.grade), patch_);
    if (tower.kind == "arrow")
        PlaceFlat("tower.model/vekt_eff_Regions", tower.place, 0.3125f)
            ->Get<ModelRenderer>()
            ->Own()
            .SetColor("_TintColor", {1, 1, 1, 0.4f});
    int troops = TakeWhole(line), used = TakeWhole(line);
    AddNumber(tower, troops, used, TakeWhole(line));
    towers_[name] = tower;
}

void BattleScene::AddNumber(const Tower& tower, int troops, int used, int allowed) {
    constexpr float Lift[] = {58, 96, 134};
    const CampColors& colors = Camps[tower.camp];
    Node display = NewObject("Number", hud_);
    RectTransform& rect = display->transform.MakeRect();
    rect.SetAnchors({}, {});
    Vec2 place = camera_->WorldToScreen(tower.place + Vec3(0, 0.3f, 0)).XY();
    rect.SetAnchoredPosition(place + Vec2(0, Lift[tower.grade]));

    for (int i = 0; i < allowed; ++i) {
        Node node = NewObject("Slot", display);
        auto slot = node->Add<Slot>();
        slot->kind = tower.kind;
        slot->rim = Hex(colors.rim);
        slot->fill = i < used ? Hex(colors.main) : Color();
        node->transform.MakeRect().SetAnchoredPosition(
            {(static_cast<float>(i) - static_cast<float>(allowed - 1) / 2) * 29, -28});
    }
    Node number = NewObject("Text", display);
    auto text = number->Add<Text>();
    text->SetFont(TestFonts::Get().latin);
    text->SetSize(72);
    text->SetText(std::to_string(troops));
    auto outline = number->Add<Outline>();
    outline->SetColor(Hex(colors.rim));
    outline->SetWidth(9);
    number->transform.MakeRect().SetAnchoredPosition({0, allowed > 0 ? 18.0f : -2.0f});
}

void BattleScene::DrawLine(Vec3 from, Vec3 to, int camp) {
    const CampColors& colors = Camps[camp];
    for (const char* shader : {"Line", "Arrows"}) {
        bool arrows = shader[0] == 'A';
        auto line = NewObject(shader)->Add<LineRenderer>();
        Vec3 above{0, arrows ? 0.005f : 0.004f, 0};
        line->points = {from + above, to + above};
        line->material = new Material("Line", shader);
        line->material->SetColor("_color", Hex(arrows ? colors.light : colors.main));
        line->material->SetTextureScale("_Tex", {Distance(from, to) / 0.13f, 1});
    }
}

void BattleScene::March(const Tower& from, const Tower& to, float distance, float phase) {
    Vec3 way = (to.place - from.place).Normalized();
    std::string mesh = "soldier_" + from.kind + ".model";
    Node soldier = Place(mesh, from.place + way * distance, glm::degrees(std::atan2(way.x, way.z)), 0.95f,
                         camps_[static_cast<std::size_t>(from.camp)]);
    soldier->Get<ModelRenderer>()->Play("run", phase);
    soldier->Add<GroundShadow>()->oval = {0.058f, 0.050f};
}

void BattleScene::AddLine(std::string_view line) {
    const Tower &from = towers_.at(NextWord(line)), &to = towers_.at(NextWord(line));
    std::string end = NextWord(line);
    DrawLine(from.place, end == "half" ? (from.place + to.place) / 2 : to.place, from.camp);
    while (!line.empty()) {
        float distance = TakeNumber(line) / 100;
        March(from, to, distance, TakeNumber(line) / 100);
    }
}

void BattleScene::AddThing(std::string_view line, bool afloat) {
    std::string mesh = NextWord(line);
    Vec3 place = TakePlace(line);
    float turn = TakeNumber(line), scale = TakeNumber(line);
    // The sea is lower than the ground, and floating things sink in a little.
    if (afloat) place.y = -0.155f;
    Node thing = Place(mesh + ".model", place, turn, scale);
    if (afloat) return;
    auto shadow = thing->Add<GroundShadow>();
    if (mesh == "prop_tuft" || mesh == "prop_flower") {
        shadow->oval = Vec2(0.03f, 0.026f) * scale;
        shadow->strength = 0.5f;
    }
}

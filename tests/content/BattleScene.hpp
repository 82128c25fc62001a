#pragma once
#include "engine/assets/Mesh.hpp"
#include "engine/render/Camera.hpp"
#include "engine/render/Material.hpp"
#include "engine/ui/Text.hpp"
#include <map>

// A battle in full swing, built from the game's own models as tests/fixtures/battle.txt lays it out.
class BattleScene {
public:
    BattleScene();

private:
    struct Tower {
        engine::Vec3 place;
        std::string kind;
        int grade, camp;
    };
    using Node = engine::Ref<engine::SceneObject>;

    void ReadLine(std::string_view line);
    void AddTower(std::string_view line);
    void AddLine(std::string_view line);
    void AddThing(std::string_view line, bool afloat);
    void AddNumber(const Tower& tower, int troops, int used, int allowed);
    void DrawLine(engine::Vec3 from, engine::Vec3 to, int camp);
    void March(const Tower& from, const Tower& to, float distance, float phase);

    // From content/models: "tower_normal/grade1"; without a slash the file's first mesh.
    engine::Ref<engine::Mesh> FindMesh(const std::string& path);
    Node Place(const std::string& mesh, engine::Vec3 place, float turn = 0, float scale = 1,
               engine::Ref<engine::Material> material = nullptr);
    Node PlaceFlat(const std::string& mesh, engine::Vec3 place, float scale = 1);

    std::map<std::string, engine::Ref<engine::Mesh>> meshes_;
    std::vector<engine::Ref<engine::Material>> camps_;
    engine::Ref<engine::Material> flat_ = new engine::Material("Flat", "Flat");
    engine::Ref<engine::Material> patch_ = new engine::Material("Patch", "Patch");
    engine::Ref<engine::Camera> camera_;
    Node hud_;
    std::map<std::string, Tower> towers_;
};

#pragma once
#include "game/base/save/LocalDataManager.hpp"
#include "game/battle/commanders/SkillControl.hpp"
#include "game/battle/field/BattleControl.hpp"
#include "game/battle/field/bosses/Boss.hpp"
#include "game/battle/field/camps/AICampController.hpp"
#include "game/battle/field/lines/WayLineControl.hpp"
#include "game/battle/level/LevelControl.hpp"
#include "game/battle/scene/GameControl.hpp"
#include "game/battle/scene/LoadPrefabControl.hpp"
#include "game/battle/upgrades/UpgradeControl.hpp"
#include "support/StorageTest.hpp"

// A battle without models, with small tables: grades up to 10, 25 and 50 troops, one soldier per second.
//
//     Tower& mine = AddTower({.x = 0}, 1, 20);
//     Start();
//     Play(5);
struct FieldTest : StorageTest {
    using State = Proj_vekt::Constant::PlayStateEnum;
    Proj_vekt::ConfigMgr& config = Proj_vekt::ConfigMgr::Instance();
    Proj_vekt::LevelControl& level = Proj_vekt::LevelControl::I();
    Proj_vekt::WayLineControl& lines = Proj_vekt::WayLineControl::I();

    FieldTest() {
        using namespace Proj_vekt;
        config.dicDispatch.Clear();
        config.dicSoldier.Clear();
        config.dicDispatch.Add(1, {1, 10, 1, 1500, 1000, 1200, 1400});
        config.dicDispatch.Add(2, {2, 25, 2, 1300, 850, 1050, 1250});
        config.dicDispatch.Add(3, {3, 50, 3, 1100, 700, 900, 1100});
        AddSoldier(1, SoldierType::Normal, 1, 1);
        AddSoldier(2, SoldierType::Defense, 2, 1);
        AddSoldier(3, SoldierType::Attack, 1, 2);
        AddSoldier(4, SoldierType::Arrow, 1, 1);
        DataManagerPool::Instance().AddModel(std::make_unique<LocalDataManager>());
        ConfigMgr::gameTimeScale = 1;
        ConfigMgr::shipTimeScale = 0.25f;
    }
    ~FieldTest() override {
        using namespace Proj_vekt;
        for (IControl* control : std::initializer_list<IControl*>{
                 &lines, &level, &AICampController::I(), &BattleControl::I(), &UpgradeControl::I(), &SkillControl::I(),
                 &GameControl::I(), &LoadPrefabControl::I()})
            control->Drop();
    }

    void AddSoldier(int id, Proj_vekt::SoldierType type, int hp, int attack) {
        config.dicSoldier.Add(id, {.id = id,
                                   .shipType = static_cast<int>(type),
                                   .hp = hp,
                                   .attack = attack,
                                   .occupy = attack,
                                   .reinforce = 1,
                                   .voyage = 3});
    }
    Proj_vekt::Tower& AddTower(engine::Vec3 place, int camp, int troops, int soldier = 1) {
        Proj_vekt::Tower& tower = level.GetEmptyTower();
        tower.Init(++level.TowerSum, {Proj_vekt::Hundredths::From(place), camp, troops, soldier});
        return tower;
    }
    void Start() {
        level.IsInitObstacle = true;
        lines.OnGamePlayState(State::StartPlay);
        level.CurPlayState = State::Running;
        level.RefreshCampInfo();
    }
    bool Connect(Proj_vekt::Tower& from, Proj_vekt::Tower& to) { return lines.AITryConnectLine(from, to); }
    void Play(double seconds, double frame = 0.02) {
        for (double time = 0; time < seconds - frame / 2; time += frame)
            Proj_vekt::BattleControl::I().Updata(static_cast<float>(frame), static_cast<float>(frame));
    }
    std::size_t Marching(int camp) { return lines.GetAllSoldiers_campid(camp).size(); }
};

#include "engine/app/Frame.hpp"
#include "engine/scene/SceneObject.hpp"
#include "framework/core/ObjectPoolManager.hpp"
#include "game/base/tables/rows/CommanderRows.hpp"
#include "game/battle/commanders/AgentSkillUse.hpp"
#include "game/battle/field/FieldTest.hpp"
#include "game/battle/field/lines/Soldier.hpp"

namespace Proj_vekt {
namespace {

using enum SkillType;

// A tower for each side and a neutral one, with 20, 20 and 10 troops that don't grow, and both commanders.
struct SkillTest : FieldTest {
    Tower* towers[3] = {&AddTower({-0.5f, 0, 1}, 0, 10), &AddTower({0, 0, 1}, 1, 20), &AddTower({0.5f, 0, 3}, 2, 20)};
    SkillControl& skills = SkillControl::I();
    Own<CommanderBase> opponent;

    struct Thing : ObjectBase {
        explicit Thing(const std::string& name) : ObjectBase(name, NewObject(name)) {}
        void OnReturned() override { Target.As<SceneObject>()->SetActive(false); }
        void ReleaseTarget() override {}
    };

    SkillTest() {
        for (Tower* tower : towers) tower->IsAutoAddScore = false;
        skills.OnInit();
        ObjectPool& pool = *GameFrameEntry::GetModule<ObjectPoolManager>().FindPool("bulletPool");
        for (const char* name :
             {"skill_fire_1", "vekt_eff_bianfu", "vekt_effect_xixue", "vekt_eff_jlss01", "vekt_eff_wyys04"})
            for (int i = 0; i < 12; ++i)
                pool.Register(std::make_unique<Thing>(std::string("effect/scene/") + name), false);
        Start();
    }
    ~SkillTest() override { skills.OnDispose(); }

    SkillBase& Prepare(SkillType type, int camp, AllSkillConfig kind, SkillConfig row) {
        config.dicAllSkill.Clear();
        config.dicSkill.Clear();
        const int commander = (static_cast<int>(type) + 2) / 3;
        for (int id = commander * 3 - 2; id <= commander * 3; ++id) {
            config.dicAllSkill.Add(id, kind);
            config.dicSkill.Add(id * 100 + 1, row);
        }
        Own<CommanderBase>& user = camp == 1 ? skills.commanderSkill : opponent;
        user = CommanderBase::Create(commander);
        user->Init(commander, camp);
        skills.opponent = opponent;
        skills.TargetTower = towers[kind.targetType == 0 ? 1 : 2];
        return *user->GetSkill(type);
    }
    void Pass(double seconds) {
        for (double time = 0; time < seconds - 0.01; time += 0.02) {
            Play(0.02);
            RunFrame(0.02);
        }
    }
    // What the towers have gained: the neutral one, the user's, the enemy's.
    std::array<int, 3> Gains(int camp) {
        return {towers[0]->Score() - 10, towers[camp]->Score() - 20, towers[3 - camp]->Score() - 20};
    }
};

TEST_F(SkillTest, ChangeTroopsOfBothSides) {
    struct Case {
        SkillType type;
        int targetType;
        SkillConfig row;
        std::array<int, 3> gains;
    };
    for (const Case& test : {
             Case{Light, 2, {0, 8, 15}, {0, 0, -15}},
             {Light, 2, {0, 8, 30}, {0, 0, -20}}, // never below 0
             {Revert, 0, {0, 8, 12}, {0, 12, 0}},
             {BloodThirst, 0, {0, 8, 3}, {0, 3, -3}},
             {ArrowRain, -1, {0, 4, 8, 1}, {-4, 0, -4}},
             {Aim, 2, {0, 6, 3}, {0, 0, -15}},
             {AllRevert, -1, {0, 4, 1}, {0, 4, 0}},
         })
        for (int camp : {1, 2}) {
            SkillBase& skill = Prepare(test.type, camp, {.targetType = test.targetType}, test.row);
            for (int tries = 0; tries < 2; ++tries)
                (camp == 1 ? skills.commanderSkill : opponent)->ExecuteSkillByType(test.type);
            Pass(test.row.duration + 1);
            EXPECT_FALSE(skill.inSkill);
            EXPECT_EQ(Gains(camp), test.gains) << static_cast<int>(test.type) << " of camp " << camp;
            for (int i : {0, 1, 2})
                towers[i]->ChangeScore(towers[i]->CampID(), (i ? 20 : 10) - towers[i]->Score(), true);
        }
}

// Otherwise a level that only makes it last longer wouldn't take more troops.
TEST_F(SkillTest, PoisonUntilTheLastSecond) {
    for (int seconds : {8, 9, 12}) {
        Prepare(Drug, 2, {.targetType = 3}, {0, static_cast<double>(seconds), 1}).Execute();
        Pass(seconds + 1);
        EXPECT_EQ(towers[1]->Score(), 20 - seconds);
        towers[1]->ChangeScore(1, 20 - towers[1]->Score(), true);
    }
}

TEST_F(SkillTest, ThrowFireFromOneSideToAll) {
    for (int camp : {1, 2}) {
        Prepare(Fire, camp, {.targetType = -1}, {0, 6, 6, 1, 2}).Execute();
        Pass(9);
        const auto [free, own, other] = Gains(camp);
        EXPECT_EQ(own / 2 - free - other, 6);
        for (int i : {0, 1, 2}) towers[i]->ChangeScore(towers[i]->CampID(), (i ? 20 : 10) - towers[i]->Score(), true);
    }
}

TEST_F(SkillTest, HoldTowersForAWhile) {
    for (const auto& [type, state] : {std::pair(Tree, TowerState::Tree), {DemonInvasion, TowerState::Invasion}})
        for (int camp : {1, 2}) {
            Tower &own = *towers[camp], &other = *towers[3 - camp];
            ASSERT_TRUE(Connect(other, own));
            Prepare(type, camp, {.targetType = -1}, {0, 4}).Execute();
            Pass(2);
            EXPECT_EQ(other.towerState, state);
            EXPECT_EQ(own.towerState, TowerState::Normal);
            EXPECT_EQ(towers[0]->towerState, TowerState::Normal);
            EXPECT_EQ(Connect(other, own), false);
            Pass(3);
            EXPECT_EQ(other.towerState, TowerState::Normal);
            lines.RemoveStarAllLine(other);
            lines.RemoveAllSoldier_campId(-1);
        }
}

TEST_F(SkillTest, PoisonTheGroundOfOthersOnly) {
    ASSERT_TRUE(Connect(*towers[1], *towers[0]) && Connect(*towers[2], *towers[1]));
    Prepare(Drug, 2, {.targetType = -1}, {0, 4, 3}).Execute();
    Pass(2.1);
    EXPECT_EQ(towers[1]->towerState, TowerState::Drug);
    EXPECT_EQ(Gains(2)[1], 0);
    EXPECT_EQ(Gains(2)[2], -6);
    EXPECT_LE(Marching(1), 1u) << "they fall as they leave";
    Soldier& attacker = towers[2]->GetSoldierEntity();
    lines.GetWayLineByTwoTower(*towers[2], *towers[1])->AddSoldier(*towers[2], Own<Soldier>(&attacker));
    attacker.walked = attacker.lineLength - 0.2f;
    Pass(0.3);
    EXPECT_TRUE(attacker.IsActive);
}

TEST_F(SkillTest, ChangeTheValuesOfTheirSide) {
    const auto values = [&](int camp) {
        return std::array<float, 5>{
            skills.GetSpawnRate(camp, 1), skills.GetSoldierSpeed(camp, 1), float(skills.GetSoldierAttack(camp, 2)),
            float(skills.GetSoldierOccupyValue(camp, 2)), float(skills.GetSoldierReinforceValue(camp, 2))};
    };
    const std::array<float, 5> plain{1, 1, 2, 2, 2};
    struct Case {
        SkillType type;
        std::array<float, 5> own, other;
    };
    for (const Case& test : {Case{SpeedUp, {2.5f, 1, 2, 2, 2}, plain},
                             {SpeedDown, plain, {2.5f, 1, 2, 2, 2}},
                             {Rush, {3, 2.5f, 2, 2, 2}, plain},
                             {Inspire, {1, 1, 4, 4, 2}, plain}, // only whole steps count
                             {Weak, plain, {1, 1, 0, 2, 0}}})
        for (int camp : {1, 2}) {
            skills.commanderSkill = opponent = nullptr;
            SkillBase& skill = Prepare(test.type, camp, {.targetType = -1}, {0, 1, 2.5, 3});
            EXPECT_EQ(values(camp), plain);
            skill.Execute();
            EXPECT_EQ(values(camp), test.own) << static_cast<int>(test.type);
            EXPECT_EQ(values(3 - camp), test.other) << static_cast<int>(test.type);
            EXPECT_TRUE(skills.IsCampUsing(test.type, camp) && skills.IsUsedAgainst(test.type, 3 - camp));
            Pass(1.1);
            EXPECT_EQ(values(3 - camp), plain);
        }
}

TEST_F(SkillTest, EndWithTheLevel) {
    for (SkillType type : {Fire, Light, DemonInvasion, BloodThirst, ArrowRain, Aim, AllRevert, Drug}) {
        Prepare(type, 2, {.targetType = 2}, {0, 6, 4, 2, 2}).Execute();
        Pass(0.1);
        opponent->Reset();
        const std::array<int, 3> left = Gains(2);
        Pass(2.5);
        EXPECT_EQ(Gains(2), left) << static_cast<int>(type);
        EXPECT_FALSE(towers[1]->InAim);
        EXPECT_EQ(towers[1]->towerState, TowerState::Normal) << static_cast<int>(type);
    }
}

// Compares what they have done after each second, however long a frame takes.
TEST_F(SkillTest, GoTheSameWayAtAllFrameRates) {
    for (SkillType type : {Light, DemonInvasion, BloodThirst, ArrowRain, Aim, AllRevert}) {
        std::vector<std::vector<int>> results;
        for (double frame : {0.02, 0.25}) {
            Prepare(type, 2, {.targetType = type == BloodThirst ? 0 : 2}, {0, 3, 3, 1, 1}).Execute();
            std::vector<int>& result = results.emplace_back();
            for (int second = 0; second < 5; ++second) {
                for (double time = 0; time < 1 - frame / 2; time += frame) {
                    Play(frame, frame);
                    RunFrame(frame);
                }
                for (int gain : Gains(2)) result.push_back(gain);
                result.push_back(static_cast<int>(towers[1]->towerState));
            }
            for (int i : {0, 1, 2})
                towers[i]->ChangeScore(towers[i]->CampID(), (i ? 20 : 10) - towers[i]->Score(), true);
        }
        EXPECT_EQ(results[0], results[1]) << static_cast<int>(type);
    }
}

// The mark appears a moment after the skill is used.
TEST_F(SkillTest, DontMarkATowerThatHasFallenToTheirOwnSide) {
    Prepare(Aim, 1, {.targetType = 2}, {0, 6, 3}).Execute();
    Pass(0.4);
    towers[2]->ChangeScore(1, -25, false);
    Pass(3);
    EXPECT_EQ(towers[2]->CampID(), 1);
    EXPECT_FALSE(towers[2]->InAim);
}

TEST_F(SkillTest, FeedNobodyInATowerThatHasFallen) {
    Prepare(AllRevert, 1, {.targetType = -1}, {0, 6, 3}).Execute();
    AddTower({2, 0, 2}, 1, 20); // otherwise the level ends
    towers[1]->ChangeScore(2, -30, false);
    const int taken = towers[1]->Score();
    Pass(4);
    EXPECT_EQ(towers[1]->Score(), taken);
}

// When the skill ends, it only frees the towers of other camps.
TEST_F(SkillTest, ThornsLetGoOfATowerThatTheOpponentTakes) {
    Prepare(Tree, 2, {.targetType = -1}, {0, 4}).Execute();
    ASSERT_EQ(towers[1]->towerState, TowerState::Tree);
    towers[1]->ChangeScore(2, -25, false);
    EXPECT_EQ(towers[1]->CampID(), 2);
    EXPECT_EQ(towers[1]->towerState, TowerState::Normal);
}

TEST_F(SkillTest, NeedATargetOfTheRightSide) {
    for (const auto& [targetType, own, other] : {std::tuple(0, true, false), {2, false, true}, {8, true, true}}) {
        const SkillBase& skill = Prepare(Light, 1, {.targetType = targetType}, {0, 8, 15});
        skills.TargetTower = towers[1];
        EXPECT_EQ(skill.Effective(), own);
        skills.TargetTower = towers[2];
        EXPECT_EQ(skill.Effective(), other);
        skills.TargetTower = nullptr;
        EXPECT_FALSE(skill.Effective());
    }
}

// Saved levels may be higher than those in the table.
TEST_F(SkillTest, TakeTheHighestLevelThatThereIs) {
    config.dicCommander.Add(1, {.id = 1, .skills = {1, 2, 3}});
    GameModule::LocalData()->UpdateDataCallBack(
        R"({"commanderDatas":[{"Id":1,"isUnlock":true,"curLevel":9,"skillsData":[{"skillId":1,"skillLevel":77}]}]})");
    EXPECT_EQ(Prepare(Tree, 1, {}, {0, 4}).cdTime, 4);
}

TEST_F(SkillTest, TheOpponentUsesItsSkillsByTheClock) {
    SkillBase& skill = Prepare(Revert, 2, {.targetType = 0}, {0, 0.5, 1});
    AgentSkillUse use;
    for (int battle = 0; battle < 2; ++battle) {
        use.Init(3, 2, {.total = 2, .DelayTime = 1, .rate_skill3 = 100, .space_skill3 = 2});
        int uses = 0;
        for (double time = 0; time < 20; time += 0.02) {
            const bool before = skill.inSkill;
            use.Updata(0.02f);
            uses += skill.inSkill && !before;
            if (time < 0.9) EXPECT_EQ(uses, 0);
            Pass(0.02);
        }
        EXPECT_EQ(uses, 3); // one more than its total
        use.Clear();
    }
}

}
}

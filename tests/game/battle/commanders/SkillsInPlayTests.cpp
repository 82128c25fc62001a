#include "engine/audio/AudioSource.hpp"
#include "engine/base/Random.hpp"
#include "engine/scene/World.hpp"
#include "game/base/AudioControl.hpp"
#include "game/base/goods/ToolControl.hpp"
#include "game/base/save/CommanderData.hpp"
#include "game/base/tables/rows/CommanderRows.hpp"
#include "game/battle/commanders/SkillControl.hpp"
#include "game/battle/field/PlayedLevelTest.hpp"
#include "game/battle/field/camps/AICampController.hpp"
#include "game/battle/field/lines/Soldier.hpp"
#include "game/battle/screens/SkillItem.hpp"
#include "support/LogRecorder.hpp"
#include <set>

using namespace engine;
using namespace Proj_vekt;

namespace {

// An ordinary level with two equal halves and a commander on each side. Each camp has one tower with 40 troops, which
// sends soldiers against a neutral one that never falls. Nobody else moves.
struct SkillsInPlayTest : PlayedLevelTest {
    SkillControl& skills = SkillControl::I();
    Own<CommanderBase> opponent;

    void Begin(SkillType type) {
        const int commander = (static_cast<int>(type) + 2) / 3;
        GameModule::LocalData()->SetUsedCommander(commander);
        Enter(16);
        AICampController::I().Clear();
        FixSeeds(1);
        for (const Own<Tower>& tower : Level().list_tower) {
            tower->IsAutoAddScore = false;
            tower->ChangeScore(tower->CampID(), 40 - tower->Score(), true);
        }
        for (int camp : {1, 2}) WayLineControl::I().AITryConnectLine(TowerOf(camp), Neighbour(TowerOf(camp)));
        opponent = CommanderBase::Create(commander);
        opponent->Init(commander, 2);
        skills.opponent = opponent;
        Run(2);
    }
    static Tower& TowerOf(int camp) { return *Level().GetCampAllTower(camp).at(0); }
    static Tower& Neighbour(const Tower& tower) {
        return *WayLineControl::I().GetStarAllLine(tower.IndexID()).at(0)->GetOtherTower(tower);
    }
    static void Leave() {
        Level().SetPlaySate(State::Exit, false);
        RunUntil([] { return Level().CurPlayState == State::StartUI; });
    }
    static Vec2 PointOf(Vec3 place) { return GameControl::I().GameCamera->WorldToScreen(place).XY(); }
    Vec2 PointOfCell(int index) const {
        return GameModule::UI().UICamera->WorldToScreen(skills.GetItem(index)->transform().Position()).XY();
    }
    static void TouchPoint(TouchPhase phase, Vec2 point) {
        TheInput().SendTouch(0, phase, point);
        RunFrame(0.02);
    }
    void Use(SkillType type, int camp) {
        if (camp == 2) return opponent->ExecuteSkillByType(type);
        const Ref<SkillBase> skill = skills.commanderSkill->GetSkill(type);
        Tower& target = TowerOf(skill->targetType == 0 ? 1 : 2);
        skills.TargetTower = &target;
        const Vec3 point = GameControl::I().GameCamera->WorldToScreen(target.V3_pos());
        if (Ref<IDragEnd> placed = skill.As<IDragEnd>()) placed->OnDragEndHandle(point.x, point.y);
        EXPECT_TRUE(skills.Execute(type, true));
    }

    // What skills show on the field (thorns, rings, wings, thrown objects), and what is heard for as long as they last.
    static std::set<std::string> Marks() {
        std::set<std::string> marks;
        auto collect = [&](Ref<SceneObject> root) {
            if (!root) return;
            for (SceneObject* mark : root->Children())
                if (mark->ActiveInTree()) marks.emplace(mark->Name());
        };
        for (const Own<Tower>& tower : Level().list_tower) {
            if (tower->towerState != TowerState::Normal || tower->InAim) marks.insert("a tower's state");
            collect(tower->gameObj()->Find("objEffectRoot"));
        }
        for (const Own<Soldier>& soldier : WayLineControl::I().GetAllSoldiers_campid(-1))
            collect(soldier->go ? soldier->go->Find("SoldierEffectRoot") : nullptr);
        collect(SkillControl::I().tran_effectRoot);
        for (const Ref<AudioSource>& source : TheWorld().Find("AudioRoot")->GetAllInTree<AudioSource>())
            if (source->loop && source->clip->Name().starts_with("skill")) marks.insert(source->clip->Name());
        return marks;
    }
};

TEST_F(SkillsInPlayTest, DoTheSameForBothSides) {
    for (int number : GameModule::Config().dicAllSkill.Keys()) {
        const auto type = static_cast<SkillType>(number);
        struct {
            std::set<std::string> marks;
            int own, other;
        } seen[2];
        for (int camp : {1, 2}) {
            Begin(type);
            EXPECT_EQ(Marks().size(), 0u) << number;
            Use(type, camp);
            Run(1.7);
            seen[camp - 1].marks = Marks();
            Run(std::max(8.0f, skills.commanderSkill->GetSkill(type)->cdTime));
            seen[camp - 1].own = TowerOf(camp).Score() - 40;
            seen[camp - 1].other = TowerOf(3 - camp).Score() - 40;
            EXPECT_EQ(Marks().size(), 0u) << number;
            Leave();
        }
        const auto& [player, computer] = seen;
        EXPECT_TRUE(!player.marks.empty() || player.own > 0 || player.other < 0) << number;
        EXPECT_EQ(player.marks, computer.marks) << number;
        if (type == SkillType::Fire || type == SkillType::ComeDown) continue; // these may fall on any tower
        EXPECT_EQ(player.own, computer.own) << number;
        EXPECT_EQ(player.other, computer.other) << number;
    }
}

TEST_F(SkillsInPlayTest, LeaveNothingWhenTheLevelEnds) {
    for (int commander : GameModule::Config().dicCommander.Keys())
        for (State end : {State::Victory, State::Again}) {
            const int first = commander * 3 - 2;
            Begin(static_cast<SkillType>(first));
            for (int camp : {1, 2})
                for (int number = first; number < first + 3; ++number) Use(static_cast<SkillType>(number), camp);
            Run(1.7);
            EXPECT_NE(Marks().size(), 0u);
            Level().SetPlaySate(end, false);
            Run(0.1);
            EXPECT_EQ(Marks(), std::set<std::string>()) << commander;
            if (end == State::Again) {
                RunUntil([] { return Level().CurPlayState == State::Running; });
                Run(3);
                EXPECT_EQ(Marks(), std::set<std::string>()) << commander;
            }
            Leave();
        }
}

TEST_F(SkillsInPlayTest, FallSilentWhenThePlayerSwitchesSoundsOff) {
    Begin(SkillType::Drug);
    Use(SkillType::Drug, 1);
    Run(1.7);
    EXPECT_TRUE(Marks().contains("skill_comonder6_3_2"));
    Level().SetPlaySate(State::Pause, false);
    AudioControl::I().SetSoundEffect(false);
    Level().SetPlaySate(State::Running, false);
    Run(0.1);
    EXPECT_FALSE(Marks().contains("skill_comonder6_3_2"));
    AudioControl::I().SetSoundEffect(true);
}

TEST_F(SkillsInPlayTest, AVideoThatEndsWhileNobodyFightsBringsTheSkillForLater) {
    Begin(SkillType::Tree);
    for (State state : {State::StartPlay, State::Victory}) { // a boss rises, or the battle is over
        Level().CurPlayState = state;
        const int before = GameModule::LocalData()->GetToolNum(ToolType::Ice);
        EXPECT_FALSE(skills.Execute(SkillType::Tree, true));
        EXPECT_EQ(GameModule::LocalData()->GetToolNum(ToolType::Ice), before + 1);
    }
}

TEST_F(SkillsInPlayTest, AVideoThatHasPausedTheLevelBringsTheSkillAfterThePause) {
    for (SkillType type : {SkillType::Tree, SkillType::DemonInvasion}) {
        Begin(type);
        Level().SetPlaySate(State::Pause, false);
        Use(type, 1);
        Run(3);
        Level().SetPlaySate(State::Running, false);
        Run(1.7);
        EXPECT_TRUE(Marks().contains("a tower's state"));
        Leave();
    }
}

// A ghost takes the player's last tower, which ends the skill that sent it.
TEST_F(SkillsInPlayTest, MayEndTheLevelThemselves) {
    Begin(SkillType::AddSoldier);
    TowerOf(1).ChangeScore(1, -37, true);
    LogRecorder log;
    Use(SkillType::AddSoldier, 2);
    RunUntil([] { return Level().CurPlayState == State::Defeat; });
    Run(1);
    EXPECT_EQ(Marks(), std::set<std::string>());
    for (const LogLine& line : log.lines) EXPECT_NE(line.kind, LogKind::Exception) << line.text;
}

// The finger takes the third cell, aims at a tower and lets go.
TEST_F(SkillsInPlayTest, TheIconOfADraggedSkillFollowsTheFinger) {
    Begin(SkillType::Light);
    const Ref<UI::MainMenu::SkillItem> cell = skills.GetItem(2);
    const Camera& screen = *GameModule::UI().UICamera;
    const Vec2 target = PointOf(TowerOf(2).V3_pos());
    TouchPoint(TouchPhase::Began, PointOfCell(2));
    TouchPoint(TouchPhase::Moved, target);
    const Vec3 icon = screen.WorldToScreen(cell->Get("img_cover")->transform.Position());
    EXPECT_NEAR(icon.x, target.x, 1);
    EXPECT_GT(icon.y, target.y);
    EXPECT_GT(icon.z, screen.nearPlane) << "or it isn't drawn";
    TouchPoint(TouchPhase::Ended, target);
    Run(1);
    EXPECT_EQ(TowerOf(2).Score(), 40 - 15);
    EXPECT_EQ(cell->Get("img_cover")->transform.LocalPosition(), Vec3());
}

// A slow phone sees the last move of the finger in the same frame as its end.
TEST_F(SkillsInPlayTest, ADraggedSkillStrikesWhereTheFingerIsLifted) {
    Begin(SkillType::Light);
    auto owned = [] { return ToolControl::I().GetItemCountById(SkillTypeExtend::ToTool(SkillType::Light)); };
    const int before = owned();
    TouchPoint(TouchPhase::Began, PointOfCell(2));
    TouchPoint(TouchPhase::Ended, PointOf(TowerOf(2).V3_pos()));
    Run(1);
    EXPECT_EQ(TowerOf(2).Score(), 40 - 15);
    EXPECT_EQ(owned(), before - 1);
}

// The icon hovers above the finger. On a small phone the finger is then below the tower, or on one that can't be hit.
TEST_F(SkillsInPlayTest, ADraggedSkillStrikesTheTowerUnderItsIcon) {
    for (bool isOnOwnTower : {false, true}) {
        Begin(SkillType::Light);
        const Camera& camera = *GameControl::I().GameCamera;
        const Vec3 finger = camera.WorldToScreen(TowerOf(2).V3_pos()) - Vec3(0, 50, 0);
        if (isOnOwnTower) TowerOf(1).gameObj()->transform.SetPosition(camera.ScreenToWorld(finger));
        TouchPoint(TouchPhase::Began, PointOfCell(2));
        TouchPoint(TouchPhase::Ended, finger.XY());
        Run(1);
        EXPECT_EQ(TowerOf(2).Score(), 40 - 15) << isOnOwnTower;
        Leave();
    }
}

// A banner lifts the bar, on small phones up to the player's towers.
TEST_F(SkillsInPlayTest, ADraggedSkillIsPutBackOnItsOwnCellOnly) {
    Begin(SkillType::Light);
    const Vec2 bar = PointOfCell(2), place = PointOf(TowerOf(2).V3_pos()) - Vec2(0, 50);
    auto moveCell = [&](int index, Vec2 point) {
        const Camera& screen = *GameModule::UI().UICamera;
        Transform& cell = skills.GetItem(index)->transform();
        cell.SetPosition(screen.ScreenToWorld({point.x, point.y, screen.WorldToScreen(cell.Position()).z}));
    };
    moveCell(2, place);
    TouchPoint(TouchPhase::Began, place);
    EXPECT_TRUE(skills.isInDragSkillUse);
    TouchPoint(TouchPhase::Ended, place);
    Run(1);
    EXPECT_EQ(TowerOf(2).Score(), 40);
    moveCell(2, bar);
    moveCell(1, place);
    TouchPoint(TouchPhase::Began, bar);
    TouchPoint(TouchPhase::Ended, place);
    Run(1);
    EXPECT_EQ(TowerOf(2).Score(), 40 - 15);
}

TEST_F(SkillsInPlayTest, ASkillStaysUnusedWhenItsDragIsTakenAway) {
    Begin(SkillType::Light);
    TouchPoint(TouchPhase::Began, PointOfCell(2));
    TouchPoint(TouchPhase::Moved, PointOf(TowerOf(2).V3_pos()));
    EXPECT_TRUE(skills.isInDragSkillUse);
    TheInput().Cancel();
    Run(1);
    EXPECT_FALSE(skills.isInDragSkillUse);
    EXPECT_EQ(TowerOf(2).Score(), 40);
}

TEST_F(SkillsInPlayTest, AFingerFromTheSkillBarNeitherCutsNorDrawsRoads) {
    Begin(SkillType::Tree);
    const Tower &own = TowerOf(1), &other = Neighbour(own);
    const Vec3 across(0, 0, 0.2f), middle = (own.V3_pos() + other.V3_pos()) / 2;
    for (int cell : {0, 2}) {
        TouchPoint(TouchPhase::Began, PointOfCell(cell));
        for (Vec3 place : {middle - across, middle + across, own.V3_pos(), other.V3_pos()})
            TouchPoint(TouchPhase::Moved, PointOf(place));
        TouchPoint(TouchPhase::Ended, PointOf(own.V3_pos()));
        EXPECT_EQ(own.CurLineNum(), 1) << cell;
    }
    Drag(middle - across, middle + across);
    EXPECT_EQ(own.CurLineNum(), 0) << "any other finger cuts there";
}

// With the numbers as the battle uses them: most are cut to whole ones.
TEST_F(SkillsInPlayTest, EachLevelDoesMoreThanTheOneBefore) {
    const auto strength = [](SkillType type, int level) {
        const SkillConfig& row = GameModule::Config().dicSkill.Get(static_cast<int>(type) * 100 + level);
        std::array<double, 4> values{row.duration, row.data1, row.data2, row.data3};
        if (type == SkillType::SpeedDown) values[1] = 1 / row.data1;
        if (type == SkillType::AllRevert) values[0] = std::floor(values[0]);
        if (type != SkillType::SpeedUp && type != SkillType::SpeedDown && type != SkillType::Rush)
            for (int i = 1; i < 4; ++i) values[i] = std::floor(values[i]);
        return values;
    };
    for (int number : GameModule::Config().dicAllSkill.Keys())
        for (int level = 1; level < CommanderSkillData::TopLevel; ++level) {
            const auto type = static_cast<SkillType>(number);
            const auto before = strength(type, level), after = strength(type, level + 1);
            for (int i = 0; i < 4; ++i) EXPECT_GE(after[i], before[i]) << number << " at level " << level + 1;
            EXPECT_NE(after, before) << number << " at level " << level + 1;
        }
}

}

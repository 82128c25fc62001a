#include "engine/data/Preferences.hpp"
#include "engine/scene/World.hpp"
#include "engine/time/Clock.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Text.hpp"
#include "framework/core/FsmManager.hpp"
#include "game/base/GameModule.hpp"
#include "game/home/MenuTabUI.hpp"
#include "game/home/Proj_tavriStartUI.hpp"
#include "modes/SecondGameTest.hpp"
#include "modes/fight/FightConst.hpp"
#include "modes/level/NewMapUI.hpp"
#include "modes/rounds/GameUI.hpp"
#include "modes/shared/GlobalEventType.hpp"

namespace Proj_morlu::Fight {
namespace {

TEST_F(SecondGameTest, CreaturesAreBoughtDraggedAndMerged) {
    EXPECT_EQ(Creatures(), "1001 at 1,2");
    EXPECT_EQ(Grid().GetCharacterCost(Type::MovableAttacker), 100);
    Grid().PurchasePlayerCharacterByGold(Type::MovableAttacker);
    EXPECT_EQ(Creatures(), "1001 at 1,2") << "without gold";

    Player().ChangeGold(100);
    Grid().PurchasePlayerCharacterByGold(Type::MovableAttacker);
    EXPECT_EQ(Player().saveData.gold, 0);
    EXPECT_EQ(Grid().GetCharacterCost(Type::MovableAttacker), 120);
    EXPECT_EQ(Grid().GetCharacterCost(Type::UnMovableAttacker), 100);
    ConfigMgr& tables = ConfigMgr::Instance();
    const auto prices = std::exchange(tables.dicCharacterPurchase, {});
    tables.dicCharacterPurchase.Add(1, prices.Get(1));
    EXPECT_EQ(Grid().GetCharacterCost(Type::MovableAttacker), 100 + tables.settingConfig.Character_BuyGrow);
    tables.dicCharacterPurchase = prices;
    Give(2001);
    EXPECT_EQ(Creatures(), "1001 at 1,2; 1001 at 1,1; 2001 at 1,3");

    Drag({1, 1}, {0, 0});
    EXPECT_EQ(Creatures(), "1001 at 1,2; 1001 at 0,0; 2001 at 1,3");
    Drag({1, 3}, {1, 2});
    EXPECT_EQ(Creatures(), "1001 at 1,3; 1001 at 0,0; 2001 at 1,2");
    Drag({0, 0}, {1, 3});
    EXPECT_EQ(Creatures(), "2001 at 1,2; 1002 at 1,3");
    EXPECT_TRUE(Grid().CheckCharacterUnlock(1002));
    CloseWindows();

    // A creature that is being dragged when the fight starts is put back.
    Touch(TouchPhase::Began, PlaceOf({1, 3}));
    Touch(TouchPhase::Moved, PlaceOf({2, 0}));
    Ref<CharacterBase> held = Field().GetCharacterByGrid({1, 3});
    EXPECT_LT(Distance(held->CharacterObject->transform.Position(), PlaceOf({2, 0})), 0.3f) << "in the same frame";
    Level().Relax_Start();
    EXPECT_LT(Distance(held->CharacterObject->transform.Position(), PlaceOf({1, 3})), 0.1f);
    Touch(TouchPhase::Ended, PlaceOf({2, 0}));
    EXPECT_EQ(Creatures(), "2001 at 1,2; 1002 at 1,3");
}

// For the camera, its head is in front of the free cell behind it.
TEST_F(SecondGameTest, ACreatureIsTakenByItsHead) {
    const Vec3 head(0, 0, GameDefine::GridSize.y / 2 + 0.3f);
    for (Cell to : {Cell{1, 2}, Cell{2, 0}}) {
        Touch(TouchPhase::Began, PlaceOf({1, 2}) + head);
        Touch(TouchPhase::Ended, PlaceOf(to) + head);
        EXPECT_EQ(Creatures(), "1001 at " + std::to_string(to.x) + "," + std::to_string(to.y));
    }
}

// On slow phones the level loaded before the screens' root, whose canvas disappeared with the game's first scene.
TEST_F(SecondGameTest, TheLevelWaitsForTheScreens) {
    const Ref<SceneObject> before = Level().Plane;
    Screens().IsInit = false;
    Level().StartLevel();
    Run(0.5);
    EXPECT_TRUE(before);
    Screens().IsInit = true;
    Run(0.5);
    EXPECT_FALSE(before);
    EXPECT_TRUE(Level().Plane);
}

// The lessons and prices rely on this.
TEST_F(SecondGameTest, TheTablesFitTogether) {
    const ConfigMgr& config = ConfigMgr::Instance();
    int first = config.settingConfig.Character_Start_Id;
    EXPECT_EQ(first, FightConst::GetOriginalCharacterId(Type::MovableAttacker));
    EXPECT_TRUE(config.GetCompound(first));
    EXPECT_EQ(FightConst::GridIndexOrder().size(), 15u);
    for (int level = 1; level <= static_cast<int>(config.dicLevel.Count()); ++level)
        EXPECT_GT(config.dicLevel.Get(level).characterCostMul, 0) << level;
    for (int place = 1; place <= static_cast<int>(config.dicMap.Count()); ++place)
        EXPECT_TRUE(config.dicMap.Has(place));
}

TEST_F(SecondGameTest, AFullGridFillsTheBag) {
    for (int i = 0; i < 14; ++i) Grid().PurchasePlayerCharacter(i % 2 == 0 ? 1001 : 2001);
    Give(1001);
    EXPECT_EQ(Grid().CharacterGridDatas().size(), 15u);
    EXPECT_EQ(Player().BagCharacterIds(), std::vector{1001});
    for (int i = 0; i < 12; ++i) Grid().PurchasePlayerCharacter(2001);
    EXPECT_TRUE(Grid().CheackPlayerCharacterFull());
    EXPECT_EQ(Player().BagCharacterIds().size(), 10u);

    // A swap. Whatever is saved in the meantime has each of them once.
    Player().CharactetToBag_Exchange(1, Field().GetCharacterByGrid({1, 2}));
    EXPECT_EQ(Player().BagCharacterIds()[1], 1001);
    RunUntil(&IsReady);
    EXPECT_EQ(Field().GetCharacterByGrid({1, 2})->CharacterConfig.id, 2001);
    Player().BagToBag_Compound(0, 1);
    EXPECT_EQ(Player().BagCharacterIds()[0], 1002);
    EXPECT_EQ(Player().BagCharacterIds().size(), 9u);
    Player().BagToCharacter_Compound(0, Field().GetCharacterByGrid({1, 2}));
    EXPECT_EQ(Player().BagCharacterIds().size(), 9u) << "another creature stays";
    Player().BagToCharacter_Compound(1, Field().GetCharacterByGrid({1, 2}));
    RunUntil(&IsReady);
    EXPECT_EQ(Field().GetCharacterByGrid({1, 2})->CharacterConfig.id, 2002);
    EXPECT_EQ(Player().RemoveBagCharacter(99), -1);

    Token failing = MsgDispatcher::AddEventListener(Proj_morlu::GlobalEventType::UI_Bag_Refresh,
                                                    [](const Values&) { throw Error("the screen"); });
    const int stored = Player().BagCharacterIds()[0];
    Player().CharactetToBag_Exchange(0, Field().GetCharacterByGrid({1, 2}));
    MsgDispatcher::RemoveEventListener(Proj_morlu::GlobalEventType::UI_Bag_Refresh, failing);
    RunUntil(&IsReady);
    EXPECT_EQ(Field().GetCharacterByGrid({1, 2})->CharacterConfig.id, stored) << "it would be lost";
}

TEST_F(SecondGameTest, AWonFightPaysAndLeadsOn) {
    Give(1003);
    int saves = Player().saveData.VarID;
    Level().Relax_Start();
    RunUntil([] { return !Level().ActiveUpdate; });
    EXPECT_EQ(Level().LevelId(), 2) << "the player may leave while his creatures celebrate";
    EXPECT_EQ(Screens().GetUI<UI::MainMenu::GameUI>()->Get<Text>("textGold")->GetText(),
              std::to_string(Level().LevelHurtToReward()))
        << "the result shows the rest";
    RunUntil([] { return CurrentPhase() != Phase::Start; });
    EXPECT_EQ(CurrentPhase(), Phase::Victory);
    EXPECT_TRUE(Field().GetCharacterByGrid({1, 2})) << "until the result covers the field";
    Run(1);
    EXPECT_FALSE(Field().GetCharacterByGrid({1, 2}));
    EXPECT_EQ(Player().saveData.gold, Level().Config()->successReward) << "blows included";
    EXPECT_EQ(Level().LevelId(), 2);
    EXPECT_GT(Player().saveData.VarID, saves);
    EXPECT_EQ(ThePreferences().GetInt("MorluVarID"), Player().saveData.VarID);
    Level().Relax_ReStart();
    RunUntil(&IsReady);
    EXPECT_EQ(Level().ConfigLevelId, 2);
    EXPECT_EQ(Grid().CharacterGridDatas().size(), 2u);
}

TEST_F(SecondGameTest, ANewPlaceIsAnnouncedAtOnceAndAboveTheScreenOfTheFight) {
    for (int level : {10, 11}) {
        Player().SetLevelId(level);
        Level().Relax_ReStart();
        RunUntil([level] {
            Player().ShowNewMap(); // the result may close before that screen is there
            return Level().ConfigLevelId == level && IsReady();
        });
    }
    Run(0.5);
    auto place = Screens().GetUI<UI::MainMenu::NewMapUI>();
    ASSERT_TRUE(place);
    EXPECT_GT(place->sceneObject->Get<Canvas>()->sortingOrder,
              Screens().GetUI<UI::MainMenu::GameUI>()->sceneObject->Get<Canvas>()->sortingOrder);
}

TEST_F(SecondGameTest, WhoseCreaturesAreGoneGetsTheFirstOneBack) {
    Grid().SaveLocalData(R"({"unlockCharacters":[1001],"characterGridDatas":[{"characterId":9}]})");
    Grid().OnInit();
    EXPECT_EQ(Creatures(), "1001 at 1,2");
}

TEST_F(SecondGameTest, WhoHasRepeatedTheLastFightGoesOnWithTheFirstNewOne) {
    auto& levels = ConfigMgr::Instance().dicLevel;
    const int last = levels.At(levels.Count() - 1).first;
    for (int id = last; id < last + 20; ++id) Player().SetLevelId(id + 1);
    levels[last + 1] = levels.Get(last); // the next release has more
    levels[last + 20] = levels.Get(last);
    Level().Relax_ReStart();
    RunUntil(&IsReady);
    EXPECT_EQ(Level().ConfigLevelId, last + 1);
    EXPECT_EQ(Level().LevelId(), last + 20);

    // A save from when there were 60 levels and repeats weren't counted.
    for (auto [level, fight] : {std::pair(200, 61), {61, 61}, {7, 7}}) {
        Player().SaveLocalData("{\"levelId\":" + std::to_string(level) + "}");
        Player().OnInit();
        EXPECT_EQ(Player().FightId(), fight);
    }
}

// As on a second phone that hasn't been updated yet.
TEST_F(SecondGameTest, AnOlderVersionKeepsTheCreaturesOfANewerOne) {
    auto& creatures = ConfigMgr::Instance().dicCharacter;
    const auto all = creatures;
    auto start = [] {
        DataManagerPool::Instance().OnRelease();
        DataManagerPool::Instance().OnInit();
    };
    Grid().AddCharacter({1002, {0, 0}});
    Grid().AddCharacter({1002, {0, 1}});
    Player().AddBagCharacter(1002);

    creatures.Remove(1002);
    start();
    EXPECT_EQ(Creatures(), "1001 at 1,2");
    EXPECT_TRUE(Player().BagCharacterIds().empty());
    Grid().AddCharacter({2001, {0, 0}});

    creatures = all;
    start();
    EXPECT_EQ(Creatures(), "1001 at 1,2; 2001 at 0,0; 1002 at 1,1; 1002 at 0,1") << "one has lost its cell";
    EXPECT_EQ(Player().BagCharacterIds(), std::vector{1002});
}

TEST_F(SecondGameTest, WhoShootsAndWhoJumpsWinsAlone) {
    for (int creature : {2003, 3003}) {
        const Cell last = Grid().CharacterGridDatas()[0].gridIndex;
        Give(creature);
        Player().CharacterToBag_Add(Field().GetCharacterByGrid(last));
        Fight();
        EXPECT_EQ(CurrentPhase(), Phase::Victory) << creature;
        Level().Relax_ReStart();
        RunUntil(&IsReady);
        CloseWindows();
    }
}

TEST_F(SecondGameTest, ALostFightLeavesTheLevelAndPaysForBlows) {
    Player().SetLevelId(60);
    Level().Relax_ReStart();
    RunUntil([] { return CurrentPhase() == Phase::Ready && Level().ConfigLevelId == 60 && IsReady(); });
    std::int64_t earned = 0;
    Token blows =
        MsgDispatcher::AddEventListener(Proj_morlu::GlobalEventType::Fight_UnderAttack, [&](const Values& args) {
            if (args[1].AsObject<CharacterBase>()->CampType == CampType::Enemy)
                earned += Level().Config()->attackToReward;
        });
    Fight();
    MsgDispatcher::RemoveEventListener(Proj_morlu::GlobalEventType::Fight_UnderAttack, blows);
    EXPECT_EQ(CurrentPhase(), Phase::Fail);
    EXPECT_EQ(Level().LevelId(), 60);
    EXPECT_EQ(Player().saveData.gold, earned);
}

// From one home screen to the other and back.
void VisitMainGame() {
    using Proj_vekt::UI::MainMenu::Proj_tavriStartUI;
    UIModule& ui = GameFrameEntry::GetModule<UIModule>();
    SecondGameTest::Run(1);
    ui.GetUI<UI::MainMenu::GameUI>()->Get<Button>("btnHome")->Click();
    SecondGameTest::RunUntil([] { return !GameStartEntry::EnterGame; });
    auto home = [] { return GameFrameEntry::GetModule<UIModule>().GetUI<Proj_tavriStartUI>(); };
    SecondGameTest::RunUntil([&] { return GameStartEntry::EnterGame && home() && home()->sceneObject; });
    SecondGameTest::Run(2);
    for (int level : {8, 9}) {
        Proj_vekt::GameModule::LocalData()->LevelID() = level;
        home()->RefreshUIInfo();
        EXPECT_EQ(home()->Get("btnStartParty")->ActiveSelf(), level == 9);
    }
    // What opened by itself at home is closed first.
    SecondGameTest::RunUntil([] {
        UIModule& ui = GameFrameEntry::GetModule<UIModule>();
        Ref<Proj_vekt::UI::MainMenu::MenuTabUI> tabs = ui.GetUI<Proj_vekt::UI::MainMenu::MenuTabUI>();
        for (const std::string& name : ui.UIList().Keys())
            if (ui.GetUI(name) != tabs && ui.GetUI(name)->UINode > EUINode::UIWindow) ui.CloseForName(name);
        return !tabs->IsCovered();
    });
    home()->Get<Button>("btnStartParty")->Click();
}

TEST_F(SecondGameTest, ItCanBeLeftAndEnteredAgain) {
    Player().ChangeGold(77);
    std::size_t objects = 0, machines = 0;
    for (int visit = 0; visit < 10; ++visit) {
        if (visit % 3 == 1) Level().Relax_Start(); // also from within a fight
        Run(visit * 0.1);
        if (visit % 4 == 0) // by way of the main game
            VisitMainGame();
        else
            GameFrameEntry::StartGame("Proj_morlu", "");
        if (visit % 6 == 1) MsgDispatcher::SendMessage(GlobalEventType::GamePause, {true}); // a call comes in
        RunUntil([] { return !GameStartEntry::EnterGame; });
        RunUntil(&IsReady);
        Run(1);
        EXPECT_FALSE(GameFrameEntry::IsPauseGame());
        EXPECT_EQ(engine::Time().Scale(), 1);
        EXPECT_EQ(Player().saveData.gold, 77);
        EXPECT_EQ(Creatures(), "1001 at 1,2");
        if (visit == 0) {
            objects = TheWorld().Roots().size();
            machines = GameFrameEntry::GetModule<FsmManager>().GetAllFsms().size();
        }
        EXPECT_EQ(TheWorld().Roots().size(), objects);
        EXPECT_EQ(GameFrameEntry::GetModule<FsmManager>().GetAllFsms().size(), machines);
    }
}

// The host may ask for another game at any time.
TEST_F(SecondGameTest, ItCanBeLeftAsSoonAsItHasStarted) {
    for (int visit = 0; visit < 2; ++visit) {
        GameFrameEntry::StartGame("Proj_morlu", "");
        RunUntil([] { return !GameStartEntry::EnterGame; });
        RunUntil([] { return GameStartEntry::EnterGame; });
    }
}

TEST_F(SecondGameTest, OfTwoGamesThatAreAskedForTheLastOneComes) {
    GameFrameEntry::StartGame("Proj_vekt", "");
    Run(0.2);
    GameFrameEntry::StartGame("Proj_morlu", "");
    RunUntil([] { return !GameStartEntry::EnterGame; });
    RunUntil(&IsReady);
}

TEST_F(SecondGameTest, ACreatureThatComesLateFights) {
    Level().Relax_Start();
    Grid().PurchasePlayerCharacter(2001);
    RunUntil([] { return Field().GetCharacterByGrid({1, 1}) != nullptr; });
    EXPECT_TRUE(Field().GetCharacterByGrid({1, 1})->ActiveUpdate);
}

}
}

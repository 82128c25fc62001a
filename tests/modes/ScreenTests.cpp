#include "common/ads/UIVideoBtn.hpp"
#include "common/statistics/GameStatisticsExpansion.hpp"
#include "engine/app/Finger.hpp"
#include "engine/scene/World.hpp"
#include "engine/time/Clock.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Text.hpp"
#include "modes/SecondGameTest.hpp"
#include "modes/bag/BagGuideUI.hpp"
#include "modes/characters/NewCharacterUI.hpp"
#include "modes/guide/GuideManager.hpp"
#include "modes/items/ItemControl.hpp"
#include "modes/items/ItemManager.hpp"
#include "modes/level/NewMapUI.hpp"
#include "modes/level/OfflineUI.hpp"
#include "modes/rounds/FailUI.hpp"
#include "modes/rounds/GameUI.hpp"
#include "modes/rounds/PauseUI.hpp"
#include "modes/rounds/VictoryUI.hpp"
#include "modes/settings/SettingUI.hpp"
#include "modes/shared/GlobalEventType.hpp"
#include "modes/shared/Screens.hpp"
#include "modes/skins/SkinControl.hpp"
#include "modes/skins/SkinUI.hpp"
#include "modes/supply/SupplyControl.hpp"
#include "modes/supply/SupplyUI.hpp"
#include "support/LogRecorder.hpp"

namespace Proj_morlu::UI::MainMenu {
namespace {

struct SecondGameScreenTest : SecondGameTest {
    template<class Screen>
    static Ref<Screen> Show(Values args = {}) {
        Screens().Show<Screen>(std::move(args));
        Run(1);
        return Screens().GetUI<Screen>();
    }
    static void Press(Ref<BaseUI> screen, const char* button) { screen->Get<Button>(button)->Click(); }
    static void Watch(Ref<BaseUI> screen, const char* button) {
        screen->Get<UIVideoBtn>(button)->playResultEvent(true);
    }
    static void PressBackKey() {
        for (bool down : {true, false}) TheInput().SendKey({Key::Escape, down});
    }
    static std::string TextOf(Ref<BaseUI> screen, const char* name) {
        return screen->Get<engine::Text>(name)->GetText();
    }
    static std::int64_t Gold() { return Player().saveData.gold; }
    static void FillField() {
        MsgDispatcher::SendMessage(Proj_morlu::GlobalEventType::Character_Compound); // ends the lessons
        Player().ChangeGold(1000);
        for (int i = 0; i < 14; ++i) Grid().PurchasePlayerCharacter(1001);
        RunUntil(&IsReady);
        Run(1);
    }
};

TEST_F(SecondGameScreenTest, ResultsArePaidOnceAndMultiplied) {
    EXPECT_FALSE(Show<FailUI>()->Get("selector")->ActiveSelf()) << "what multiplies without a video?";
    CloseWindows();
    host.videos = true;
    EXPECT_FALSE(Show<FailUI>()->Get("btnGetAD")->ActiveSelf()) << "a video for five times nothing";
    CloseWindows();
    Give(1003);
    Fight();
    Run(2);
    Ref<VictoryUI> won = Screens().GetUI<VictoryUI>();
    std::int64_t reward = Level().Config()->successReward;
    EXPECT_EQ(TextOf(won, "textFailReward"), std::to_string(reward));
    std::int64_t shown = std::stoll(TextOf(won, "textADMul"));
    Watch(won, "btnGetAD");
    Watch(won, "btnGetAD");
    Press(won, "btnNext");
    EXPECT_EQ(Gold(), shown);
    EXPECT_FALSE(won->Get<engine::Button>("btnGetAD")->Interactable()) << "a video for nothing";
    // In case the game is killed now:
    EXPECT_NE(Player().ReadLocalData().find("\"gold\":" + std::to_string(shown)), std::string::npos);
    RunUntil([] { return !Screens().GetUI<VictoryUI>() && IsReady(); });
    EXPECT_EQ(Level().ConfigLevelId, 2);

    for (auto [angle, times] : {std::pair(10, 2), {30, 4}, {180, 5}, {300, 3}, {350, 2}})
        EXPECT_EQ(FailUI::GetMultiplierByAngle(static_cast<float>(angle)), times) << angle;
    EXPECT_EQ(FailUI::GetMultiplierByAngle(337.5f), 2);
    Ref<FailUI> wheel = Show<FailUI>();
    auto middle = [&](const char* part) { return wheel->Get(part)->transform.LocalPosition(); };
    EXPECT_LT(Distance(middle("objArrow"), middle("objMul")), 1)
        << "the arrow shows another number than the one it pays";
}

TEST_F(SecondGameScreenTest, TheOfflineRewardIsPaidOnce) {
    const std::int64_t before = Gold();
    SettingConfig& settings = ConfigMgr::Instance().settingConfig;
    const std::vector<int> wholeLevels = std::exchange(settings.LevelPass_MulLevels, {});
    Player().saveData.saveTimestamp -= 2 * 86'400'000;
    Player().CheckOffline();
    settings.LevelPass_MulLevels = wholeLevels;
    EXPECT_EQ(Gold() - before, Level().Config()->successReward / settings.LevelPass_Mul) << "he may end the game now";
    EXPECT_EQ(TextOf(Screens().GetUI<GameUI>(), "textGold"), std::to_string(before)) << "he has yet to collect it";
    Run(1);
    for (auto [button, gold] : {std::pair("btnGet", 0), {"btnGetAD", 2400}}) {
        std::int64_t before = Gold();
        Ref<OfflineUI> screen = Show<OfflineUI>({std::int64_t(1200)});
        EXPECT_FALSE(Field().ActiveUpdate);
        if (gold == 0) Press(screen, button);
        Watch(screen, "btnGetAD");
        Press(screen, "btnClose");
        EXPECT_EQ(Gold() - before, gold);
        EXPECT_FALSE(screen->Get<Button>("btnGetAD")->Interactable()) << "a video for nothing";
        Run(1);
        EXPECT_TRUE(Field().ActiveUpdate);
    }

    LevelManager starting;
    starting.saveData.saveTimestamp = 1;
    starting.OnSave();
    EXPECT_EQ(starting.saveData.saveTimestamp, 1) << "a call while the game starts ends the time away";
}

// The phone keeps the game in memory while other applications are in front, or a video, which doesn't count as a pause.
TEST_F(SecondGameScreenTest, TheOfflineRewardAlsoComesToAGameThatStayedOpen) {
    auto comeBack = [](std::int64_t hours) {
        Player().saveData.saveTimestamp -= hours * 3'600'000;
        MsgDispatcher::SendMessage(GlobalEventType::GameFocus, {true});
        Run(1);
        return Screens().GetUI<OfflineUI>();
    };
    EXPECT_FALSE(comeBack(1));
    for (int night : {1, 2}) {
        ASSERT_TRUE(comeBack(9)) << night;
        Press(Screens().GetUI<OfflineUI>(), "btnGet");
        Run(1);
    }
    Level().Relax_Start();
    EXPECT_FALSE(comeBack(9)) << "above a fight";
    RunUntil([] { return Screens().GetUI<VictoryUI>() != nullptr; });
    Run(2);
    Press(Screens().GetUI<VictoryUI>(), "btnNext");
    RunUntil([] { return Screens().GetUI<OfflineUI>() != nullptr; });
    EXPECT_FALSE(Screens().GetUI<VictoryUI>()) << "both at once";
}

TEST_F(SecondGameScreenTest, ANewPlaceIsAnnouncedAfterTheOfflineReward) {
    Level().Relax_ReStart();
    Player().saveData.saveTimestamp -= 2 * 86'400'000;
    Player().UnlockMap(2);
    RunUntil([] { return Screens().GetUI<OfflineUI>() != nullptr; });
    Run(1);
    EXPECT_FALSE(Screens().GetUI<NewMapUI>());
    Press(Screens().GetUI<OfflineUI>(), "btnGet");
    Run(1);
    EXPECT_TRUE(Screens().GetUI<NewMapUI>());
}

TEST_F(SecondGameScreenTest, ThePauseScreenHoldsTheFight) {
    Level().Relax_Start();
    Show<SettingUI>();
    MsgDispatcher::SendMessage(GlobalEventType::GamePause, {true});
    Run(1);
    EXPECT_EQ(engine::Time().Scale(), 0);
    auto isContinue = [](const SceneObject& node) { return node.Name() == "btnContinue"; };
    ASSERT_FALSE(engine::FindTappable(isContinue).empty());
    Press(Screens().GetUI<PauseUI>(), "btnContinue");
    Run(0.2);
    EXPECT_EQ(engine::Time().Scale(), 1);
}

TEST_F(SecondGameScreenTest, ItsSwitchTurnsTheSoundsOffWhileTheMusicIsOff) {
    GlobalData::MusicGameVolume = 0.0f;
    Ref<SettingUI> settings = Show<SettingUI>();
    for (bool isOn : {true, false, true}) {
        EXPECT_EQ(settings->Get("btnAudio")->Find("objShow")->ActiveSelf(), isOn);
        EXPECT_EQ(GlobalData::SoundGameVolume, isOn ? 1.0f : 0.0f);
        Press(settings, "btnAudio");
    }
}

TEST_F(SecondGameScreenTest, WithoutVideosThePriceStaysInSight) {
    MsgDispatcher::SendMessage(Proj_morlu::GlobalEventType::Character_Compound); // ends the lessons
    Ref<GameUI> screen = Screens().GetUI<GameUI>();
    for (std::int64_t gold : {99, 100}) {
        Player().ChangeGold(gold - Gold());
        EXPECT_TRUE(screen->Get("btnAddMove_Gold")->ActiveInTree());
        EXPECT_EQ(screen->Get<Button>("btnAddMove_Gold")->Interactable(), gold == 100);
    }
}

// This also works if the player asked for the video while the screen was still opening.
TEST_F(SecondGameScreenTest, AVideoBringsACreatureAndLaterTwo) {
    const int last = ConfigMgr::Instance().settingConfig.Character_AddOnceLevel;
    for (auto [level, creatures] : {std::pair(last, 2u), {last + 1, 4u}}) {
        Player().SetLevelId(level);
        for (bool isWatched : {false, true})
            Screens().GetUI<GameUI>()->Get<UIVideoBtn>("btnAddUnMove_AD")->playResultEvent(isWatched);
        EXPECT_EQ(Grid().CharacterGridDatas().size(), creatures);
    }
}

TEST_F(SecondGameScreenTest, TheSupplyHelpsWhoCanBuyNothing) {
    host.videos = true;
    auto enter = [](int level, std::int64_t gold) {
        Player().SetLevelId(level);
        Player().ChangeGold(gold - Gold());
        Level().Relax_ReStart();
        RunUntil([=] { return Level().ConfigLevelId == level && IsReady(); });
        Run(0.5);
        Ref<SceneObject> carrier = TheWorld().Find("Character");
        return carrier ? carrier->Get<SupplyControl>() : nullptr;
    };
    EXPECT_FALSE(enter(1, 0));
    EXPECT_FALSE(enter(2, 100));
    Ref<SupplyControl> first = enter(2, 99);
    ASSERT_TRUE(first);
    RunUntil([=] { return !first; }); // nobody taps it
    EXPECT_FALSE(Guide::GuideManager::Instance()->IsGuideSupply());

    for (bool isFirst : {true, false}) {
        Ref<SupplyControl> carrier = enter(2, 0);
        auto tap = [&] {
            Touch(TouchPhase::Began, carrier->Node().transform.Position() + Vec3(0, 0.5f, 0));
            Touch(TouchPhase::Ended, {});
            Run(1);
        };
        Ref<SettingUI> settings = Show<SettingUI>();
        tap();
        EXPECT_TRUE(carrier) << "through a window";
        settings->CloseSelf();
        Run(0.5);
        tap();
        Ref<SupplyUI> screen = Screens().GetUI<SupplyUI>();
        EXPECT_EQ(TextOf(screen, "textSupply"), isFirst ? "200" : "100");
        EXPECT_EQ(screen->Get("btnGet")->ActiveInTree(), isFirst);
        EXPECT_EQ(screen->Get("btnGetAD")->ActiveInTree(), !isFirst) << "a video for what is free";
        EXPECT_FALSE(Field().ActiveUpdate);
        Watch(screen, "btnGetAD");
        Press(screen, "btnGet");
        EXPECT_EQ(Gold(), isFirst ? 200 : 100);
        Run(1);
        EXPECT_TRUE(Field().ActiveUpdate);
    }
    Ref<SupplyControl> late = enter(2, 0);
    Level().Relax_Start();
    Run(0.1);
    EXPECT_FALSE(late) << "over the fight";
    host.videos = false;
    EXPECT_FALSE(enter(2, 0)) << "which he could not pay for";
}

TEST_F(SecondGameScreenTest, TheBackKeyClosesWhatIsOpen) {
    const std::int64_t before = Gold();
    auto closes = [](Ref<BaseUI> screen) {
        for (int presses = 0; presses < 2; ++presses) { // the player may be impatient
            PressBackKey();
            Run(0.1);
        }
        Run(1);
        return !screen && Field().ActiveUpdate;
    };
    EXPECT_TRUE(closes(Show<NewMapUI>({2})));
    EXPECT_TRUE(closes(Show<NewCharacterUI>({1002})));
    EXPECT_TRUE(closes(Show<OfflineUI>({std::int64_t(1200)})));
    EXPECT_TRUE(closes(Show<SupplyUI>({std::int64_t(100)})));
    EXPECT_TRUE(closes(Show<PauseUI>()));
    host.exitDialogs = 0;
    Screens().Show<SettingUI>();
    for (int expected : {0, 1}) {
        Run(0.3);
        PressBackKey();
        Run(0.1);
        EXPECT_EQ(host.exitDialogs, expected) << "over a screen that is still opening";
        CloseWindows();
    }
    MsgDispatcher::SendMessage(Proj_morlu::GlobalEventType::UI_Bag_Open);
    PressBackKey();
    Run(0.1);
    EXPECT_FALSE(Screens().GetUI<GameUI>()->Get("objBag")->ActiveSelf());
    EXPECT_EQ(Gold(), before);
}

// Its window would come up over the fight.
TEST_F(SecondGameScreenTest, AFightWaitsForAWindowThatWasTappedBefore) {
    Ref<GameUI> screen = Screens().GetUI<GameUI>();
    for (const char* button : {"btnSetting", "btnStart"}) Press(screen, button);
    Run(1);
    EXPECT_EQ(CurrentPhase(), Phase::Ready);
    PressBackKey();
    Run(1);
    Press(screen, "btnStart");
    EXPECT_EQ(CurrentPhase(), Phase::Start);
}

TEST_F(SecondGameScreenTest, SkinsAreBoughtAndWorn) {
    host.videos = true;
    Level().Relax_ReStart();
    RunUntil(&IsReady);
    Skin::SkinControl& skins = Skin::SkinControl::I();
    const int reward = ConfigMgr::Instance().settingConfig.skinUIWatchADReward;
    ConfigMgr::Instance().dicSkin[1002].skinUnlockParam = reward;
    EXPECT_EQ(skins.choosedSkinList(), (std::vector{1001, 2001}));
    Run(1);
    Press(Screens().GetUI<GameUI>(), "btnSkin");
    Run(1);
    Ref<SkinUI> screen = Screens().GetUI<SkinUI>();
    EXPECT_FALSE(Field().ActiveUpdate);
    ItemControl::I().AddItem(1000, 100);
    EXPECT_EQ(TextOf(screen, "texCoinNum"), "0");
    Watch(screen, "btnWatchAD");
    const std::string coins = std::to_string(100 + reward);
    EXPECT_EQ(TextOf(screen, "texCoinNum"), coins);
    EXPECT_NE(DataManagerPool::Instance().GetModel<Item::ItemManager>()->ReadLocalData().find(coins), std::string::npos)
        << "he may end the game now";
    Ref<SceneObject> second = screen->Get("skinContent")->Child(1);
    second->FindBelow("btnLock")->Get<Button>()->Click();
    EXPECT_EQ(TextOf(screen, "texCoinNum"), "100");
    EXPECT_EQ(skins.choosedSkinList(), (std::vector{1002, 2001}));
    EXPECT_TRUE(skins.GetAreUnlocked(1002));
    EXPECT_TRUE(second->FindBelow("imgUsing")->ActiveSelf());
    second->FindBelow("btnLock")->Get<Button>()->Click();
    EXPECT_EQ(ItemControl::I().GetItemCount(1000), 100);

    skins.Skin_Use(skins.GetSkinConfig(2003));
    skins.Skin_Use(skins.GetSkinConfig(9999));
    EXPECT_EQ(skins.choosedSkinList(), (std::vector{1002, 2003}));
    EXPECT_FALSE(skins.GetAreUnlocked(2003));
    EXPECT_TRUE(screen->Get("btnWatchAD")->ActiveSelf());
    for (const auto& [id, row] : ConfigMgr::Instance().dicSkin) skins.Skin_Unlock(&row);
    EXPECT_FALSE(screen->Get("btnWatchAD")->ActiveSelf()) << "a video for nothing";
    screen->CloseSelf();
    Run(0.5);
    EXPECT_TRUE(Field().ActiveUpdate);
}

TEST_F(SecondGameScreenTest, WithoutVideosTheCollectionIsForWhoHasSomethingInIt) {
    auto isOffered = [] {
        Level().Relax_ReStart();
        RunUntil(&IsReady);
        return Screens().GetUI<GameUI>()->Get("btnSkin")->ActiveSelf();
    };
    EXPECT_FALSE(isOffered()) << "nobody could ever buy anything";
    ItemControl::I().AddItem(1000, 100);
    EXPECT_TRUE(isOffered());
    ItemControl::I().UseItem(1000, 100);
    EXPECT_FALSE(isOffered());
    Skin::SkinControl::I().Skin_Unlock(Skin::SkinControl::I().GetSkinConfig(1002));
    EXPECT_TRUE(isOffered());
}

TEST_F(SecondGameScreenTest, WhoBuysForAFullFieldLearnsOfTheBag) {
    FillField();
    for (bool isFirst : {true, false}) {
        Press(Screens().GetUI<GameUI>(), "btnAddMove_Gold");
        EXPECT_EQ(Screens().GetUI<BagGuideUI>() != nullptr, isFirst);
        CloseWindows();
        EXPECT_TRUE(Screens().GetUI<GameUI>()->Get("objBag")->ActiveSelf());
    }
}

TEST_F(SecondGameScreenTest, WhoWatchesAVideoForAFullFieldLearnsOfTheBag) {
    FillField();
    Watch(Screens().GetUI<GameUI>(), "btnAddMove_AD");
    EXPECT_TRUE(Screens().GetUI<BagGuideUI>());
}

// On a slow phone the player may have tapped "Fight!" before it came. The lesson would open the bag, and move the camera.
TEST_F(SecondGameScreenTest, AVideoThatComesDuringTheFightDoesNotOpenTheBag) {
    FillField();
    Level().Relax_Start();
    Watch(Screens().GetUI<GameUI>(), "btnAddMove_AD");
    EXPECT_FALSE(Screens().GetUI<BagGuideUI>());
}

TEST_F(SecondGameScreenTest, CreaturesGoIntoTheBagAndBack) {
    Give(2001);
    Give(2001);
    MsgDispatcher::SendMessage(Proj_morlu::GlobalEventType::UI_Bag_Open);
    Run(1.5);
    EXPECT_EQ(Creatures(), "1001 at 1,2; 2001 at 1,1; 2001 at 1,3");
    Ref<GameUI> screen = Screens().GetUI<GameUI>();
    auto touch = [](TouchPhase phase, Vec2 point) {
        TheInput().SendTouch(0, phase, point);
        RunFrame(0.02);
    };
    auto onScreen = [](Cell cell) { return Level().LevelCamera->WorldToScreen(PlaceOf(cell)).XY(); };
    constexpr Vec2 bag{80, 245};
    auto carry = [&](Vec2 from, Vec2 to) {
        touch(TouchPhase::Began, from);
        touch(TouchPhase::Moved, (from + to) / 2.0f);
        touch(TouchPhase::Moved, to);
        touch(TouchPhase::Ended, to);
        RunUntil(&IsReady);
        CloseWindows();
    };
    carry(onScreen({1, 1}), bag);
    EXPECT_EQ(Creatures(), "1001 at 1,2; 2001 at 1,3");
    EXPECT_EQ(screen->GetBagItemCharactetId(0), 2001);
    EXPECT_EQ(screen->GetBagItemCharactetId(1), -1);

    LogRecorder log;
    Post([] { MsgDispatcher::SendToAll(Proj_morlu::GlobalEventType::UI_Bag_Refresh); });
    touch(TouchPhase::Began, bag); // in the frame in which a reward renews the cells
    touch(TouchPhase::Ended, bag);
    EXPECT_FALSE(log.Has("reference"));

    // If the touch never ends, the creature stays in the bag.
    touch(TouchPhase::Began, bag);
    touch(TouchPhase::Moved, onScreen({0, 0}));
    touch(TouchPhase::Began, {270, 700});
    touch(TouchPhase::Ended, onScreen({0, 0}));
    EXPECT_EQ(Creatures(), "1001 at 1,2; 2001 at 1,3");

    carry(bag, onScreen({0, 0}));
    EXPECT_EQ(Creatures(), "1001 at 1,2; 2001 at 1,3; 2001 at 0,0");
    carry(onScreen({1, 3}), bag);
    carry(bag, onScreen({0, 0}));
    EXPECT_EQ(Creatures(), "1001 at 1,2; 2002 at 0,0") << "merged";
    carry(onScreen({0, 0}), onScreen({0, 1}));
    EXPECT_EQ(Creatures(), "1001 at 1,2; 2002 at 0,1");

    Give(1001);
    carry(onScreen({1, 2}), bag);
    carry(onScreen({1, 1}), bag);
    EXPECT_EQ(Player().BagCharacterIds(), std::vector{1002}) << "merged";
    carry(onScreen({0, 1}), {270, 245});
    EXPECT_EQ(Creatures(), "2002 at 0,1") << "the last one stays";

    while (Player().BagCharacterIds().size() < 5) Player().AddBagCharacter(1001);
    Run(0.1);
    const Vec2 beakOfFifth{450, 300};
    carry(beakOfFifth, onScreen({0, 0}));
    EXPECT_EQ(Creatures(), "2002 at 0,1; 1001 at 0,0") << "the cross above it leaves it alone";
}

}
}

#include "common/ads/UIVideoBtn.hpp"
#include "engine/app/Finger.hpp"
#include "engine/time/Clock.hpp"
#include "engine/ui/ScrollView.hpp"
#include "framework/storage/GlobalData.hpp"
#include "game/base/dialogs/EvaluateUI.hpp"
#include "game/base/dialogs/TipUI.hpp"
#include "game/base/save/SceneMapData.hpp"
#include "game/base/tables/rows/SettingRows.hpp"
#include "game/battle/commanders/CommanderEffect.hpp"
#include "game/battle/guide/GuidanceMaskUI.hpp"
#include "game/battle/scene/PlayerControl.hpp"
#include "game/battle/screens/GiveGiftUI.hpp"
#include "game/battle/screens/Proj_tavriOverUI.hpp"
#include "game/home/HomeTest.hpp"
#include "game/home/Proj_tavriStartUI.hpp"
#include "game/home/SelectStageUI.hpp"
#include "game/home/TopInfoUI.hpp"
#include "game/home/account/LoadingUI.hpp"
#include "game/home/activities/challenge/DailyChallengeUI.hpp"
#include "game/home/arena/ArenaControl.hpp"
#include "game/home/arena/ArenaManager.hpp"
#include "game/home/rewards/TaskAwardGetUI.hpp"
#include "game/home/settings/Proj_tavriStartSetupUI.hpp"
#include "game/home/shop/store/StorePurchaseUI.hpp"
#include "sdk/SdkServices.hpp"
#include "support/LogRecorder.hpp"
#include "support/ScriptedHost.hpp"

using namespace engine;
using namespace Proj_vekt;
using namespace Proj_vekt::UI::MainMenu;

namespace {

TEST_F(HomeTest, StaysWholeUnderHastyFingers) {
    const std::vector<std::string> hasty[] = {
        {"objOtherUnSelected", "objMainUnSelected"}, // two tabs at once
        {"objOtherUnSelected", "objShopUnSelected"},
        {"objOtherUnSelected", "btnStart"}, // while the pages slide
        {"btnStart", "objOtherUnSelected"},
        {"btnStart", "btnStart"},
        {"SetBtn", "back", "objOtherUnSelected"},
        {"btnSelectStage", "back", "btnStart"},
        {"imgLogo", "btnStart"},
        {"SetBtn", "btnStart"},
    };
    auto drawsLand = [] { return GameControl::I().HomeCamera->Active(); };
    LogRecorder log;
    for (const std::vector<std::string>& fingers : hasty) {
        const std::string name = fingers[0] + " " + fingers[1];
        for (const std::string& finger : fingers) finger == "back" ? BackKey() : Tap(finger);
        Run(1);
        if (Level().CurPlayState != State::StartUI) {
            EXPECT_EQ(ShownPages(), "") << name;
            EXPECT_FALSE(Screens().GetUI<Proj_tavriStartSetupUI>()) << "over the battle";
            RunUntil([] { return Level().CurPlayState == State::Running; });
            GoHome();
        }
        Screens().Close<Proj_tavriStartSetupUI>();
        Screens().Close<SelectStageUI>();
        Run(1);
        EXPECT_EQ(ShownPages().size(), 1u) << name;
        EXPECT_EQ(drawsLand(), ShownPages() == "3") << name;
        Tap("objOtherUnSelected");
        Run(0.5);
        EXPECT_EQ(ShownPages(), "4") << name;
        EXPECT_FALSE(drawsLand()) << name;
        Tap("objMainUnSelected");
        EXPECT_TRUE(drawsLand()) << name;
        Run(0.5);
        EXPECT_EQ(ShownPages(), "3") << name;
    }
    for (const LogLine& line : log.lines) EXPECT_NE(line.kind, LogKind::Exception) << line.text;
}

// From such a screen, the player could start a second level in the middle of the first.
TEST_F(HomeTest, NoScreenStaysOpenOverTheBattle) {
    Screens().Show<UI::ActivityMenu::DailyChallengeUI>();
    Enter(8);
    EXPECT_FALSE(Screens().GetUI<UI::ActivityMenu::DailyChallengeUI>());
    GoHome();
}

TEST_F(HomeTest, IsBuiltAnewAsOftenAsNeeded) {
    std::size_t nodes = 0;
    for (int round = 0; round < 10; ++round) {
        GameModule::LocalData()->goldNum() = round;
        // What another player left open.
        Screens().Show<SelectStageUI>();
        Screens().Show<GuidanceMaskUI>();
        Home().CloseTopInfoUI();
        Run(0.2);
        Ref<LoadingUI> cover = Screens().Show<LoadingUI>();
        cover->RefreshAfterLoad();
        LoadingUI::End(); // whoever opened it believes that it is done
        RunFrame(0.02);
        EXPECT_TRUE(Screens().GetUI<LoadingUI>());
        RunUntil([] { return !Screens().GetUI<LoadingUI>() && ShownPages() == "3"; });
        Run(1);
        EXPECT_EQ(Home().GoldText()->GetText(), std::to_string(round));
        EXPECT_FALSE(Screens().GetUI<SelectStageUI>() || Screens().GetUI<GuidanceMaskUI>());
        const std::size_t now = Nodes();
        if (round == 1) nodes = now;
        if (round > 1) EXPECT_EQ(now, nodes);
    }
    Screens().Show<LoadingUI>();
    Tap("SetBtn"); // while the cover is still loading
    EXPECT_FALSE(Screens().GetUI<Proj_tavriStartSetupUI>());
    Screens().Show<GuidanceMaskUI>();
    Run(0.5);
    EXPECT_FALSE(Screens().IsCovered({270, 480}, Screens().GetUI<LoadingUI>()->sceneObject));
    Screens().GetUI<LoadingUI>()->RefreshAfterLoad();
    RunFrame(0.02);
    LevelControl::I().SetPlaySate(Constant::PlayStateEnum::Enter, false);
    RunUntil([] { return !Screens().GetUI<LoadingUI>() && ShownPages() == "3"; });
}

// The display of a phone being unfolded.
TEST_F(HomeTest, WaitingPagesStayOutsideAWiderView) {
    TheScreen().Open(Surface::None, 880, 960);
    Run(0.1);
    const float view = Screens().UIRoot->transform.Rect().Size().x / 2;
    for (MenuItemType type : {MenuItemType::PruchaseUI, MenuItemType::UpGradeUI}) {
        const RectTransform& page = Home().GetMainUITrans(type)->transform.Rect();
        EXPECT_GE(std::abs(page.AnchoredPosition().x) - page.Size().x / 2, view);
    }
    EXPECT_EQ(ShownPages(), "3");
}

// On a slow phone, the home screen's buttons can be tapped before the bar is there.
TEST_F(HomeTest, TheBarAtTheTopJoinsTheScreenThatWasOpenedBefore) {
    Screens().Close<TopInfoUI>();
    Run(0.5);
    Home().ShowTopInfoUI();
    Home().AdjustTopInfoBar("UIPopup", "UIPopup");
    Run(0.5);
    const Ref<Canvas> diamonds = Home().TopInfoUI()->Get("diamondInfo")->Get<Canvas>();
    EXPECT_EQ(diamonds->sortingLayer, SortingLayerNamed("UIPopup"));
    Home().AdjustTopInfoBar("", "");
    EXPECT_EQ(diamonds->sortingLayer, SortingLayer::UIWindow);
}

TEST_F(HomeTest, ThePlusBesideTheDiamondsLeadsToThem) {
    Run(1);
    ClosePopups();
    Tap("imgDiamondClick");
    Run(1);
    const Vec3 title = TheWorld().Find("objJewelPackTitle")->transform.Position();
    EXPECT_GT(Screens().UICamera->WorldToScreen(title).y, 0.8f * 960);
}

TEST_F(HomeTest, AFingerOnAScreenMovesNothingBehindIt) {
    Run(1);
    ClosePopups();
    Tap("objSkinUnSelected");
    Run(1);
    const int& front = PlayerControl::I().curSelectNo;
    auto swipe = [] { // as a slow phone reports it
        for (auto [phase, x] : {std::pair(TouchPhase::Began, 150.f), {TouchPhase::Ended, 380}}) {
            TheInput().SendTouch(0, phase, {x, 600});
            Run(0.04);
        }
    };
    Ref<TipUI> question = Screens().Show<TipUI>();
    Run(0.2);
    const int before = front;
    swipe();
    EXPECT_EQ(front, before);
    question->CloseSelf();
    Run(0.5);
    int sounds = 0;
    Token token = MsgDispatcher::AddEventListener(GlobalEventType::AudioPlayStart, [&](const Values&) { ++sounds; });
    swipe();
    EXPECT_NE(front, before);
    Run(0.5);
    EXPECT_EQ(sounds, 0);
    // Tapping a tab makes a sound.
    auto shown = [] { return Home().Page(MenuItemType::SkinShopUI)->Get<Text>("txt_shopinfo")->GetText(); };
    const std::string soldiers = shown();
    Tap("tog_MapSkin");
    Run(0.5);
    EXPECT_EQ(sounds, 1);
    EXPECT_NE(shown(), soldiers);
    MsgDispatcher::RemoveEventListener(GlobalEventType::AudioPlayStart, token);
}

// A tap on the picture may only mean to have a look.
TEST_F(HomeTest, OnlyThePriceOfASkinOrSkillBuysIt) {
    auto expectPrice = [](const Ref<SceneObject>& goods, const char* picture, const char* price) {
        constexpr int Riches = 5000;
        GameModule::LocalData()->diamondsNum() = Riches;
        Tap(goods->FindBelow(picture));
        Run(0.5);
        EXPECT_EQ(GameModule::LocalData()->diamondsNum(), Riches);
        Tap(goods->FindBelow(price));
        EXPECT_LT(GameModule::LocalData()->diamondsNum(), Riches);
    };
    Run(1);
    ClosePopups();
    Tap("objSkinUnSelected");
    Run(1);
    expectPrice(TheWorld().Find("btn_goldUnlock")->Parent(), "img_locked", "txt_diamond");
    Tap("objShopUnSelected");
    Run(1);
    const Ref<StorePurchaseUI> store = Home().StoreUI();
    store->Get<ScrollView>("objScvContent")->SetPosition({0, 0.5f}); // down to the skills
    Run(0.5);
    expectPrice(store->Get("objSkillPackContent")->Child(0), "imgCoinIcon", "txt_diamondPrice");
}

TEST_F(HomeTest, WhatTheAwningHidesIsNotSold) {
    Run(1);
    ClosePopups();
    Tap("objShopUnSelected");
    Run(1);
    const Ref<SceneObject> skills = Home().StoreUI()->Get("objSkillPackContent"), rows = skills->Parent();
    const Ref<SceneObject> price = skills->Child(0)->FindBelow("txt_diamondPrice");
    auto heightOf = [&](const Ref<SceneObject>& node) {
        return rows->Parent()->transform.ToLocal(node->transform.Position()).y;
    };
    RectTransform& place = rows->transform.Rect();
    const float way = heightOf(Home().StoreUI()->sceneObject->FindBelow("awning")) - heightOf(price);
    place.SetAnchoredPosition(place.AnchoredPosition() + Vec2(0, way));
    const int before = GameModule::LocalData()->diamondsNum() = 5000;
    Tap(price);
    EXPECT_EQ(GameModule::LocalData()->diamondsNum(), before);
    const Vec2 finger = *MiddleOnScreen(*price);
    for (float down : {0.0f, 50.0f, 100.0f}) {
        TheInput().SendTouch(0, down == 0 ? TouchPhase::Began : TouchPhase::Moved, finger - Vec2(0, down));
        RunFrame(0.02);
    }
    EXPECT_LT(MiddleOnScreen(*price)->y, finger.y - 50) << "but the list can be dragged from there";
}

// The wizard is scaled to nothing while the skins are shown.
TEST_F(HomeTest, TheWizardsOrbsAreThereWhenThePlayerComesBack) {
    Run(1);
    ClosePopups();
    auto nearest = [] {
        float least = 1000;
        for (const Ref<CommanderEffect>& orb : GameControl::I().SceneRoot->Node().GetAllInTree<CommanderEffect>())
            least = std::min(least, Distance(orb->Node().transform.Position(), orb->target->transform.Position()));
        return least;
    };
    const float before = nearest();
    ASSERT_GT(before, 0);
    for (const char* tab : {"objSkinUnSelected", "objMainUnSelected"}) {
        Tap(tab);
        Run(2);
    }
    EXPECT_NEAR(nearest(), before, before / 10);
}

// What a feature offers on a new day.
struct Offer {
    Offer(HomePopup place, Callback<Ref<BaseUI>()> show) {
        UIControl::I().AddPopup(place, [this, show] {
            if (std::exchange(isShown, true)) return false;
            screen = show();
            return true;
        });
    }
    bool isShown = false;
    Ref<BaseUI> screen;
};

TEST_F(HomeTest, OpensOnePopupAfterTheOther) {
    Offer second(HomePopup::RaceStart, [] { return Ref<BaseUI>(Screens().Show<EvaluateUI>()); });
    Offer first(HomePopup::Festival, [] { return Ref<BaseUI>(Screens().Show<TipUI>()); });
    Screens().Show<Proj_tavriStartSetupUI>();
    auto comeHome = [] { MsgDispatcher::SendMessage("CheckUISortAfterStartUIShow"); };
    comeHome();
    Run(1);
    EXPECT_FALSE(first.isShown) << "the player is busy";
    Screens().Close<Proj_tavriStartSetupUI>();
    Run(1);
    EXPECT_TRUE(first.isShown && !second.isShown);
    comeHome();
    EXPECT_FALSE(second.isShown);
    first.screen->CloseSelf();
    Run(1);
    EXPECT_TRUE(second.isShown && second.screen);
}

TEST_F(HomeTest, OpensPopupsOnceTheRatingIsAnswered) {
    ScriptedHost host;
    SdkServices::Connect();
    host.answers["getNetworkingStateStatic"] = 1;
    host.answers["isShowEvaluate"] = true;
    Offer offer(HomePopup::Festival, [] { return Ref<BaseUI>(Screens().Show<TipUI>()); });
    GameModule::ADHelper().ShowEvaluate(8);
    ASSERT_TRUE(GameModule::ADHelper().IsRating());
    MsgDispatcher::SendMessage("CheckUISortAfterStartUIShow");
    Screens().Show<Proj_tavriStartSetupUI>()->CloseSelf();
    Run(1);
    EXPECT_FALSE(offer.isShown);
    Tap("NewBtnNext");
    Run(0.5);
    EXPECT_TRUE(offer.isShown);
    SetHost(nullptr);
}

// Not again for each earlier level that the player replays later.
TEST_F(HomeTest, AsksForARatingWhenThePlayerReachesTheLevelForIt) {
    const int asked = GameModule::Config().settingConfig.levelNo_showEvaluate;
    for (bool isReplay : {false, true}) {
        ScriptedHost host;
        SdkServices::Connect();
        host.answers["getNetworkingStateStatic"] = 1;
        host.answers["isShowEvaluate"] = true;
        GlobalData::LastShowEvaluateUIDay = -1;
        Level().isStageSelect = isReplay;
        Level().SelectLevel = 3;
        Enter(isReplay ? asked : asked - 1);
        Level().SetPlaySate(State::Victory, false);
        Run(2);
        GoHome();
        Run(1);
        EXPECT_EQ(GameModule::ADHelper().IsRating(), !isReplay);
        Tap("NewBtnNext");
        Run(1);
        SetHost(nullptr);
    }
}

// It used to catch up on the seconds spent asleep, one per frame: for an hour after a night.
TEST_F(HomeTest, AsksThePhoneForTheTimeOnceASecondAfterANightToo) {
    ScriptedHost host;
    SdkServices::Connect();
    engine::RunFrame(8 * 3600);
    host.calls.clear();
    Run(2);
    EXPECT_LE(host.Count("getDurationTimeStatic"), 3);
    EXPECT_LE(host.Count("getServerTimeByServerTimeZoneStatic"), 20);
    SetHost(nullptr);
}

// The phone may have a newer version to offer.
TEST_F(HomeTest, TellsThePhoneEachTimeThatItOpens) {
    ScriptedHost host;
    SdkServices::Connect();
    for (int times : {1, 2}) {
        Enter(10);
        GoHome();
        EXPECT_EQ(host.Count("showUpdateDalogStatic"), times);
    }
    SetHost(nullptr);
}

TEST_F(HomeTest, PlaysAnEarlierLevelOnceMore) {
    Level().SetCurLevel(5);
    Tap("btnSelectStage");
    Run(0.5);
    auto tapLevel = [](const std::string& number) {
        for (const Ref<Text>& text : Screens().GetUI<SelectStageUI>()->sceneObject->GetAllInTree<Text>())
            if (text->GetText() == number) return Tap(&text->Node());
    };
    tapLevel("6");
    Run(0.5);
    EXPECT_EQ(Level().CurPlayState, State::StartUI);
    tapLevel("3");
    EXPECT_EQ(Level().CurPlayState, State::Enter);
    EXPECT_EQ(Level().CurLevel(), 3);
    EXPECT_EQ(Level().RealCurLevel(), 5);
    EXPECT_FALSE(Screens().GetUI<SelectStageUI>());
}

TEST_F(HomeTest, TheAnalyticsHearThatAnEarlierLevelWasWon) {
    ScriptedHost phone;
    Level().SetCurLevel(21);
    Level().EnterEarlierLevel(10);
    RunUntil([] { return Level().CurPlayState == State::Running; });
    Level().SetPlaySate(State::Victory, false);
    Run(4);
    GoHome();
    const std::string won = R"(game_complete,{"mode_name":"LevelModel","mode_level":10,)";
    EXPECT_EQ(std::ranges::count_if(phone.calls, [&](auto& call) { return call.find(won) != call.npos; }), 1);
}

TEST_F(HomeTest, TheVictoryThatLeadsToLevel8BringsASkin) {
    auto owned = [] { return GameModule::LocalData()->GetLockPlayerSkin(true, true).size(); };
    Enter(7);
    const std::size_t before = owned();
    Level().SetPlaySate(State::Victory, false);
    EXPECT_EQ(owned(), before + 1) << "the game may end before the box opens";
    RunUntil([] { return TheWorld().Find("btn_normalGold2") || TheWorld().Find("btn_normalGold"); });
    Run(4);
    for (const char* button : {"btn_normalGold", "btn_normalGold2"}) Tap(button);
    EXPECT_FALSE(Screens().GetUI<Proj_tavriOverUI>()->Get<Button>("btn_moreGold")->Interactable())
        << "a video for nothing";
    RunUntil([] { return Screens().GetUI<GiveGiftUI>() != nullptr; });
    Run(3);
    Tap("btn_open");
    Run(2);
    EXPECT_EQ(Screens().GetUI<GiveGiftUI>()->Get("root_model")->ChildCount(), 1u);
    EXPECT_EQ(owned(), before + 1);
}

TEST_F(HomeTest, AnEarlierLevelBringsNoSkin) {
    auto owned = [] { return GameModule::LocalData()->GetLockPlayerSkin(true, true).size(); };
    Level().SetCurLevel(8);
    Level().EnterEarlierLevel(7);
    RunUntil([] { return Level().CurPlayState == State::Running; });
    const std::size_t before = owned();
    Level().SetPlaySate(State::Victory, false);
    EXPECT_EQ(owned(), before);
}

TEST_F(HomeTest, AVideoThatEndsAfterTheGoldWasTakenStillPays) {
    ScriptedHost host;
    SdkServices::Connect();
    host.answers["isShowVideoStatic"] = host.answers["isVideoReadyStatic"] = true;
    Enter(8);
    Level().SetPlaySate(State::Victory, false);
    RunUntil([] { return TheWorld().Find("btn_normalGold").Exists(); });
    Run(1);
    Tap("btn_normalGold");
    const int gold = GameModule::LocalData()->goldNum();
    Screens().GetUI<Proj_tavriOverUI>()->Get<UIVideoBtn>("btn_moreGold")->playResultEvent(true);
    EXPECT_GT(GameModule::LocalData()->goldNum(), gold);
    RunUntil([] { return Level().CurPlayState == State::StartUI; });
    const std::string gain = R"(item_get,{"item_id":1001)";
    EXPECT_EQ(std::ranges::count_if(host.calls, [&](auto& call) { return call.find(gain) != call.npos; }), 2)
        << "the level's own and that of the video";
    SetHost(nullptr);
}

// The needle hasn't moved yet.
TEST_F(HomeTest, AVideoThatIsAskedForAtOncePaysWhatItsButtonShows) {
    host.videos = true;
    for (bool isWatched : {false, true}) {
        const int gold = GameModule::LocalData()->goldNum();
        Enter(8);
        Level().SetPlaySate(State::Victory, false);
        RunUntil([] { return TheWorld().Find("btn_moreGold").Exists(); });
        Ref<Proj_tavriOverUI> victory = Screens().GetUI<Proj_tavriOverUI>();
        const std::string shown = victory->Get<Text>(isWatched ? "txt_moreGold" : "txt_rewardGold")->GetText();
        victory->Get<UIVideoBtn>("btn_moreGold")->playResultEvent(isWatched);
        EXPECT_EQ(std::to_string(GameModule::LocalData()->goldNum() - gold), shown);
        RunUntil([] { return Level().CurPlayState == State::StartUI; });
    }
}

// On a slow phone, the needle used to point at the previous field half of the time.
TEST_F(HomeTest, TheNeedlePointsAtWhatTheButtonShows) {
    host.videos = true;
    Enter(8);
    Level().SetPlaySate(State::Victory, false);
    RunUntil([] { return TheWorld().Find("btn_moreGold").Exists(); });
    Ref<Proj_tavriOverUI> victory = Screens().GetUI<Proj_tavriOverUI>();
    auto text = [&] { return victory->Get<Text>("txt_multiNum")->GetText(); };
    std::map<float, std::string> shown;
    auto look = [&] {
        const float angle = std::round(victory->Get("pointerIcon")->transform.LocalEuler().z);
        EXPECT_EQ(shown.try_emplace(angle, text()).first->second, text());
    };
    for (int frame = 0; frame < 20; ++frame) {
        RunFrame(0.07);
        look();
    }
    EXPECT_EQ(shown.size(), 7u);
    // On a faster phone, the game may stop for a video just as the needle begins to turn.
    RunUntil([&, last = text()] { return text() != last; });
    Time().SetScale(0);
    Run(0.2);
    look();
    Time().SetScale(1);
}

// The game may end before the player comes home.
TEST_F(HomeTest, TheFirstPurchaseInABattleGivesItsGiftAtOnceAndShowsItAtHome) {
    Ref<LocalDataManager> save = GameModule::LocalData();
    Enter(12);
    Level().SetPlaySate(State::Pause, false);
    Home().GiveFirstCharge();
    Home().CheckFirstCharge();
    EXPECT_TRUE(save->HasFirstCharge() && save->dic_playerskin[115]->isUnlock &&
                save->dic_sceneMapSkinData[10]->isUnlock);
    EXPECT_FALSE(Screens().GetUI<TaskAwardGetUI>());
    GoHome();
    EXPECT_TRUE(Screens().GetUI<TaskAwardGetUI>());
    Screens().Close<TaskAwardGetUI>();
    Home().GiveFirstCharge();
    Home().CheckFirstCharge();
    Home().StartUI()->RefreshUIInfo();
    EXPECT_FALSE(Screens().GetUI<TaskAwardGetUI>());
}

TEST_F(HomeTest, ADotShowsThatASkinIsNewUntilItWasSeen) {
    auto isShown = [] {
        Run(1.2);
        const bool isShown = Home().MenuTabUI()->Get("imgSkinDot")->ActiveSelf();
        const Ref<SceneObject> ofItsTab = Home().Page(MenuItemType::SkinShopUI)->Get("objDefenseRedDot")->Child(0);
        EXPECT_EQ(ofItsTab->ActiveInTree(), isShown);
        return isShown;
    };
    Ref<LocalDataManager> save = GameModule::LocalData();
    for (const auto& [id, skin] : save->dic_playerskin) skin->isNew = false;
    for (const auto& [id, scene] : save->dic_sceneMapSkinData) scene->isNew = false;
    bool& isNew = save->dic_playerskin[202]->isNew;
    EXPECT_FALSE(isShown());
    isNew = true;
    Home().MenuTabUI()->CheckUI(MenuItemType::SkinShopUI);
    Run(1);
    Home().MenuTabUI()->CheckUI(MenuItemType::StartUI);
    EXPECT_TRUE(isShown()) << "the player has only seen another tab";
    Home().MenuTabUI()->CheckUI(MenuItemType::SkinShopUI);
    Run(1);
    Tap("tog_defense");
    EXPECT_TRUE(isNew);
    Home().MenuTabUI()->CheckUI(MenuItemType::StartUI);
    EXPECT_FALSE(isShown());
}

// The phone keeps the game in memory, and the player returns to the same home screen.
TEST_F(HomeTest, ADotShowsTheArenasRewardOnTheNextMorning) {
    auto isShown = [] {
        return Home().MenuTabUI()->Get("objToolUnSelected")->FindBelow("imgCommanderDot3")->ActiveSelf();
    };
    ArenaControl& arena = ArenaControl::I();
    arena.GetDailyReward();
    Home().MenuTabUI()->CheckArenaRedDot();
    ASSERT_FALSE(isShown());
    arena.ArenaMgr()->OnDailyRefresh(arena.ArenaMgr()->arenaData.lastRefreshTimeStamp + 86'400'000);
    EXPECT_TRUE(isShown());
}

TEST_F(HomeTest, TheStageListKeepsItsPlaceWhileItIsHidden) {
    Tap("btnSelectStage");
    Run(0.5);
    Ref<SelectStageUI> list = Screens().GetUI<SelectStageUI>();
    Ref<ScrollView> view = list->Get<ScrollView>("svContent");
    const float place = view->Position().y;
    EXPECT_LT(place, 1) << "the first levels lie behind the player";
    Tap("btnClose");
    Run(1);
    Tap("btnSelectStage");
    Run(0.1);
    EXPECT_TRUE(list && list->IsVisible());
    EXPECT_FLOAT_EQ(view->Position().y, place);
}

TEST_F(HomeTest, TheLessonLetsOnlyItsTabThrough) {
    GameModule::LocalData()->GetCommanderData(1)->isUnlock = false;
    Home().MenuTabUI()->SetVisible(true);
    Run(1);
    for (const char* button : {"SetBtn", "btnStart", "objShopUnSelected"}) Tap(button);
    Run(0.5);
    EXPECT_FALSE(Screens().GetUI<Proj_tavriStartSetupUI>());
    EXPECT_EQ(Level().CurPlayState, State::StartUI);
    Tap("objOtherUnSelected");
    Run(0.5);
    EXPECT_EQ(ShownPages(), "4");
}

}

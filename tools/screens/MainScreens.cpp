#include "framework/ui/ConfirmTips.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/dialogs/EvaluateUI.hpp"
#include "game/base/dialogs/TipUI.hpp"
#include "game/base/save/CommanderData.hpp"
#include "game/base/save/LocalDataManager.hpp"
#include "game/base/tables/rows/CommanderRows.hpp"
#include "game/base/tables/rows/LevelRows.hpp"
#include "game/battle/guide/GuideControl.hpp"
#include "game/battle/guide/GuideUI.hpp"
#include "game/battle/level/LevelControl.hpp"
#include "game/battle/screens/GiveGiftUI.hpp"
#include "game/battle/screens/Proj_tavriPauseUI.hpp"
#include "game/battle/upgrades/UpgradeTipUI.hpp"
#include "game/home/MenuTabUI.hpp"
#include "game/home/SelectStageUI.hpp"
#include "game/home/UIControl.hpp"
#include "game/home/account/LoadingUI.hpp"
#include "game/home/account/LoginSelectBindUI.hpp"
#include "game/home/activities/challenge/DailyChallengeControl.hpp"
#include "game/home/activities/challenge/DailyChallengeUI.hpp"
#include "game/home/activities/festival/FestActUI.hpp"
#include "game/home/activities/grand/GrandActivityUI.hpp"
#include "game/home/activities/questionnaire/QuestionnaireControl.hpp"
#include "game/home/activities/questionnaire/QuestionnaireUI.hpp"
#include "game/home/activities/race/RaceActivity2UI.hpp"
#include "game/home/activities/race/RaceActivityControl.hpp"
#include "game/home/activities/race/RaceActivitySetleUI.hpp"
#include "game/home/activities/wheel/LuckyWhellUI.hpp"
#include "game/home/commanders/CommanderUI.hpp"
#include "game/home/commanders/UnlockCommanderUI.hpp"
#include "game/home/profile/UserInfoUI.hpp"
#include "game/home/rewards/RewardUI.hpp"
#include "game/home/rewards/TaskAwardGetUI.hpp"
#include "game/home/settings/Proj_tavriStartSetupUI.hpp"
#include "game/home/shop/TipsUI.hpp"
#include "game/home/shop/offers/DiamondLimitedControl.hpp"
#include "game/home/shop/offers/FirstChargeUI.hpp"
#include "game/home/shop/offers/LimitedDiamondBagUI.hpp"
#include "game/home/shop/offers/LimitedItemBagUI.hpp"
#include "game/home/shop/offers/PiggyBankUI.hpp"
#include "game/home/shop/store/DiamondsBuyPopUI.hpp"
#include "game/home/tasks/TaskPanelUI.hpp"
#include "tools/screens/ScreenRun.hpp"

using namespace Proj_vekt;
using namespace Proj_vekt::UI::MainMenu;
using namespace Proj_vekt::UI::ActivityMenu;
using State = Constant::PlayStateEnum;

namespace {

constexpr int FarLevel = 40, Riches = 12480;

template<class T>
std::function<void()> Show(Values args = {}) {
    return [args] { GameModule::UI().Show<T>(args); };
}

LevelControl& Level() { return LevelControl::I(); }

class MainScreens : public ScreenRun {
public:
    using ScreenRun::ScreenRun;

private:
    Routine Tour() override {
        co_await Until([] { return Level().CurPlayState == State::StartUI && UIControl::I().MenuTabUI(); });
        co_await RealSeconds(2);
        co_await Picture("Home.FirstDay");
        co_await Lessons();
        co_await FirstHero();
        GrowUp();
        co_await BuildHome();
        co_await GoHome();
        co_await Pages();
        co_await Windows();
        co_await Activities();
        co_await Battles();
        co_await Duels();
    }

    // Builds the home screen from the save, as after a login.
    Routine BuildHome() {
        if (Level().CurPlayState != State::StartUI) co_await GoHome();
        GameModule::UI().Show<LoadingUI>()->RefreshAfterLoad();
        co_await RealSeconds(5);
    }
    // What players read in their first battles.
    Routine Lessons() {
        if (!IsWanted("Lesson")) co_return;
        co_await Enter(0);
        GuideControl& guide = GuideControl::I();
        for (const auto& [id, lesson] : GameModule::Config().dicGuide) {
            guide.curConfig = &lesson;
            guide.curGuideStage = static_cast<GuideStage>(id);
            if (Ref<GuideUI> screen = GameModule::UI().GetUI<GuideUI>()) screen->ShowUI();
            co_await Picture(Format("Lesson.{0:D2}", id));
        }
    }
    // The lesson that starts by itself.
    Routine FirstHero() {
        if (!IsWanted("Lesson")) co_return;
        Level().SetPlaySate(State::Exit, false);
        Level().SetCurLevel(GameModule::Config().dicCommander.Find(1)->unlockLevel);
        co_await Until([] { return Level().CurPlayState == State::StartUI; });
        co_await RealSeconds(3);
        GameModule::UI().Close<FestActUI>(); // opens first
        co_await Picture("Lesson.Heroes");
        Press("objOtherUnSelected");
        co_await Picture("Lesson.Unlock");
        Press("btnUpgrade");
        co_await Picture("Lesson.NewHero");
    }

    // A player who has seen a lot.
    static void GrowUp() {
        LocalDataManager& save = *GameModule::LocalData();
        Level().SetCurLevel(FarLevel);
        save.SuccessFirstCharge();
        save.goldNum() = save.diamondsNum() = Riches;
        for (const auto& [id, commander] : save.dic_commanderData) commander->isUnlock = id < 4;
        DailyChallengeControl::I().OnLateInit();
        DataManagerPool::Instance().GetModel<QuestionnaireManager>()->data.startTime = 1; // brings up the survey
    }

    Routine GoHome() {
        RaceActivityControl::I().Manager()->data.num_todayVictory = 0; // without the offer of a race
        if (Level().CurPlayState != State::StartUI) Level().SetPlaySate(State::Exit, false);
        co_await Until([] { return Level().CurPlayState == State::StartUI && UIControl::I().MenuTabUI(); });
        co_await RealSeconds(3);
        // One offer may follow another.
        while (CloseAllBut({"MenuTabUI", "TopInfoUI", "Proj_tavriStartUI", "StorePurchaseUI", "ShopUI", "CommanderUI",
                            "ArenaUI", "UpgradeUI"}))
            co_await RealSeconds(2);
    }

    Routine OpenPage(MenuItemType page) {
        UIControl::I().MenuTabUI()->CheckUI(page);
        co_await Until([] { return UIControl::I().CanCheckTab(); });
    }

    Routine Pages() {
        co_await Picture("Home");
        MenuTabUI& tabs = *UIControl::I().MenuTabUI();
        co_await OpenPage(MenuItemType::PruchaseUI);
        co_await Picture("Store");
        tabs.OpenShopUICoinPage();
        co_await Picture("Store.Gold");
        tabs.OpenShopUIDiamondPage();
        co_await Picture("Store.Diamonds");
        co_await OpenPage(MenuItemType::SkinShopUI);
        co_await Picture("Skins");
        co_await Picture("Skins.Grounds", {}, {"tog_MapSkin"});
        co_await OpenPage(MenuItemType::CommanderUI);
        co_await Picture("Heroes");
        UIControl::I().CommanderUI()->RefreshSelectedSkillInfo(1);
        co_await Picture("Heroes.Skill");
        co_await OpenPage(MenuItemType::UpGradeUI);
        co_await Picture("Arena");
        co_await Part("Arena.Daily", "btnDailyReward", "btnDailyPopupClose");
        co_await Part("Arena.Seasons", "btnBeforeReward", "btnPopupClose");
        co_await Part("Arena.Prizes", "btnNotice1Rank", "btnCloseNotice1Rank");
        co_await Part("Arena.Video", "btnShowADPop", "btnMovtiveClose");
        tabs.OpenMainPage();
        co_await RealSeconds(1);
    }

    Routine Windows() {
        co_await Picture("Levels", Show<SelectStageUI>());
        co_await Picture("Settings", Show<Proj_tavriStartSetupUI>());
        co_await Picture("Profile", Show<UserInfoUI>());
        co_await Picture("Profile.Looks", Show<UserInfoUI>(), {"imgHeadport"});
        co_await Picture("Profile.Name", Show<UserInfoUI>(), {"txtName"});
        co_await Picture("Question", [] {
            LangModule& lang = GameModule::Lang();
            GameModule::UI()
                .Show<TipUI>()
                ->SetText(lang.Get("Login.Tip"), lang.Get("Arena.18"))
                .SetButton([] {}, [] {}, lang.Get("Login.Sure"), lang.Get("ExitGame.Stay"));
        });
        co_await Picture("Rating", Show<EvaluateUI>());
        co_await Picture("Tasks", Show<TaskPanelUI>());
        co_await Picture("Tasks.Achievements", Show<TaskPanelUI>(), {"AchtTab"});
        co_await Picture("Offer.First", Show<FirstChargeUI>());
        co_await Picture("Offer.Items", Show<LimitedItemBagUI>());
        co_await Picture("Offer.Diamonds", [] {
            DiamondLimitedControl::I().OpenDiamondLimitedBag(); // without an offer it closes at once
            GameModule::UI().Show<LimitedDiamondBagUI>();
        });
        co_await Picture("Offer.NoAds", Show<TipsUI>());
        co_await Picture("Offer.Piggy", Show<PiggyBankUI>());
        co_await Picture("Offer.Packs", Show<DiamondsBuyPopUI>());
        co_await Picture("Prize.Pack", Show<RewardUI>({std::string("1001_3000;2001_3")}));
        co_await Picture("Prize.Gold", [] { GameModule::UI().Show<TaskAwardGetUI>()->SetData(1001, 300); });
        co_await Picture("Prize.Skin", [] { GameModule::UI().Show<TaskAwardGetUI>()->SetData(115, 1, {}, 1300); });
        co_await Picture("Prize.Hero", Show<UnlockCommanderUI>());
        co_await Picture("Prize.Gift", Show<GiveGiftUI>({102}));
        co_await Picture("Refund", Show<UpgradeTipUI>());
        co_await Picture("Account.Saves", Show<LoginSelectBindUI>());
        co_await Picture("Question.Purchase", [] {
            ConfirmTips::ShowConfirm(
                GameFrameWorkLang::Get(GameFrameWorkLangKey::TimeOutTipes), [] {}, [] {});
        });
        ConfirmTips::CloseConfirm();
        co_await Picture("Loading", Show<LoadingUI>());
        LoadingUI::End();
    }

    Routine Activities() {
        co_await Picture("Wheel", Show<LuckyWhellUI>());
        co_await Picture("Festival", Show<FestActUI>());
        co_await Picture("Survey", Show<QuestionnaireUI>());
        co_await Picture("Survey.Question", Show<QuestionnaireUI>(), {"btn_start"});
        co_await Picture("Festival.Great", Show<GrandActivityUI>());
        co_await Picture("Challenge", Show<DailyChallengeUI>());
        RaceActivityControl& race = RaceActivityControl::I();
        auto offer = [&race] {
            int& victories = race.Manager()->data.num_todayVictory;
            victories = 1;
            race.GM_Open();
            race.CheckShowStartPanel();
            victories = 0; // once is enough
        };
        co_await Picture("Race.Start", offer);
        co_await Picture("Race", [&race, offer] {
            offer();
            race.StartRace();
            GameModule::UI().Show<RaceActivity2UI>();
        });
        race.Manager()->data.isInAct = false;
        co_await Picture("Race.Won", Show<RaceActivitySetleUI>({RaceActivitySetleUI::Outcome{1, 300}}));
        co_await Picture("Race.Lost", Show<RaceActivitySetleUI>({RaceActivitySetleUI::Outcome{4, 0}}));
    }

    Routine Enter(int level) {
        Level().SetCurLevel(level);
        Level().SetPlaySate(State::Enter, false);
        co_await Until(
            [] { return GameModule::UI().GetUI("Proj_tavriPlayUI") || GameModule::UI().GetUI("FailRewardUI"); });
        co_await RealSeconds(2);
    }
    Routine Battle(std::string name, int level) {
        if (!IsWanted("Battle")) co_return;
        co_await Enter(level);
        co_await Picture(name);
    }
    Routine Battles() {
        if (!IsWanted("Battle")) co_return;
        co_await Battle("Battle", FarLevel);
        co_await Picture("Battle.Pause", Show<Proj_tavriPauseUI>());
        co_await Enter(FarLevel);
        Level().SetPlaySate(State::Defeat, false);
        co_await RealSeconds(2);
        co_await Picture("Battle.Lost");
        Level().SetPlaySate(State::Again, false);
        co_await RealSeconds(3);
        co_await Picture("Battle.Help");
        co_await GoHome();
        GameModule::LocalData()->DefeatState() = 0; // no more help
        co_await Enter(FarLevel);
        Level().SetPlaySate(State::Victory, false);
        co_await RealSeconds(4);
        co_await Picture("Battle.Won");
        co_await GoHome();
    }

    Routine Duels() {
        for (State end : {State::Victory, State::Defeat}) {
            if (!IsWanted("Duel")) co_return;
            co_await OpenPage(MenuItemType::UpGradeUI);
            Press("btnCombat");
            co_await Until([] { return bool(GameModule::UI().GetUI("PVPMatchingUI")); });
            co_await Picture("Duel.Search");
            co_await Until([] { return Level().CurPlayState == State::Running; });
            co_await Picture("Duel");
            Level().SetPlaySate(end, false);
            co_await RealSeconds(2);
            co_await Picture(end == State::Victory ? "Duel.Won" : "Duel.Lost");
            co_await GoHome();
        }
    }
};

}

std::unique_ptr<ScreenRun> MakeMainScreens(std::string folder, std::vector<std::string> wanted) {
    return std::make_unique<MainScreens>(std::move(folder), std::move(wanted));
}

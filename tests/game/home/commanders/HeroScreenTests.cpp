#include "framework/core/GameFrameEntry.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include "game/base/GlobalEventType.hpp"
#include "game/base/goods/ToolControl.hpp"
#include "game/base/tables/rows/BattleRows.hpp"
#include "game/base/tables/rows/CommanderRows.hpp"
#include "game/battle/guide/GuidanceMaskUI.hpp"
#include "game/battle/guide/GuideMaskUI.hpp"
#include "game/battle/upgrades/UpgradeControl.hpp"
#include "game/battle/upgrades/UpgradeTipUI.hpp"
#include "game/home/HomeTest.hpp"
#include "game/home/commanders/CommanderUI.hpp"
#include "game/home/commanders/UnlockCommanderUI.hpp"
#include "game/home/upgrades/UpgradeUI.hpp"

using namespace engine;
using namespace Proj_vekt;
using namespace Proj_vekt::UI::MainMenu;

namespace {

struct HeroScreenTest : HomeTest {
    Ref<LocalDataManager> save = GameModule::LocalData();

    HeroScreenTest() { Run(1); } // until the pages can be switched
    void Restart() {
        GameFrameEntry::StartGame("Proj_vekt");
        RunUntil([] { return ShownPages().empty(); });
        RunUntil([] { return ShownPages() == "3"; });
        Run(1);
        save = GameModule::LocalData();
    }
    static std::string HeroAtHome() {
        return GameControl::I().SceneRoot->startui_root->Find("host/place")->Child(0)->Name();
    }
    static void TapTab(const std::string& name) {
        Tap(name);
        Run(0.5);
    }
    static Ref<SceneObject> Page() { return Home().CommanderUI()->sceneObject; }
    // A commander's cell. The first child is the template.
    static Ref<SceneObject> Commander(int id) {
        return Page()->FindBelow("CommanderContent")->Child(static_cast<std::size_t>(id));
    }
    static bool IsShown(Ref<SceneObject> parent, const std::string& name) {
        return parent->FindBelow(name)->ActiveInTree();
    }
    // The commanders with this mark.
    static std::string With(const std::string& mark) {
        std::string ids;
        for (int id = 1; id <= 6; ++id)
            if (IsShown(Commander(id), mark)) ids += std::to_string(id);
        return ids;
    }
};

TEST_F(HeroScreenTest, TheFirstLessonUnlocksTheFirstCommander) {
    for (bool isFast : {false, true}) {
        save->GetCommanderData(1)->isUnlock = false;
        save->SetUsedCommander(4); // this one isn't unlocked yet
        Home().CommanderUI()->SetVisible(true);
        if (isFast) TapTab("objOtherUnSelected");
        MsgDispatcher::SendMessage(Proj_vekt::GlobalEventType::CheckUISortAfterStartUIShow); // as after the start
        Run(1);
        if (!isFast) TapTab("objOtherUnSelected");
        Home().MenuTabUI()->OpenShopUICoinPage(); // as a pop-up does that was still loading
        Run(0.5);
        TapTab("objOtherUnSelected");
        EXPECT_EQ(ShownPages(), "4");
        Tap("btnUpgrade");
        Run(0.5);
        EXPECT_EQ(With("objUnlock"), "1");
        EXPECT_TRUE(Screens().GetUI<UnlockCommanderUI>());
        EXPECT_FALSE(Screens().GetUI<GuidanceMaskUI>());
        ClosePopups();
        TapTab("objMainUnSelected");
    }
}

// Unlocks, selects, upgrades and refuses: each press of the button, and its result.
TEST_F(HeroScreenTest, HeroesAreUnlockedAndBetteredForGold) {
    ConfigMgr& tables = GameModule::Config();
    tables.dicCommander[2].unlockPrice = 300;
    tables.dicCommander[3].unlockPrice = 600;
    tables.dicCommanderUpgrade[2].upgradeCost = 100;
    ToolControl::I().ToolChange(ToolType::Gold, 700 - save->goldNum(), false, "");
    TapTab("objOtherUnSelected");
    EXPECT_EQ(With("objUnlock") + With("imgSelected") + With("imgUsed"), "111");
    EXPECT_EQ(With("imgRedDot"), "23");

    Tap(Commander(2));
    EXPECT_EQ(With("imgSelected") + With("imgUsed"), "21");
    EXPECT_EQ(HeroAtHome(), "Commander1");
    for (int hasty = 0; hasty < 4; ++hasty) {
        Tap("btnUpgrade");
        Run(0.05);
    }
    Run(0.5);
    EXPECT_TRUE(Screens().GetUI<UnlockCommanderUI>());
    Tap("imgMask");
    Run(0.5);
    EXPECT_FALSE(Screens().GetUI<UnlockCommanderUI>());
    EXPECT_EQ(save->goldNum(), 400);
    EXPECT_EQ(With("objUnlock"), "12");
    EXPECT_EQ(With("imgUsed"), "2");
    EXPECT_EQ(HeroAtHome(), "Commander2");
    EXPECT_EQ(With("imgRedDot"), "1"); // for the commander's first skill

    Tap("btnUpgrade");
    EXPECT_EQ(save->goldNum(), 300);
    EXPECT_EQ(save->GetCommanderData(2)->skillsData[0].skillLevel, 2);

    Tap(Commander(3));
    EXPECT_TRUE(IsShown(Page(), "btnNoUpgrade"));
    TapTab("btnNoUpgrade");
    EXPECT_EQ(ShownPages(), "1") << "where gold is sold";
    EXPECT_EQ(With("objUnlock"), "12");
    TapTab("objOtherUnSelected");
    Tap(Commander(4));
    TapTab("btnNoUpgrade");
    EXPECT_EQ(ShownPages(), "4") << "gold doesn't open him yet";

    Restart();
    EXPECT_EQ(save->UsedCommanderId(), 2);
    EXPECT_EQ(HeroAtHome(), "Commander2");
    EXPECT_EQ(save->GetCommanderData(2)->curLevel, 2);
    EXPECT_TRUE(save->GetCommanderData(2)->isUnlock && !save->GetCommanderData(3)->isUnlock);
}

TEST_F(HeroScreenTest, AHeroOpensWithASkillThatCanStillGrow) {
    CommanderData& hero = *save->GetCommanderData(1);
    hero.skillsData[0].skillLevel = 10;
    ToolControl::I().ToolChange(ToolType::Gold, 5000, false, "");
    TapTab("objOtherUnSelected");
    Tap("btnUpgrade");
    EXPECT_EQ(hero.skillsData[1].skillLevel, 2);
    hero.skillsData[1].skillLevel = 10;
    Tap(Commander(2));
    Tap(Commander(1));
    Tap("btnUpgrade");
    EXPECT_EQ(hero.skillsData[2].skillLevel, 2);

    // The next hero's third skill unlocks later than the hero.
    Tap(Page()->FindBelow("objSkillContent")->Child(3));
    CommanderData& next = *save->GetCommanderData(2);
    next.isUnlock = true;
    Level().SetCurLevel(GameModule::Config().dicCommander.Get(2).unlockLevel);
    Tap(Commander(2));
    Tap("btnUpgrade");
    EXPECT_EQ(next.skillsData[0].skillLevel, 2);

    hero.skillsData[0].skillLevel = 1;
    Tap(Commander(1));
    Tap("btnUpgrade");
    EXPECT_EQ(hero.skillsData[2].skillLevel, 3) << "the player still betters this one";
}

TEST_F(HeroScreenTest, TheDotOnTheTabLeadsToAnUpgradeThatThePlayerCanPay) {
    CommanderData& hero = *save->GetCommanderData(1);
    hero.skillsData[0].skillLevel = 4;
    ToolControl::I().ToolChange(ToolType::Gold, 150 - save->goldNum(), false, "");
    EXPECT_TRUE(IsShown(Home().MenuTabUI()->sceneObject, "imgCommanderDot1"));
    TapTab("objOtherUnSelected");
    Tap("btnUpgrade");
    EXPECT_EQ(hero.skillsData[1].skillLevel, 2);

    // Also when another hero is in use.
    CommanderData& next = *save->GetCommanderData(2);
    next.isUnlock = true;
    next.skillsData[0].skillLevel = 4;
    Level().SetCurLevel(GameModule::Config().dicCommander.Get(2).unlockLevel);
    Tap(Commander(2));
    ToolControl::I().ToolChange(ToolType::Gold, 100, false, "");
    EXPECT_EQ(With("imgRedDot"), "1") << "for the third skill";
    Tap(Commander(1));
    EXPECT_EQ(With("imgRedDot"), "") << "the other hero's cheap skills are still locked";
}

// The dot would stay for dozens of levels.
TEST_F(HeroScreenTest, NoDotLeadsToAHeroWhomOnlyALaterLevelOpens) {
    for (int id : {1, 2, 3}) *save->GetCommanderData(id) = {id, true, false, 28, {{3 * id, 10}}};
    ToolControl::I().ToolChange(ToolType::Gold, 5000, false, "");
    EXPECT_FALSE(IsShown(Home().MenuTabUI()->sceneObject, "imgCommanderDot1"));
    EXPECT_EQ(With("imgRedDot"), "");
    Level().SetCurLevel(GameModule::Config().dicCommander.Get(4).unlockLevel);
    ToolControl::I().ToolChange(ToolType::Gold, 50, false, ""); // as after each victory
    EXPECT_TRUE(IsShown(Home().MenuTabUI()->sceneObject, "imgCommanderDot1"));
    EXPECT_EQ(With("imgRedDot"), "4");
    TapTab("objOtherUnSelected");
    Tap(Commander(4));
    Tap("btnUpgrade");
    EXPECT_TRUE(save->GetCommanderData(4)->isUnlock);
}

// A player from an earlier version who has upgraded their troops. Each level costs 100 more than the last one.
struct UpgradesTest : HeroScreenTest {
    UpgradesTest() {
        for (auto& [id, row] : GameModule::Config().dicUpgrade) row.price = 100 * (id % 100);
        save->UpdateDataCallBack(R"({"LevelID": 31, "goldNum": 900, "level_attack": 3, "level_defense": 2,
                                     "commanderDatas": [{"Id": 1, "isUnlock": true}]})");
    }
};

TEST_F(UpgradesTest, ALessonShowsHowTroopsGrowStronger) {
    Restart();
    ASSERT_TRUE(Screens().GetUI<GuideMaskUI>());
    TheScreen().Open(Surface::None, 880, 960); // a phone being unfolded
    Run(0.1);
    EXPECT_LT(Distance(Screens().GetUI<GuideMaskUI>()->Get("hole")->transform.Position(),
                       Home().MenuTabUI()->Get("objUpgradeUnSelected")->transform.Position()),
              0.01f);
    Tap("btnStart");
    EXPECT_EQ(Level().CurPlayState, State::StartUI) << "covered";
    const Ref<SceneObject> stands = GameControl::I().SceneRoot->upgradeuiRoot;
    EXPECT_FALSE(stands->ActiveInTree()) << "they would hide the castle";
    TapTab("objUpgradeUnSelected");
    EXPECT_TRUE(stands->ActiveInTree());
    Tap("btn_upgrade");
    EXPECT_EQ(save->level_normal(), 2);
    EXPECT_EQ(save->goldNum(), 800);
    TapTab("objMainUnSelected");
    EXPECT_EQ(ShownPages(), "3");
    EXPECT_FALSE(stands->ActiveInTree());
    EXPECT_FALSE(Screens().GetUI<GuideMaskUI>());

    // Enough gold for two more, of another kind.
    save->goldNum() = 800;
    TapTab("objUpgradeUnSelected");
    Tap(Screens().GetUI<UpgradeUI>()->Get("tog_attack"));
    for (int i = 0; i < 3; ++i) Tap("btn_upgrade");
    EXPECT_EQ(save->level_attack(), 5);
    EXPECT_EQ(save->goldNum(), 800 - 300 - 400);
    EXPECT_EQ(save->level_normal() + save->level_defense(), 4);

    // The defeat screen also leads here.
    Enter(12);
    UpgradeControl::I().isShowUpgradeAfterFail = true;
    save->goldNum() = 0;
    Level().SetPlaySate(State::Exit, false);
    RunUntil([] { return ShownPages() == "5"; });
    EXPECT_TRUE(IsShown(Screens().GetUI<UpgradeUI>()->sceneObject, "img_bg_gray"));
}

TEST_F(UpgradesTest, GoldComesBackOnceWhenUpgradesAreClosed) {
    GameModule::Config().funcSettingConfig.HaveUpgradeFunction = 0;
    Restart();
    ASSERT_TRUE(Screens().GetUI<UpgradeTipUI>());
    for (const char* button : {"btn_comfirm", "btn_comfirm", "btn_exit"}) Tap(button);
    EXPECT_EQ(save->goldNum(), 900 + 100 + 200 + 100);
    EXPECT_EQ(save->level_normal() + save->level_attack() + save->level_defense(), 3);
    RunUntil([] { return !Screens().GetUI<UpgradeTipUI>(); });
    EXPECT_EQ(Home().GoldText()->GetText(), "1300");
    Restart();
    EXPECT_FALSE(Screens().GetUI<UpgradeTipUI>());
}

}

#include "engine/ui/RectQueries.hpp"
#include "modes/SecondGameTest.hpp"
#include "modes/guide/GuideManager.hpp"
#include "modes/rounds/GameUI.hpp"
#include "modes/settings/SettingUI.hpp"
#include "modes/shared/Screens.hpp"

namespace Proj_morlu::Guide {
namespace {

struct GuideTest : SecondGameTest {
    static GuideManager& Guide() { return *GuideManager::Instance(); }
    static int Step() { return static_cast<int>(Guide().CurrentGuideStep()); }
    static UI::MainMenu::GameUI& Screen() {
        return *GameFrameEntry::GetModule<UIModule>().GetUI<UI::MainMenu::GameUI>();
    }
    // What the player can press: "start walker bird"
    static std::string Offered() {
        std::string text;
        for (auto [name, node] : {std::pair(" start", Screen().BtnFightStart()),
                                  {" walker", Screen().BtnAddMove_Gold()},
                                  {" bird", Screen().BtnAddUnMove_Gold()},
                                  {" bag", Screen().BtnBag()}})
            if (node->ActiveInTree()) text += name;
        return text;
    }
    static void PlayRound() {
        Player().ChangeGold(-Player().saveData.gold);
        Fight();
        EXPECT_FALSE(Screen().Get("imgGuideFinger")->ActiveInTree()) << "nothing can be bought now";
        Level().Relax_ReStart();
        RunUntil(&IsReady);
        CloseWindows(); // the result covers the field
    }
    static void Buy(Type type) {
        Grid().PurchasePlayerCharacterByGold(type);
        RunUntil(&IsReady);
    }
};

TEST_F(GuideTest, LeadsThroughTheFirstMerge) {
    Run(1);
    EXPECT_EQ(Offered(), " start");
    PlayRound();
    EXPECT_EQ(Offered(), " bird") << "gold " << Player().saveData.gold;
    for (int width : {880, 440}) { // a phone that is unfolded, and folded again
        TheScreen().Open(Surface::None, width, 960);
        Run(0.1);
        const Ref<Camera> camera = Screens().UICamera;
        const Vec3 finger = camera->WorldToScreen(Screen().Get("imgGuideFinger")->transform.Position());
        EXPECT_TRUE(ContainsScreenPoint(*Screen().BtnAddUnMove_Gold(), finger.XY(), camera)) << width;
    }
    Buy(Type::UnMovableAttacker);
    EXPECT_EQ(Step(), 3);
    EXPECT_EQ(Offered(), "");
    Drag({1, 2}, {0, 2});
    EXPECT_EQ(Offered(), " start");
    PlayRound();
    EXPECT_EQ(Offered(), " walker");
    Buy(Type::MovableAttacker);
    EXPECT_EQ(Step(), 5);
    EXPECT_EQ(Offered(), "");
    Run(0.1);
    EXPECT_TRUE(Screen().Get("imgArrow")->ActiveInTree());
    auto finger = [] { return Screen().Get("imgGuideFinger")->transform.Rect().AnchoredPosition(); };
    for (int i = 0; i < 25; ++i) RunFrame(0.05);
    const Vec2 place = finger();
    for (int i = 0; i < 5; ++i) RunFrame(0.05);
    EXPECT_NE(finger(), place) << "it goes the way only once on a slow phone";
    Give(1001);
    EXPECT_FALSE(Screen().Get("imgArrow")->ActiveInTree()) << "there is more than one way";
    EXPECT_EQ(Offered(), " start");
    Drag({1, 2}, {0, 2});
    EXPECT_TRUE(Guide().IsGuideOver());
    EXPECT_EQ(Offered(), " start walker bird bag");
    Guide().OnInit();
    EXPECT_TRUE(Guide().IsGuideOver()) << "a kill brings the lesson back, with nothing left to merge";
}

TEST_F(GuideTest, NobodyIsLockedInWithoutGold) {
    PlayRound();
    Player().ChangeGold(-Player().saveData.gold);
    Guide().CheckGuide();
    EXPECT_EQ(Offered(), " start bird");
    Player().ChangeGold(100); // as a supply does
    EXPECT_EQ(Offered(), " bird");

    // The creature was saved, the step was not.
    Grid().PurchasePlayerCharacterByGold(Type::MovableAttacker);
    EXPECT_EQ(Step(), 5);
    Player().CharacterToBag_Add(Field().GetCharacterByGrid({1, 2}));
    RunUntil(&IsReady);
    Player().RemoveBagCharacter(0);
    Guide().CheckGuide();
    EXPECT_EQ(Offered(), " start") << "nothing to merge";
    Give(1002);
    EXPECT_EQ(Step(), 5);
    Guide().CheckGuide();
    EXPECT_EQ(Offered(), " start walker bird bag") << "he has merged, which was saved without its step";
}

TEST_F(GuideTest, TheFreeAssassinWaitsForRoomAndForEyes) {
    for (int i = 0; i < 25; ++i) Grid().PurchasePlayerCharacter(2001);
    Player().SetLevelId(11);
    Guide().CheckGuide();
    EXPECT_EQ(Grid().GetCharacterCount(3001), 0);
    Player().RemoveBagCharacter(0);
    Screens().Show<UI::MainMenu::SettingUI>();
    Guide().CheckGuide();
    EXPECT_EQ(Grid().GetCharacterCount(3001), 0);
    CloseWindows();
    Guide().CheckGuide();
    EXPECT_EQ(Grid().GetCharacterCount(3001), 1);
}

}
}

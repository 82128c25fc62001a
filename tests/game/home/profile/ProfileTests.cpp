#include "engine/text/SystemFonts.hpp"
#include "engine/ui/InputField.hpp"
#include "engine/ui/Text.hpp"
#include "engine/ui/Toggle.hpp"
#include "game/base/save/UserInfoControl.hpp"
#include "game/home/HomeTest.hpp"
#include "game/home/arena/ArenaControl.hpp"
#include "game/home/profile/UserInfoUI.hpp"
#include "support/ScriptedHost.hpp"

using namespace engine;
using namespace Proj_vekt;
using UI::MainMenu::UserInfoUI;

namespace {

struct ProfileTest : HomeTest {
    ScriptedHost phone;
    Ref<UserInfoUI> screen;
    int changes = 0;

    ProfileTest() {
        MsgDispatcher::AddEventListener("NameChange", [this](const Values&) { ++changes; });
        ClosePopups();
        screen = Screens().Show<UserInfoUI>();
        Run(0.5);
    }
    static UserInfoManager& Profile() { return *DataManagerPool::Instance().GetModel<UserInfoManager>(); }
    Ref<SceneObject> Node(const char* name) { return screen->sceneObject->FindBelow(name); }
    void Press(const char* name) {
        Tap(Node(name));
        Run(0.2);
    }
    // Enters a name, and the phone's answer to it.
    void Rename(const std::string& name, const std::string& refusedWords) {
        Node("inputName")->Get<InputField>()->SetText(name);
        Press("btnNameOk");
        phone.Answer("checkSensitiveWordCallback", R"({"word":")" + refusedWords + R"("})");
    }
};

}

TEST_F(ProfileTest, ThePlayerTakesAnotherName) {
    Press("txtName");
    Rename("  ", "");
    EXPECT_TRUE(Node("goNamePopup")->ActiveInTree());
    Rename("badAdabadold", "bad,old");
    EXPECT_EQ(changes, 0);
    EXPECT_EQ(Node("inputName")->Get<InputField>()->GetText(), "Ada");

    // If the phone never answers, the player can still try again.
    Press("btnNameOk");
    Press("btnNameClose");
    Press("txtName");
    Rename(" Ada ", "");
    EXPECT_EQ(Profile().Name(), "Ada");
    EXPECT_EQ(Node("txtName")->Get<Text>()->GetText(), "Ada");
    EXPECT_EQ(changes, 1);
    EXPECT_FALSE(Node("goNamePopup")->ActiveInTree());
}

TEST_F(ProfileTest, NoBoxesForEmojiStandInTheName) {
    const std::string emoji = "\U0001FFFD", rareLetter = "\u0378"; // hardly a font has these
    if (FindSystemFont(U'\U0001FFFD')) GTEST_SKIP() << "a font on this machine has a sign for everything";
    Press("txtName");
    Rename(emoji, "");
    EXPECT_TRUE(Node("goNamePopup")->ActiveInTree()) << "there is no name left";
    Rename(emoji + "Çağ " + emoji + "Ada" + rareLetter + emoji, "");
    EXPECT_EQ(Profile().Name(), "Çağ Ada" + rareLetter);
}

TEST_F(ProfileTest, ThePencilsOpenWhatTheyStandFor) {
    RunUntil([] { return UserInfoControl::I().InitOver(); });
    Tap(Node("txtName")->Child(0));
    EXPECT_TRUE(Node("goNamePopup")->ActiveInTree());
    Press("btnNameClose");
    Tap(Node("imgHeadport")->Child(0));
    EXPECT_TRUE(Node("goHeadportChoosePopup")->ActiveInTree());
}

TEST_F(ProfileTest, TheBackKeyClosesOneWindowAtATime) {
    Press("txtName");
    BackKey();
    EXPECT_FALSE(Node("goNamePopup")->ActiveInTree());
    EXPECT_TRUE(Node("btnClose")->ActiveInTree());
    BackKey();
    Run(0.5);
    EXPECT_FALSE(Screens().GetUI<UserInfoUI>());
}

TEST_F(ProfileTest, ThePlayerWearsAnotherPortrait) {
    RunUntil([] { return UserInfoControl::I().InitOver(); });
    Press("imgHeadport");
    EXPECT_FALSE(Node("btnHeadUse")->ActiveInTree());
    Tap(Node("trfHeadsContent")->Child(1));
    Press("btnHeadUse");
    EXPECT_EQ(Profile().Icon(), 2);
    EXPECT_EQ(ArenaControl::I().PlayerData()->p, 1) << "another face in the arena";

    // A frame that the player doesn't own yet.
    Press("imgHeadport");
    Press("tabBox");
    Tap(Node("trfHeadsContent")->Child(1));
    EXPECT_FALSE(Node("btnHeadUse")->ActiveInTree());
    EXPECT_EQ(Profile().IconBox(), 1);

    Press("btnHeadClose");
    Press("imgHeadport");
    EXPECT_TRUE(Node("tabHeadport")->FindBelow("whenOn")->ActiveInTree()) << "the tab of the portraits is empty";
}

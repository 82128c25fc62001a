#include "engine/base/Text.hpp"
#include "engine/ui/Text.hpp"
#include "framework/resources/AssetbundleModule.hpp"
#include "game/base/ProcessControl.hpp"
#include "game/base/dialogs/TipUI.hpp"
#include "game/home/HomeTest.hpp"
#include "game/home/account/LoginSelectBindUI.hpp"
#include "game/home/settings/GCTestItem.hpp"
#include "game/start/GMFunction.hpp"

using namespace engine;
using namespace Proj_vekt;
using namespace Proj_vekt::UI::MainMenu;

namespace {

struct DialogTest : HomeTest {
    static std::string TextOf(Ref<BaseUI> screen, const std::string& node) {
        Ref<SceneObject> found = screen->sceneObject->FindBelow(node);
        return found && found->ActiveInTree() ? Replace(found->GetInTree<Text>()->GetText(), "\u00A0", " ") : "-";
    }
};

// If a question closed before the player saw it, they would wait for it forever.
TEST_F(DialogTest, AnAnswerMayAskTheNextQuestion) {
    std::string answers;
    Action second([&] { answers += "second "; });
    Action first([&] {
        answers += "first ";
        Screens().Show<TipUI>()->SetText("Again", "Really?").SetButton(second, {}, "", "No");
    });
    Ref<TipUI> dialog = Screens().Show<TipUI>();
    dialog->SetText("Notice", "Sure?").SetButton({}, first, "Yes", "");
    Run(0.2);
    EXPECT_EQ(TextOf(dialog, "btn_sure") + TextOf(dialog, "btn_cancel"), "Yes-");
    Tap("btn_sure");
    Run(0.4); // not a double tap
    dialog = Screens().GetUI<TipUI>();
    ASSERT_TRUE(dialog);
    EXPECT_EQ(TextOf(dialog, "title") + TextOf(dialog, "btn_sure") + TextOf(dialog, "btn_cancel"), "Again-No");
    Tap("btn_cancel");
    Run(0.2);
    EXPECT_EQ(answers, "first second ");
    EXPECT_FALSE(Screens().GetUI<TipUI>());
}

TEST_F(DialogTest, TheBackKeyGivesTheAnswerThatChangesLess) {
    std::string answers;
    const Action yes([&] { answers += "yes "; }), no([&] { answers += "no "; });
    for (const Action& cancel : {no, Action()}) {
        Screens().Show<TipUI>()->SetText("Notice", "Surrender?").SetButton(cancel, yes, "Yes", "No");
        Run(0.3);
        BackKey();
        Run(0.3);
        EXPECT_FALSE(Screens().GetUI<TipUI>());
    }
    EXPECT_EQ(answers, "no yes ");
}

// A login may end while the player is reading something else.
TEST_F(DialogTest, AQuestionWaitsForTheEndOfTheOneBefore) {
    std::string answers;
    auto ask = [&](const std::string& text) {
        Screens()
            .Show<TipUI>()
            ->SetText("Notice", text)
            .SetButton({}, Action([&answers, text] {
                           answers += text;
                           if (text == "Surrender?") Screens().Close<TipUI>(); // as at the end of a duel
                       }),
                       "Yes", "");
    };
    auto asked = [] {
        Run(0.4); // not a double tap
        const Ref<TipUI> dialog = Screens().GetUI<TipUI>();
        return dialog ? TextOf(dialog, "textContent") : "";
    };
    for (bool isAnswered : {true, false}) {
        ask("Surrender?");
        Run(0.2);
        for (const char* text : {"Surrender?", "Log in?", "Log in?"}) ask(text);
        EXPECT_EQ(asked(), "Surrender?");
        if (isAnswered)
            Tap("btn_sure");
        else
            Screens().Close<TipUI>();
        EXPECT_EQ(asked(), "Log in?");
        Tap("btn_sure");
        EXPECT_EQ(asked(), "");
    }
    EXPECT_EQ(answers, "Surrender?Log in?Log in?");
}

TEST_F(DialogTest, CallersHaveButtonsOfTheirOwn) {
    int pressed = 0;
    Ref<TipUI> dialog = Screens().Show<TipUI>();
    dialog->SetText("Notice", "Which one?")
        .SetButton(
            {}, [] {}, "Yes", "");
    dialog->AddCustomButton("One", Action([&] { pressed += 1; }), {.cStyle = TipUI::ColorStyle::Red});
    dialog->AddCustomButton("Two", Callback<void(TipUI::ClickEvent&)>([&](TipUI::ClickEvent& clicked) {
                                clicked.Add([&] { pressed += 10; });
                            }),
                            {});
    Run(0.2);
    EXPECT_EQ(TextOf(dialog, "btn_sure"), "-");
    Ref<SceneObject> buttons = dialog->sceneObject->FindBelow("trfBtnContent");
    ASSERT_EQ(buttons->ChildCount(), 2u);
    Tap(buttons->Child(0));
    Tap(buttons->Child(1));
    EXPECT_EQ(pressed, 11);
    dialog->CloseSelf();
    Run(0.2);
    dialog = Screens().Show<TipUI>();
    dialog->SetButton(
        {}, [] {}, "Yes", "");
    Run(0.2);
    EXPECT_EQ(TextOf(dialog, "btn_sure"), "Yes");
}

TEST_F(DialogTest, ShowsBothSaves) {
    const struct {
        const char *cloud, *level, *date;
    } cases[] = {
        {"31;80;940;4102444800", "Level 31", "01/01/2100"}, // seconds that don't fit in 32 bits
        {"31;80;940;0", "Level 31", "01/01/1970"},
        {"31", "Level 31", ""},
        {"", "Level ", ""},
    };
    for (const auto& [cloud, level, date] : cases) {
        bool isCloud = false;
        Ref<LoginSelectBindUI> dialog = Screens().Show<LoginSelectBindUI>();
        dialog->SetData(cloud, {}, [&] { isCloud = true; });
        Run(0.2);
        EXPECT_EQ(TextOf(dialog, "txt_level1"), "Level 40");
        EXPECT_EQ(TextOf(dialog, "txt_level2"), level);
        EXPECT_EQ(TextOf(dialog, "txt_dataTime2"), date);
        Tap("btn_cloud");
        Run(0.2);
        EXPECT_FALSE(isCloud) << "by a slip";
        Tap("btn_sure");
        Run(0.2);
        EXPECT_TRUE(isCloud);
    }
}

TEST_F(DialogTest, TestersCommandsRefuseWhatTheyCannotRead) {
    auto run = [](std::string_view label, const std::string& input) {
        for (const GMFunction::Command& command : GMFunction::Commands())
            if (command.label == label) return command.run(input);
        FAIL() << label;
    };
    const std::pair<const char*, int> levels[] = {{"12", 12}, {"x", 12}, {"", 12}, {"-5", 0}};
    for (const auto& [input, level] : levels) {
        run("跳到对应关卡", input);
        EXPECT_EQ(Level().CurLevel(), level) << input;
    }
    const int group = ProcessControl::I().procedureConfig.id;
    for (const char* input : {"6", "-1", "A"}) {
        run("调整AB测试", input);
        EXPECT_EQ(ProcessControl::I().procedureConfig.id, group) << input;
    }
    run("一键胜利(游戏中使用)", "");
    EXPECT_EQ(Level().CurPlayState, State::StartUI);
}

}

TEST_F(DialogTest, APictureCellTellsWhoWasTapped) {
    Own<GCTestItem> cell = Make<GCTestItem>();
    GCTestItem* tapped = nullptr;
    cell->onClick = [&](GCTestItem& item) { tapped = &item; };
    GameFrameEntry::GetModule<AssetbundleModule>().SynLoadPrefab(
        "UI/MainMenu/items/GCTestItem", [&](Ref<SceneObject> node) { cell->InstantiateNoNewItem(node); });
    RunUntil([&] { return cell->sceneObject.Exists(); });
    cell->sceneObject->SetParent(Screens()._GetUINode("UIMessage"), KeepPose::Local);
    cell->sceneObject->SetActive(true);
    Run(0.1);
    Tap(Ref(&cell->Picture()->Node()));
    EXPECT_EQ(tapped, &*cell);
}

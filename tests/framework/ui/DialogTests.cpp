#include "engine/animation/Tween.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/time/Clock.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Text.hpp"
#include "framework/ui/ConfirmTips.hpp"
#include "framework/ui/LangModule.hpp"
#include "framework/ui/SceneObjectPool.hpp"
#include "framework/ui/TransitionAnima.hpp"
#include "support/LogRecorder.hpp"
#include "support/ScreenTest.hpp"
#include <gmock/gmock.h>

using namespace GameFramework;
using testing::ElementsAre;

namespace {

struct DialogTest : ScreenTest {
    std::vector<std::string> answers;
    Action Answer(const char* text) {
        return [this, text] { answers.push_back(text); };
    }

    // Writes the assets that are otherwise built into the program.
    void OpenBuiltIn(const Names& outlets = {"btnTrue:Button:Text", "btnFalse:Button:Text", "btnReconnect:Button:Text",
                                             "content:Text"}) {
        std::string file = folder + "/resources";
        WriteFile(file, PackBundle("resources",
                                   Assets{{"template", "UI/ConfirmUI", WriteTemplate(Tree("ConfirmUI", outlets))},
                                          {"template", "UI/LoadingUI", WriteTemplate(Tree("LoadingUI", {}))}}));
        OpenResources(file);
    }
    Ref<SceneObject> Shown(const char* name) {
        Ref<SceneObject> node = ui()._GetUINode("UIStory")->Find(name);
        return node && node->ActiveInTree() ? node : nullptr;
    }
    // The captions of the visible buttons.
    std::vector<std::string> Captions() {
        std::vector<std::string> captions;
        for (const Ref<Button>& button : Shown("ConfirmUI")->GetAllInTree<Button>())
            captions.push_back(button->Node().GetInTree<engine::Text>()->GetText());
        return captions;
    }
    void Press(const char* name) { Shown("ConfirmUI")->Find(name)->Get<Button>()->Click(); }
};

TEST_F(DialogTest, QuestionsAreAnswered) {
    OpenBuiltIn();
    OpenUI();
    LangModule::LangTypeStatic = ELangType::EN;
    ConfirmTips::ShowConfirm("Go on?", Answer("yes"), Answer("no"));
    EXPECT_EQ(Shown("ConfirmUI")->Find("content")->Get<engine::Text>()->GetText(), "Go on?");
    EXPECT_THAT(Captions(), ElementsAre("Yes", "No"));
    Press("btnTrue");
    EXPECT_FALSE(Shown("ConfirmUI"));

    ConfirmTips::ShowConfirm("Lost", GameFrameWorkLangKey::Login_Reconnect, Answer("again"));
    EXPECT_THAT(Captions(), ElementsAre("Reconnect"));
    Press("btnReconnect");
    ConfirmTips::ShowConfirm(
        "First?", [&] { ConfirmTips::ShowConfirm("Next?", Action(), Answer("next")); }, Action());
    Press("btnTrue");
    EXPECT_TRUE(Shown("ConfirmUI")) << "the answer asked the next question";
    Press("btnFalse");
    ConfirmTips::ShowConfirm("Closed", Answer("yes"), "Key.Yes", "Key.No", Answer("no"));
    EXPECT_THAT(Captions(), ElementsAre("Key.Yes", "Key.No"));
    ConfirmTips::CloseConfirm();
    EXPECT_FALSE(Shown("ConfirmUI"));
    EXPECT_THAT(answers, ElementsAre("yes", "again", "next"));
}

TEST_F(DialogTest, ADialogOutlivesMissingButtonsAndItsCanvas) {
    OpenBuiltIn({"btnFalse:Button:Text", "btnReconnect:Button", "content:Text"});
    OpenUI();
    LogRecorder log;
    ConfirmTips::ShowConfirm("?", Answer("yes"), Answer("no"));
    EXPECT_TRUE(log.Has("未完成订单界面的确认按钮未找到"));
    Press("btnFalse");
    EXPECT_THAT(answers, ElementsAre("no"));

    ConfirmTips::ShowLoadingUI();
    EXPECT_TRUE(Shown("LoadingUI"));
    DestroyNow(Shown("LoadingUI"));
    DestroyNow(ui()._GetUINode("UIStory")->Find("ConfirmUI"));
    ConfirmTips::CloseLoadingUI();
    ConfirmTips::ShowLoadingUI();
    ConfirmTips::ShowConfirm("?", Answer("yes"), Answer("no"));
    EXPECT_TRUE(Shown("LoadingUI") && Shown("ConfirmUI"));
    ConfirmTips::ShowLoadingUI();
    EXPECT_GT(Shown("ConfirmUI")->SiblingIndex(), Shown("LoadingUI")->SiblingIndex());
    ConfirmTips::CloseLoadingUI();
    EXPECT_FALSE(Shown("LoadingUI"));
}

TEST_F(DialogTest, TheCoverHidesTheGameWhileScenesChange) {
    std::vector<std::string> done;
    auto tell = [&](const char* what) { return [&done, what] { done.push_back(what); }; };
    Ref<TransitionAnima> cover = TransitionAnima::I();
    Ref<Image> image = cover->Node().GetInTree<Image>();
    EXPECT_TRUE(image->Enabled());
    engine::Time().SetScale(0);
    cover->Hide(tell("hidden"));
    cover->Hide(tell("hidden already"));
    EXPECT_THAT(done, ElementsAre("hidden already"));
    for (int i = 0; i < 6; ++i) RunFrame(0.1);
    EXPECT_EQ(image->GetColor(), (Color{0, 0, 0, 1}));

    // If the cover is needed again while it fades out, it stays.
    cover->Show(tell("shown"));
    RunFrame(0.1);
    cover->Hide(tell("hidden again"));
    for (int i = 0; i < 6; ++i) RunFrame(0.1);
    EXPECT_THAT(done, ElementsAre("hidden already", "hidden", "shown", "hidden again"));
    EXPECT_TRUE(image->Enabled());
    // The game is covered again at once, and the handler that is called then shows it.
    cover->Show();
    cover->Hide([&] { cover->Show(); });
    for (int i = 0; i < 6; ++i) RunFrame(0.1);
    EXPECT_TRUE(image->Enabled());
    for (int i = 0; i < 6; ++i) RunFrame(0.1);
    EXPECT_FALSE(image->Enabled());
}

TEST_F(DialogTest, BuiltInTemplatesAreUsedAgain) {
    OpenBuiltIn();
    Ref<SceneObject> first = SceneObjectPool::GetObj("LoadingUI", {1, 2, 3}, "UI/");
    EXPECT_EQ(first->transform.Position(), Vec3(1, 2, 3));
    SceneObjectPool::RecycleObj(first);
    EXPECT_FALSE(first->ActiveSelf());
    EXPECT_EQ(SceneObjectPool::GetObj("LoadingUI", {}, "UI/"), first);
    SceneObjectPool::RecycleObj(first);
    DestroyNow(first);
    EXPECT_TRUE(SceneObjectPool::GetObj("LoadingUI", {}, "UI/"));
    EXPECT_FALSE(SceneObjectPool::GetObj("Lost", {}));
}

}

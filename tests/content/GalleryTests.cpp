#include "engine/app/Frame.hpp"
#include "engine/app/InputScript.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Dropdown.hpp"
#include "engine/ui/InputField.hpp"
#include "engine/ui/RecyclingList.hpp"
#include "engine/ui/Slider.hpp"
#include "engine/ui/Toggle.hpp"
#include "framework/Components.hpp"
#include "support/ReferencePicture.hpp"
#include "tools/look/TemplatePicture.hpp"

using namespace engine;

// The templates of tests/gallery, from their sources to the screen.
struct GalleryTest : testing::Test {
    static Ref<SceneObject> Show(const std::string& page) {
        return ShowTemplate("build/content/streaming", "UI/Gallery/" + page, 1080, 1920);
    }
    GalleryTest() { GameFramework::RegisterFrameworkClasses(); }
    ~GalleryTest() override { TheScreen().Close(); }
};

TEST_F(GalleryTest, WidgetsDoWhatThePlayerWants) {
    Ref<SceneObject> page = Show("Widgets");
    int presses = 0;
    page->Find("press")->Get<Button>()->clicked.Add([&] { ++presses; });
    Ref<RecyclingList> ranks = page->Find("ranks")->Get<RecyclingList>();
    ranks->Init([](Ref<SceneObject> cell, int position) {
        cell->GetInTree<Text>()->SetText("Rank " + std::to_string(position));
    });
    ranks->ShowList(1000);
    RunFrame(0.02);

    // Another finger stays on a button all the time.
    TheInput().SendTouch(7, TouchPhase::Began, {540, 1800});
    InputScript player("player", R"(
tap press
drag 126 0 0.2 volume
tap sound
tap player
type Zoë
key Return
drag 0 700 0.2 ranks
wait 3
tap level
wait 0.1
tap choices/row
tap level
)");
    player.Start();
    for (int frame = 0; frame < 1000 && !player.Finished(); ++frame) RunFrame(0.02);
    ASSERT_TRUE(player.Finished()) << player.WaitsFor();
    RunFrame(0.02);

    EXPECT_EQ(presses, 1);
    EXPECT_NEAR(page->Find("volume")->Get<Slider>()->Value(), 0.75f, 0.01f);
    EXPECT_TRUE(page->Find("sound")->Get<Toggle>()->IsOn());
    EXPECT_EQ(page->Find("player")->Get<InputField>()->GetText(), "Zoë");
    EXPECT_EQ(page->Find("level")->Get<Dropdown>()->Value(), 0);
    EXPECT_GT(ranks->FirstVisible(), 6);
    EXPECT_LT(ranks->LastVisible() - ranks->FirstVisible(), 12);
    ExpectPicture("Widgets");
}

TEST_F(GalleryTest, EachLanguageHasItsLettersAndBreaksItsLines) {
    Show("Languages");
    ExpectPicture("Languages");
}

TEST_F(GalleryTest, ModelsAndParticlesStandBetweenThePicturesOfAScreen) {
    Show("World");
    ExpectPicture("World");
}

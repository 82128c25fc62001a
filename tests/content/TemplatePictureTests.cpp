#include "common/Components.hpp"
#include "engine/scene/World.hpp"
#include "framework/Components.hpp"
#include "support/ReferencePicture.hpp"
#include "tools/look/TemplatePicture.hpp"

// From end to end: sources, builder, bundles, templates, screen.
class TemplatePictureTest : public testing::TestWithParam<const char*> {};

TEST_P(TemplatePictureTest, LooksAsItWasDesigned) {
    GameFramework::RegisterFrameworkClasses();
    std::string path = GetParam();
    ShowTemplate("build/content/streaming", path, 1080, 1920);
    ExpectPicture(path.substr(path.rfind('/') + 1));
    engine::TheScreen().Close();
}
INSTANTIATE_TEST_SUITE_P(Templates, TemplatePictureTest, testing::Values("UI/MainMenu/TipUI", "UI/Gallery/Kit"));

TEST(TemplateVideoTest, AreThoseOfTheTemplatesGame) {
    GameFramework::RegisterFrameworkClasses();
    GameFramework::RegisterCommonClasses();
    ShowTemplate("build/content/streaming", "UI/MainMenu/FailRewardUI", 540, 960);
    EXPECT_TRUE(engine::TheWorld().Find("btn_adGet"));
    engine::TheScreen().Close();
}

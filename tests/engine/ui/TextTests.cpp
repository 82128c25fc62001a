#include "engine/base/Text.hpp"
#include "engine/render/Camera.hpp"
#include "engine/ui/Outline.hpp"
#include "engine/ui/Text.hpp"
#include "support/TestFonts.hpp"
#include "support/UIScene.hpp"
#include <gtest/gtest.h>

using namespace engine;

namespace {

// Records the mesh that the canvas gets.
class MeshSpy : public MeshModifier {
public:
    UIMesh mesh;
    int builds = 0;
    void ModifyMesh(UIMesh& built) override {
        mesh = built;
        ++builds;
    }
    BOOST_DESCRIBE_CLASS(MeshSpy, (MeshModifier), (), (), ())
};

struct TextTest : testing::Test {
    UIScene scene;
    Ref<SceneObject> node = UIScene::Box("Text", scene.root, {100, 100, 300, 80});
    Ref<Text> text = node->Add<Text>();
    TextTest() { text->SetFont(TestFonts::Get().latin); }
};

TEST_F(TextTest, GivesFourCornersForEachLetter) {
    Ref<MeshSpy> spy = node->Add<MeshSpy>();
    text->SetText("A b");
    RunFrame(0.02);
    const UIMesh& mesh = spy->mesh;
    ASSERT_EQ(mesh.Count(), 8u);
    EXPECT_TRUE(std::ranges::equal(mesh.Triangles().first(6), std::array{0u, 1u, 2u, 2u, 3u, 0u}));
    EXPECT_LT(mesh[0].position.x, mesh[1].position.x);
    EXPECT_EQ(mesh[0].position.y, mesh[1].position.y);
    EXPECT_GT(mesh[1].position.y, mesh[2].position.y);
    EXPECT_EQ(mesh[3].position.x, mesh[0].position.x);
    EXPECT_LT(mesh[1].position.x, mesh[4].position.x);
}

TEST_F(TextTest, BuildsNothingForAnEqualText) {
    Ref<MeshSpy> spy = node->Add<MeshSpy>();
    int changes = 0;
    text->textChanged.Add([&] {
        // Changes made here count, too.
        if (++changes == 1) text->SetText("1 200");
    });
    text->SetText("1200");
    EXPECT_EQ(changes, 2);
    RunFrame(0.02);
    int builds = spy->builds;
    text->SetText("1 200");
    text->SetSize(40);
    RunFrame(0.02);
    EXPECT_EQ(changes, 2);
    EXPECT_EQ(spy->builds, builds);
    text->SetText("1 300");
    RunFrame(0.02);
    EXPECT_EQ(spy->builds, builds + 1);
}

TEST_F(TextTest, OutlinesLieBehindAllLetters) {
    Ref<Outline> outline = node->Add<Outline>();
    outline->SetDrop(3);
    Ref<MeshSpy> spy = node->Add<MeshSpy>();
    text->SetText("AB");
    text->SetColor({1, 1, 1, 0.5f});
    RunFrame(0.02);
    ASSERT_EQ(spy->mesh.Count(), 24u);
    const UIVertex &drop = spy->mesh[0], &edge = spy->mesh[8], &letter = spy->mesh[16];
    EXPECT_EQ(drop.color, (Pixel{0, 0, 0, 128}));
    EXPECT_EQ(edge.color, drop.color);
    EXPECT_EQ(letter.color, (Pixel{255, 255, 255, 128}));
    EXPECT_NEAR(drop.position.y, edge.position.y - 3, 0.001f);
    EXPECT_NEAR(edge.position.x, letter.position.x - outline->Width(), 0.001f);

    outline->SetEnabled(false);
    RunFrame(0.02);
    EXPECT_EQ(spy->mesh.Count(), 8u);
}

TEST_F(TextTest, FollowsAChangeOfFonts) {
    Ref<Font> display = new Font("display", "", {.fallbacks = {"baloo"}});
    text->SetFont(display);
    text->SetText("Towers");
    Ref<MeshSpy> spy = node->Add<MeshSpy>();
    RunFrame(0.02);
    float width = text->Wanted(Axis::Horizontal).preferred;
    int builds = spy->builds;
    display->SetFallbackNames({"mitr"});
    RunFrame(0.02);
    EXPECT_EQ(spy->builds, builds + 1);
    EXPECT_NE(text->Wanted(Axis::Horizontal).preferred, width);

    // If the font is gone, the text is empty.
    Bury(*display);
    RunFrame(0.02);
    RunFrame(0.02);
    EXPECT_EQ(spy->mesh.Count(), 0u);
}

TEST_F(TextTest, LooksSharpWithItsEdge) {
    constexpr int Size = 128;
    TheScreen().Open(Surface::Offscreen, Size, Size);
    NewObject("eye")->Add<Camera>()->background = {0, 0, 1, 1};
    // So many letters that the atlas needs another page.
    std::string letters;
    for (char32_t letter = 0x4E00; letter < 0x4E00 + 100; ++letter) AppendCharacter(letters, letter);
    TestFonts::Get().chinese->Prepare(letters);

    node->transform.Rect().SetAnchoredPosition({0, 0});
    node->transform.Rect().SetSizeDelta(Vec2(Size));
    Ref<Outline> outline = node->Add<Outline>();
    outline->SetColor({1, 0, 0, 1});
    outline->SetWidth(8);
    text->SetSize(100);
    text->SetColor({1, 1, 1, 1});
    text->SetFont(TestFonts::Get().chinese);
    for (const char* shape : {"口", "I"}) {
        text->SetText(shape);
        RunFrame(0.02);
        RunFrame(0.02);
        std::vector<Pixel> pixels = TheScreen().ReadPixels();
        // From the left along the middle: background, outline and letter, each in one piece, with at most one blended
        // pixel in between.
        std::string seen;
        int soft = 0;
        for (int x = 0; x < Size / 2; ++x) {
            Pixel pixel = pixels[Size * (Size / 2) + x];
            char kind = pixel == Pixel{0, 0, 255, 255}       ? '.'
                        : pixel == Pixel{255, 0, 0, 255}     ? 'e'
                        : pixel == Pixel{255, 255, 255, 255} ? 'L'
                                                             : '?';
            soft += kind == '?';
            if (kind != '?' && (seen.empty() || seen.back() != kind)) seen += kind;
        }
        EXPECT_TRUE(seen.starts_with(".eL")) << shape << seen;
        EXPECT_LE(soft, 5) << shape;
    }
    TheScreen().Close();
}

}

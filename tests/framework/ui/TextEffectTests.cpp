#include "engine/render/Screen.hpp"
#include "engine/ui/Outline.hpp"
#include "engine/ui/Text.hpp"
#include "framework/ui/effects/EnlargeTriangles.hpp"
#include "framework/ui/effects/MyOutline.hpp"
#include "framework/ui/effects/OutlineScript.hpp"
#include "framework/ui/effects/TextVerticalGradientThreeColor.hpp"
#include "framework/ui/effects/TextVerticalGradientTwoColor.hpp"
#include "support/FrameworkTest.hpp"
#include "support/LogRecorder.hpp"
#include "support/UIScene.hpp"

using namespace GameFramework;

namespace {

struct TextEffectTest : FrameworkTest, UIScene {
    Ref<SceneObject> node = Picture("text", root, {0, 0, 100, 100});
    // A letter at this place, showing this part of its texture.
    static UIMesh Letter(Rect place, Pixel color = {255, 255, 255, 255}) {
        UIMesh mesh;
        mesh.AddQuad(place, color, {10, 20, place.width / 2, place.height / 2});
        return mesh;
    }
    static bool AllFinite(const UIMesh& mesh) {
        for (const UIVertex& v : mesh.Vertices())
            if (!std::isfinite(v.position.x + v.position.y + v.uv0.x + v.uv0.y + v.uv1.x + v.uv2.x)) return false;
        return true;
    }
};

constexpr Pixel White{255, 255, 255, 255}, Black{0, 0, 0, 255}, Gray{127, 127, 127, 255};

}

TEST_F(TextEffectTest, ThreeColoursCutEachLetterIntoBands) {
    auto gradient = node->Add<TextVerticalGradientThreeColor>();
    gradient->colorTop = {1, 1, 0, 1};
    gradient->colorCenterTop = {0.5f, 0, 0, 1};
    for (bool multiply : {false, true}) {
        gradient->MultiplyTextColor = multiply;
        UIMesh mesh = Letter({0, 100, 40, 200});
        gradient->ModifyMesh(mesh);
        ASSERT_EQ(mesh.Count(), 30u);
        EXPECT_EQ(mesh.Triangles().size(), 30u);
        const Pixel edge = multiply ? Pixel{254, 254, 0, 254} : Pixel{255, 255, 0, 255};
        // The left side, from top to bottom.
        const struct {
            float y, v;
            Pixel color;
        } rows[] = {{300, 120, edge},
                    {270, 105, {255, 255, 0, 255}},
                    {200, 70, {128, 0, 0, 255}},
                    {160, 50, {0, 0, 255, 255}},
                    {120, 30, {255, 0, 0, 255}}};
        for (std::size_t row = 0; row < 5; ++row) {
            const UIVertex& vertex = mesh[row * 6];
            EXPECT_EQ(vertex.position, Vec3(0, rows[row].y));
            EXPECT_EQ(vertex.uv0, Vec2(10, rows[row].v));
            EXPECT_EQ(vertex.color, rows[row].color) << row;
        }
        EXPECT_EQ(mesh[28].position, Vec3(0, 100));
        EXPECT_EQ(mesh[28].color, (multiply ? Pixel{0, 254, 0, 254} : Pixel{0, 255, 0, 255}));
    }

    UIMesh triangle;
    triangle.SetStream(std::vector<UIVertex>(3));
    gradient->ModifyMesh(triangle);
    EXPECT_EQ(triangle.Count(), 3u);
    gradient->SetEnabled(false);
    UIMesh mesh = Letter({0, 0, 10, 10});
    gradient->ModifyMesh(mesh);
    EXPECT_EQ(mesh.Count(), 4u);
}

TEST_F(TextEffectTest, TwoColoursSpanTheWholeText) {
    auto gradient = node->Add<TextVerticalGradientTwoColor>();
    struct Case {
        float center;
        Pixel bottom, middle, top;
    };
    for (const Case& each :
         {Case{0.5f, Black, Gray, White}, Case{0, Black, Black, Black}, Case{1, White, White, White}}) {
        gradient->center = each.center;
        UIMesh mesh = Letter({0, 100, 40, 50}, {9, 9, 9, 9});
        mesh.Add(Letter({0, 150, 40, 50}, {9, 9, 9, 9}));
        gradient->ModifyMesh(mesh);
        EXPECT_EQ(mesh[3].color, each.bottom) << each.center;
        EXPECT_EQ(mesh[0].color, each.middle) << each.center;
        EXPECT_EQ(mesh[4].color, each.top) << each.center;
    }
    UIMesh flat = Letter({0, 100, 40, 0}, {9, 9, 9, 9}), empty;
    gradient->ModifyMesh(flat);
    gradient->ModifyMesh(empty);
    EXPECT_EQ(flat[0].color, (Pixel{9, 9, 9, 9}));
}

TEST_F(TextEffectTest, TrianglesGrowAndKeepTheirPicture) {
    for (float width : {0.0f, 4.0f}) {
        std::vector<UIVertex> stream = Letter({0, 100, 40, 200}).Stream();
        EnlargeTriangles(stream, width);
        // Two layout units show one unit of the texture.
        EXPECT_EQ(stream[0].position, Vec3(-width, 300 + width));
        EXPECT_EQ(stream[0].uv0, Vec2(10 - width / 2, 120 + width / 2));
        EXPECT_EQ(stream[4].position, Vec3(-width, 100 - width));
        EXPECT_EQ(stream[4].uv0, Vec2(10 - width / 2, 20 - width / 2));
        for (const UIVertex& vertex : stream) {
            EXPECT_EQ(vertex.uv1, Vec2(10, 20));
            EXPECT_EQ(vertex.uv2, Vec2(30, 120));
        }
    }
    std::vector<UIVertex> point(3);
    EnlargeTriangles(point, 4);
    EXPECT_EQ(point[0].position, Vec3());
}

TEST_F(TextEffectTest, AnOutlineFitsTheScreenAndItsMaterial) {
    struct Case {
        int width, height;
        float outline;
    };
    for (const Case& each : {Case{1080, 1920, 4}, Case{540, 960, 2}, Case{2160, 1920, 4}}) {
        TheScreen().Open(Surface::None, each.width, each.height);
        Ref<SceneObject> text = Picture("text", root, {0, 0, 100, 100});
        text->Get<Image>()->SetMaterial(new Material("outline", "Unlit/OutlineShader"));
        text->Add<Outline>()->SetColor({1, 0, 0, 1});
        Ref<OutlineScript> outline = text->Add<OutlineScript>();
        RunFrame(0.02);
        EXPECT_EQ(outline->OutlineWidth, each.outline);
        EXPECT_EQ(text->Get<Image>()->GetMaterial()->GetFloat("_OutlineWidth"), each.outline);
        EXPECT_EQ(text->Get<Image>()->GetMaterial()->GetColor("_OutlineColor"), (Color{1, 0, 0, 1}));
        EXPECT_EQ(canvas->extraChannels, 3);
    }
    LogRecorder log;
    Ref<Image> image = node->Get<Image>();
    image->SetMaterial(new Material("gray", "Gray"));
    Ref<OutlineScript> outline = node->Add<OutlineScript>();
    outline->SetEnabled(true);
    RunFrame(0.02);
    EXPECT_TRUE(log.Has("Shader is Not Unlit/OutlineShader"));
    outline->SetEnabled(false);
    UIMesh mesh = Letter({0, 0, 10, 10});
    outline->ModifyMesh(mesh);
    EXPECT_EQ(mesh.Count(), 6u);
}

TEST_F(TextEffectTest, AShadowLiesBehindTheText) {
    Ref<MyOutline> outline = node->Add<MyOutline>();
    outline->SetBUseShadow(true);
    UIMesh mesh = Letter({0, 0, 10, 10});
    outline->ModifyMesh(mesh);
    EXPECT_EQ(mesh.Count(), 6u) << "a shadow without colour";

    outline->SetShadowGradient({{0, 0, 1, 1}, {0, 1, 0, 1}});
    outline->SetShadowOutlineOffset({3, -5});
    for (bool stand : {false, true}) {
        outline->SetBShadowAlphaStand(stand);
        mesh = Letter({0, 0, 10, 10}, {255, 255, 255, 128});
        outline->ModifyMesh(mesh);
        ASSERT_EQ(mesh.Count(), 12u);
        EXPECT_EQ(mesh[0].position, Vec3(3, 5));
        EXPECT_EQ(mesh[0].color, (Pixel{0, 0, 255, static_cast<std::uint8_t>(stand ? 255 : 128)}));
        EXPECT_EQ(mesh[0].uv3.x, -1);
        EXPECT_EQ(mesh[6].position, Vec3(0, 10));
        EXPECT_EQ(mesh[6].color, (Pixel{255, 255, 255, 128}));
        EXPECT_EQ(mesh[6].uv3.x, 0);
    }
    outline->SetBUseShadowGradient(true);
    outline->SetBUseTextGradient(true);
    outline->SetTextGradient({{1, 0, 0, 1}, {1, 1, 1, 1}, {0, 0, 0, 1}});
    mesh = Letter({0, 0, 10, 10});
    outline->ModifyMesh(mesh);
    EXPECT_EQ(mesh[0].color, (Pixel{0, 0, 255, 255}));
    EXPECT_EQ(mesh[2].color, (Pixel{0, 255, 0, 255}));
    EXPECT_EQ(mesh[6].color, (Pixel{255, 0, 0, 255}));
    EXPECT_EQ(mesh[8].color, Black);
    mesh = Letter({0, 0, 10, 0});
    outline->ModifyMesh(mesh);
    EXPECT_TRUE(AllFinite(mesh));
    outline->SetEnabled(false);
    mesh = Letter({0, 0, 10, 10});
    outline->ModifyMesh(mesh);
    EXPECT_EQ(mesh.Count(), 4u);
}

TEST_F(TextEffectTest, TextsBendToAnArch) {
    Ref<MyOutline> outline = node->Add<MyOutline>();
    outline->UseCurve = true;
    UIMesh mesh = Letter({-5, 0, 10, 20});
    mesh.Add(Letter({157.0796f - 5, 0, 10, 20}));
    outline->ModifyMesh(mesh);
    EXPECT_NEAR(Distance(mesh[0].position, {-5, 20}), 0, 1e-3f);
    // A quarter of the circle further on, the letter lies on its side: what was left is now at the top.
    EXPECT_NEAR(Distance(mesh[6].position, {110, -85}), 0, 1e-3f);
    EXPECT_NEAR(Distance(mesh[10].position, {90, -85}), 0, 1e-3f);
    outline->radius = 0;
    mesh = Letter({-5, 0, 10, 20});
    outline->ModifyMesh(mesh);
    EXPECT_TRUE(AllFinite(mesh));
}

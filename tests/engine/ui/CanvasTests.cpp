#include "engine/ui/CanvasContent.hpp"
#include "engine/ui/CanvasGroup.hpp"
#include "engine/ui/MeshModifier.hpp"
#include "engine/ui/RectMask.hpp"
#include "engine/ui/RectQueries.hpp"
#include "support/UIScene.hpp"
#include <gtest/gtest.h>

using namespace engine;

namespace {

class CountsFills : public Graphic {
public:
    int fills = 0;

protected:
    void FillMesh(UIMesh& mesh) override {
        ++fills;
        Graphic::FillMesh(mesh);
    }

private:
    BOOST_DESCRIBE_CLASS(CountsFills, (Graphic), (), (), ())
};

struct CanvasTest : testing::Test, UIScene {
    std::span<const Batch> Batches(Ref<Canvas> of = nullptr) {
        RunFrame(0.02);
        return (of ? of : canvas)->Content().Batches();
    }
    Ref<Sprite> MakeSprite(int width, int height, SpriteBorder border = {}) {
        Ref<Texture> texture = new Texture("texture", width, height);
        return new Sprite("sprite", texture, {0, 0, float(width), float(height)}, Vec2(0.5f), border);
    }
};

std::vector<Vec2> Positions(const UIMesh& mesh) {
    std::vector<Vec2> positions;
    for (const UIVertex& vertex : mesh.Vertices()) positions.push_back(vertex.position.XY());
    return positions;
}

}

TEST_F(CanvasTest, FollowsTheScreen) {
    struct Case {
        Vec2 screen;
        float match;
        Vec2 size;
    };
    Ref<CanvasScaler> scaler = root->Add<CanvasScaler>();
    Ref<SceneObject> corner = Box("corner", root, {0, 0, 10, 10});
    for (const Case& each : std::vector<Case>{{{1080, 1920}, 0, {1080, 1920}},
                                              {{1080, 2400}, 0, {1080, 2400}},
                                              {{540, 1200}, 0, {1080, 2400}},
                                              {{1536, 2048}, 1, {1440, 1920}},
                                              {{2160, 960}, 0.5f, {2160, 960}}}) {
        TheScreen().Open(Surface::None, int(each.screen.x), int(each.screen.y));
        scaler->SetMatch(each.match);
        EXPECT_LT(Distance(canvas->Size(), each.size), 0.01f) << each.screen.x << " x " << each.screen.y;
        EXPECT_LT(Distance(corner->transform.Position(), Vec3()), 0.01f);
    }
}

TEST_F(CanvasTest, StandsBeforeItsCameraAlsoWhenThatHangsOnIt) {
    for (bool below : {false, true}) {
        Ref<SceneObject> screen = NewObject("screen"), eye = NewObject("eye", below ? screen : nullptr);
        eye->transform.SetPosition({3, 4, 5});
        Ref<Camera> camera = eye->Add<Camera>();
        camera->orthographic = true;
        camera->orthographicSize = 6;
        Ref<Canvas> framed = screen->Add<Canvas>();
        framed->space = CanvasSpace::Camera;
        framed->camera = camera;
        Ref<SceneObject> node = Box("node", screen, {200, 300, 100, 100});
        for (int i = 0; i < 3; ++i) RunFrame(0.02);
        std::uint32_t version = node->transform.Version();
        RunFrame(0.02);
        EXPECT_EQ(node->transform.Version(), version) << "nothing moves by itself";
        EXPECT_LT(Distance(camera->WorldToScreen(node->transform.Position()).XY(), {200, 300}), 0.01f);
        EXPECT_TRUE(ContainsScreenPoint(*node, {299, 399}, camera));
        EXPECT_FALSE(ContainsScreenPoint(*node, {301, 399}, camera));
        DestroyNow(screen);
    }
}

TEST_F(CanvasTest, FillsOnlyWhatHasChanged) {
    Ref<CountsFills> one = Box("one", root, {0, 0, 10, 10})->Add<CountsFills>();
    Ref<CountsFills> two = Box("two", root, {0, 50, 10, 10})->Add<CountsFills>();
    RunFrame(0.02);
    EXPECT_EQ(one->fills, 1);
    one->SetColor(one->GetColor());
    two->Node().transform.SetLocalScale(Vec3(2));
    RunFrame(0.02);
    EXPECT_EQ(one->fills + two->fills, 2);

    // A handler that changes the graphic again doesn't cause an endless loop.
    one->verticesMarked.Add([&] { one->SetColor({0, 1, 0, 1}); });
    one->SetColor({1, 0, 0, 1});
    EXPECT_EQ(one->GetColor(), (Color{0, 1, 0, 1}));
    RunFrame(0.02);
    EXPECT_EQ(one->fills, 2);

    // Hidden by its scale, it isn't rebuilt until it is shown.
    two->Node().transform.SetLocalScale(Vec3(0));
    two->SetColor({0, 0, 0, 1});
    RunFrame(0.02);
    EXPECT_EQ(two->fills, 1);
    two->Node().transform.SetLocalScale(Vec3(1));
    RunFrame(0.02);
    EXPECT_EQ(two->fills, 2);
}

TEST_F(CanvasTest, DrawsWhatLooksAlikeTogetherAndKeepsWhatCoversWhat) {
    Ref<Sprite> skin = MakeSprite(8, 8), icon = MakeSprite(8, 8);
    auto add = [&](Ref<Sprite> sprite, Rect place) {
        auto node = Picture("node", root, place);
        node->Get<Image>()->SetSprite(sprite);
        return node;
    };
    for (float y : {0.0f, 100.0f, 200.0f}) {
        add(skin, {0, y, 100, 90});
        add(icon, {10, y + 10, 50, 50});
    }
    ASSERT_EQ(Batches().size(), 2u);
    EXPECT_EQ(Batches()[0].texture, skin->texture);
    EXPECT_EQ(Batches()[0].indexCount, 18u);

    Ref<SceneObject> lid = add(skin, {20, 20, 10, 10});
    EXPECT_EQ(Batches().size(), 3u) << "it covers an icon";
    lid->transform.Rect().SetAnchoredPosition({500, 500});
    EXPECT_EQ(Batches().size(), 2u);
    Destroy(skin->texture);
    RunFrame(0.02);
    RunFrame(0.02);
}

TEST_F(CanvasTest, DrawsWhatThePlayerSees) {
    Ref<Sprite> sprite = MakeSprite(8, 8);
    Ref<SceneObject> page = Box("page", root, {1080, 0, 1080, 1920}), card = Picture("card", page, {0, 0, 100, 100});
    card->Get<Image>()->SetSprite(sprite);
    EXPECT_TRUE(Batches().empty()) << "beside the screen";
    page->transform.Rect().SetAnchoredPosition({1000, 0});
    EXPECT_EQ(Batches().size(), 1u) << "slides in";
    page->transform.Rect().SetAnchoredPosition({1100, 0});
    EXPECT_TRUE(Batches().empty());
    card->transform.SetLocalScale({-1, 1, 1});
    EXPECT_EQ(Batches().size(), 1u) << "turns over its edge";
    card->transform.SetLocalScale(Vec3(1));
    EXPECT_TRUE(Batches().empty());
    TheScreen().Open(Surface::None, 1300, 1920);
    EXPECT_EQ(Batches().size(), 1u) << "a wider window";
    TheScreen().Open(Surface::None, 1080, 1920);
    EXPECT_TRUE(Batches().empty());

    // Seen almost from the side, a wide card is narrow.
    Ref<Canvas> turning = Box("turning", root, {540, 0, 0, 0})->Add<Canvas>();
    turning->SetOverrideSorting(true);
    Picture("end", &turning->Node(), {800, 0, 100, 100});
    EXPECT_TRUE(Batches(turning).empty());
    turning->Node().transform.SetLocalEuler({0, 60, 0});
    EXPECT_EQ(Batches(turning).size(), 1u);

    // With a perspective camera, nothing can be left out, and masks never are: their marks are needed.
    root->transform.SetPosition({});
    canvas->space = CanvasSpace::Camera;
    canvas->camera = NewObject("eye")->Add<Camera>();
    EXPECT_EQ(Batches().size(), 1u);
    canvas->camera->orthographic = true;
    EXPECT_TRUE(Batches().empty());
    card->Add<Mask>();
    EXPECT_EQ(Batches().size(), 2u);
}

TEST_F(CanvasTest, GroupsFadeAndClipsCut) {
    Ref<SceneObject> view = Box("view", root, {0, 0, 100, 100});
    view->Add<RectMask>();
    Picture("inside", view, {10, 10, 20, 20});
    Picture("across", view, {90, 0, 20, 20});
    Picture("outside", view, {200, 0, 20, 20});
    Ref<SceneObject> inner = Box("inner", view, {50, 50, 500, 20});
    inner->Add<RectMask>();
    Picture("deep", inner, {0, 0, 200, 200});
    auto batches = Batches();
    ASSERT_EQ(batches.size(), 3u) << "what lies outside is not drawn";
    EXPECT_EQ(batches[0].clip, std::nullopt);
    auto is = [](const std::optional<Rect>& clip, Vec2 from, Vec2 size) {
        // In canvas coordinates, whose origin is in the middle.
        return clip && Distance(clip->Min(), from - Vec2(540, 960)) < 0.01f && Distance(clip->Size(), size) < 0.01f;
    };
    EXPECT_TRUE(is(batches[1].clip, {0, 0}, {100, 100}));
    EXPECT_TRUE(is(batches[2].clip, {50, 50}, {50, 20}));

    view->Add<CanvasGroup>()->SetAlpha(0.5f);
    inner->Add<CanvasGroup>()->SetAlpha(0.5f);
    auto alphaOf = [&](const Batch& batch) {
        return batch.geometry->vertices[batch.geometry->indices[batch.firstIndex]].color.a;
    };
    EXPECT_EQ(alphaOf(Batches()[0]), 128);
    EXPECT_EQ(alphaOf(Batches()[2]), 64);
    Ref<Canvas> own = inner->Add<Canvas>();
    own->SetOverrideSorting(true);
    EXPECT_EQ(alphaOf(Batches(own)[0]), 64) << "through a canvas of its own";
    view->Get<CanvasGroup>()->SetAlpha(0);
    EXPECT_TRUE(Batches().empty());
    EXPECT_TRUE(Batches(own).empty());
}

TEST_F(CanvasTest, MasksCutWithABitForEachLevel) {
    Ref<SceneObject> outer = Picture("outer", root, {0, 0, 100, 100}),
                     inner = Picture("inner", outer, {10, 10, 50, 50}),
                     content = Picture("content", inner, {0, 0, 50, 50}), free = Picture("free", content, {0, 0, 5, 5});
    outer->Add<Mask>()->showGraphic = false;
    inner->Add<Mask>();
    free->Get<Image>()->SetMaskable(false);
    auto batches = Batches();
    ASSERT_EQ(batches.size(), 6u);
    auto stencil = [&](int i) { return batches[std::size_t(i)].material->stencil; };
    EXPECT_EQ(stencil(0), (Stencil{1, StencilOperation::Replace, Comparison::Always, 0, 1}));
    EXPECT_FALSE(batches[0].material->writesColor);
    EXPECT_EQ(stencil(1), (Stencil{3, StencilOperation::Replace, Comparison::Equal, 1, 2}));
    EXPECT_TRUE(batches[1].material->writesColor);
    EXPECT_EQ(stencil(2), (Stencil{3, StencilOperation::Keep, Comparison::Equal, 3, 0}));
    EXPECT_EQ(batches[3].material, nullptr);
    // The marks are removed again, the inner ones first.
    EXPECT_EQ(stencil(4), (Stencil{1, StencilOperation::Replace, Comparison::Equal, 1, 2}));
    EXPECT_EQ(stencil(5), (Stencil{0, StencilOperation::Replace, Comparison::Always, 0, 1}));

    // A canvas with its own sorting starts afresh.
    Ref<Canvas> own = inner->Add<Canvas>();
    own->SetOverrideSorting(true);
    batches = Batches(own);
    ASSERT_EQ(batches.size(), 4u);
    EXPECT_EQ(stencil(1), (Stencil{1, StencilOperation::Keep, Comparison::Equal, 1, 0}));
    outer->Get<Mask>()->SetEnabled(false);
    inner->Get<Mask>()->SetEnabled(false);
    EXPECT_EQ(Batches(own)[0].material, nullptr);
}

TEST_F(CanvasTest, VariantsForMasksFollowTheirBase) {
    Ref<SceneObject> mask = Picture("mask", root, {0, 0, 100, 100}), content = Picture("content", mask, {0, 0, 50, 50});
    mask->Add<Mask>();
    Ref<Material> light = new Material("light", "Light");
    content->Get<Image>()->SetMaterial(light);
    Ref<Material> variant = Batches()[1].material;
    EXPECT_NE(variant, light);
    light->SetFloat("_Bright", 2);
    RunFrame(0.02);
    EXPECT_EQ(variant->GetFloat("_Bright"), 2);
    content->Get<Image>()->SetMaterial(nullptr);
    RunFrame(0.02);
    EXPECT_FALSE(variant) << "given back by its last user";
    Destroy(light);
}

TEST_F(CanvasTest, PicturesKeepTheirBordersAndFill) {
    Ref<SceneObject> node = Picture("node", root, {0, 0, 100, 50});
    Ref<Image> image = node->Get<Image>();
    struct Case {
        const char* what;
        Vec2 size;
        float amount;
        Edge from;
        std::vector<float> x, u, y;
    };
    image->SetSprite(MakeSprite(40, 20, {.left = 10, .right = 20}));
    for (const Case& each : std::vector<Case>{
             {"stretched", {100, 50}, 1, Edge::Left, {0, 10, 80, 100}, {0, 0.25f, 0.5f, 1}, {50, 0}},
             {"too small", {15, 50}, 1, Edge::Left, {0, 5, 5, 15}, {0, 0.25f, 0.5f, 1}, {50, 0}},
             {"half", {100, 50}, 0.45f, Edge::Left, {0, 10, 45, 45}, {0, 0.25f, 0.375f, 0.375f}, {50, 0}},
             {"from above", {100, 50}, 0.2f, Edge::Top, {0, 10, 80, 100}, {0, 0.25f, 0.5f, 1}, {50, 40}},
         }) {
        SCOPED_TRACE(each.what);
        node->transform.Rect().SetSizeDelta(each.size);
        image->SetFillAmount(each.amount);
        image->SetFillFrom(each.from);
        RunFrame(0.02);
        auto geometry = canvas->Content().Batches()[0].geometry;
        std::vector<float> x, u, y;
        for (const Vertex& vertex : geometry->vertices) {
            if (x.size() < 4) x.push_back(vertex.position.x + 540), u.push_back(vertex.uv0.x);
            if (y.empty() || y.back() != vertex.position.y + 960) y.push_back(vertex.position.y + 960);
        }
        for (std::size_t i = 0; i < 4; ++i) {
            EXPECT_NEAR(x[i], each.x[i], 0.01f);
            EXPECT_NEAR(u[i], each.u[i], 0.001f);
        }
        EXPECT_NEAR(y.front(), each.y.front(), 0.01f);
        EXPECT_NEAR(y.back(), each.y.back(), 0.01f);
    }
}

TEST_F(CanvasTest, ATransparentPartOfAPictureLetsTapsThrough) {
    Ref<Sprite> sprite = MakeSprite(2, 1);
    sprite->texture->SetPixels({{0, 0, 0, 255}, {0, 0, 0, 50}});
    Ref<SceneObject> node = Picture("node", root, {0, 0, 100, 100});
    node->Get<Image>()->SetSprite(sprite);
    node->Get<Image>()->SetTapAlpha(0.3f);
    EXPECT_EQ(RaycastAll({25, 50}).size(), 1u);
    EXPECT_EQ(RaycastAll({75, 50}).size(), 0u);
}

TEST(UIMesh, TurnsIntoAStreamAndBack) {
    UIMesh mesh;
    mesh.AddQuad({0, 0, 10, 20}, {1, 2, 3, 4}, {0, 0, 1, 1});
    EXPECT_EQ(Positions(mesh), (std::vector<Vec2>{{0, 20}, {10, 20}, {10, 0}, {0, 0}}));
    auto stream = mesh.Stream();
    ASSERT_EQ(stream.size(), 6u);
    EXPECT_EQ(stream[2].position, stream[3].position);
    EXPECT_EQ(stream[5].uv0, Vec2(0, 1));
    mesh.SetStream(stream);
    EXPECT_EQ(mesh.Count(), 6u);
    EXPECT_EQ(mesh.Triangles()[5], 5u);
}

TEST_F(CanvasTest, BoundsCoverAllRectanglesBelow) {
    Ref<SceneObject> one = Box("one", root, {100, 100, 50, 50}), space = Box("space", root, {10, 10, 1, 1});
    Box("two", one, {30, -20, 50, 20});
    Box("off", one, {0, 0, 900, 900})->SetActive(false);
    Bounds bounds = BoundsIn(*space, *one);
    EXPECT_EQ(bounds.min, Vec3(90, 70));
    EXPECT_EQ(bounds.max, Vec3(170, 140));
}

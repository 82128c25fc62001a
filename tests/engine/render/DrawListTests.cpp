#include "engine/render/Camera.hpp"
#include "engine/render/ModelRenderer.hpp"
#include "engine/render/SpriteRenderer.hpp"
#include <gtest/gtest.h>

using namespace engine;

namespace {

// Draws one triangle with a picture, as a canvas would.
struct Board : Drawable {
    Geometry geometry;
    bool inScene = false;
    void Draw(DrawList& list) override {
        geometry.indices = {0, 0, 0};
        list.Add({.geometry = &geometry, .indexCount = 3, .inScene = inScene}, Node().transform.WorldMatrix());
    }
    BOOST_DESCRIBE_CLASS(Board, (Drawable), (), (), ())
};

struct DrawListTests : testing::Test {
    Ref<Camera> camera = NewObject("Camera")->Add<Camera>();
    DrawList list;
    Ref<Texture> red = new Texture("red", 1, 1), blue = new Texture("blue", 1, 1);
    Ref<Mesh> castle = Triangle(), soldier = Triangle();

    static Ref<Mesh> Triangle() {
        return new Mesh("mesh", {.vertices = std::vector<MeshData::Vertex>(3), .indices = {0, 1, 2}});
    }
    Ref<SpriteRenderer> Picture(Ref<Texture> texture, float z = 1) {
        auto picture = NewObject("Picture")->Add<SpriteRenderer>();
        picture->sprite = new Sprite("sprite", texture, {0, 0, 1, 1});
        picture->Node().transform.SetPosition({0, 0, z});
        return picture;
    }
    Ref<ModelRenderer> Model(Ref<Mesh> mesh) {
        auto model = NewObject("Model")->Add<ModelRenderer>();
        model->mesh = mesh;
        return model;
    }
    std::span<const DrawCall> Draw(std::initializer_list<Ref<Drawable>> drawables) {
        list.Start(camera.Get());
        for (const Ref<Drawable>& drawable : drawables) list.Take(*drawable);
        list.Finish();
        return list.Calls();
    }
};

TEST_F(DrawListTests, SortsByLayerThenOrderThenDistance) {
    auto far = Picture(red, 9), near = Picture(blue, 2), first = Picture(blue, 1), last = Picture(red, 20);
    auto model = Model(castle);
    first->sortingOrder = -1;
    last->sortingLayer = SortingLayer::UITip;
    last->sortingOrder = -5;

    auto calls = Draw({last, near, far, model, first});
    ASSERT_EQ(calls.size(), 5u);
    EXPECT_EQ(calls[0].texture, blue.Get());
    EXPECT_EQ(calls[1].mesh, castle.Get()); // solid models come before blended things
    EXPECT_EQ(calls[2].texture, red.Get());
    EXPECT_EQ(calls[3].texture, blue.Get());
    EXPECT_EQ(calls[4].texture, red.Get());
}

TEST_F(DrawListTests, DrawsEqualThingsInOneCall) {
    auto run = [&](int camp) {
        auto model = Model(soldier);
        model->material = new Material("camp", "Model");
        model->material->SetFloat("_Camp", static_cast<float>(camp));
        return model;
    };
    auto calls = Draw({run(1), Model(castle), run(2), run(3), Picture(red, 3), Picture(red, 3), Picture(red, 2)});
    ASSERT_EQ(calls.size(), 3u);
    EXPECT_EQ(calls[0].count, 3u);
    EXPECT_EQ((*calls[0].instances)[1].look.camp, 2);
    EXPECT_EQ(calls[2].count, 18u);
    // The picture further back comes first.
    EXPECT_EQ(list.Vertices()[list.Indices()[calls[2].first]].position.z, 3);
}

TEST_F(DrawListTests, CanvasesCoverTheModelsBeforeThem) {
    auto board = NewObject("Board")->Add<Board>();
    auto behind = Model(castle), front = Model(soldier);
    front->sortingOrder = 1;
    auto calls = Draw({behind, board, front});
    ASSERT_EQ(calls.size(), 3u);
    EXPECT_TRUE(calls[2].clearsDepth);

    board->inScene = true;
    calls = Draw({behind, board, front});
    EXPECT_FALSE(calls[2].clearsDepth);
}

TEST_F(DrawListTests, LeavesOutWhatIsScaledAway) {
    auto model = Model(castle);
    model->Node().transform.SetLocalScale(Vec3(0));
    EXPECT_TRUE(Draw({model}).empty());
}

}

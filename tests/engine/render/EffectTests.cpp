#include "engine/app/Frame.hpp"
#include "engine/render/Camera.hpp"
#include "engine/render/GroundShadow.hpp"
#include "engine/render/LineRenderer.hpp"
#include "engine/render/ModelRenderer.hpp"
#include "engine/render/ParticleSystem.hpp"
#include "engine/time/Clock.hpp"
#include <gtest/gtest.h>

using namespace engine;

namespace {

struct EffectTests : testing::Test {
    Ref<Camera> camera = NewObject("Camera")->Add<Camera>();
    DrawList list;

    std::span<const Vertex> Draw(Drawable& drawable) {
        list.Start(camera.Get());
        list.Take(drawable);
        list.Finish();
        return list.Vertices();
    }
};

TEST_F(EffectTests, ParticlesStartWhenSwitchedOnAndEnd) {
    auto node = NewObject("Effect");
    node->SetActive(false);
    auto particles = node->Add<ParticleSystem>();
    particles->burst = 5;
    particles->rate = 0;
    particles->loop = false;
    particles->seconds = 0.1f;
    particles->life = {0.3f, 0.3f};
    particles->velocity = {2, 2};
    particles->spread = 0;
    RunFrame(0.1);
    EXPECT_FALSE(particles->Playing());

    node->SetActive(true);
    EXPECT_EQ(Draw(*particles).size(), 20u);
    particles->SetSpeed(2);
    RunFrame(0.1);
    EXPECT_NEAR(Draw(*particles)[0].position.y, 0.4f, 0.06f);
    RunFrame(0.1);
    EXPECT_FALSE(particles->Playing());

    // Game time stands still, but a screen's effect goes on.
    particles->unscaled = true;
    particles->SetSpeed(1);
    particles->Play();
    Time().SetScale(0);
    RunFrame(0.2);
    EXPECT_TRUE(particles->Playing());
    RunFrame(0.2);
    EXPECT_FALSE(particles->Playing());
}

TEST_F(EffectTests, ArrowsKeepTheirDistanceAndRunAlongTheLine) {
    auto line = NewObject("Line")->Add<LineRenderer>();
    line->points = {{0, 0, 0}, {0, 0, 1}};
    line->material = new Material("arrows", "Arrows");
    line->material->SetTextureScale("_Tex", {10, 1});
    line->material->SetFloat("_Vspeed", 2);
    // The tip of the third arrow; each has six corners.
    auto tip = [&] { return Draw(*line)[2 * 6 + 4].position.z; };
    float before = tip();
    EXPECT_NEAR(Draw(*line)[3 * 6 + 4].position.z - before, 0.1f, 0.0001f);
    RunFrame(0.1);
    EXPECT_NEAR(tip() - before, 0.02f, 0.0001f);
}

TEST_F(EffectTests, ShadowsFollowTheOutlineOfTheShownModels) {
    auto tower = NewObject("Tower");
    auto shadow = tower->Add<GroundShadow>();
    Ref<SceneObject> grades[2];
    for (float height : {0.0f, 1.0f}) {
        auto grade = grades[height > 0] = NewObject("Grade", tower);
        MeshData data;
        for (Vec2 corner : {Vec2(-1, -1), Vec2(1, -1), Vec2(1, 1), Vec2(-1, 1)})
            data.vertices.push_back({.position = {corner.x, height, corner.y}});
        data.vertices.push_back({.position = {0, 9, 0}, .castsShadow = false});
        grade->Add<ModelRenderer>()->mesh = new Mesh("grade", std::move(data));
    }
    auto right = [&] {
        float right = 0;
        for (const Vertex& vertex : Draw(*shadow)) right = std::max(right, vertex.position.x);
        return right;
    };
    EXPECT_NEAR(right(), 1.41f, 0.03f);
    grades[1]->SetActive(false);
    EXPECT_NEAR(right(), 1, 0.03f);
    tower->transform.SetPosition({5, 0, 0});
    EXPECT_NEAR(right(), 6, 0.03f);
    shadow->strength = 0.5f;
    EXPECT_EQ(Draw(*shadow)[0].color.a, 128);
}

TEST_F(EffectTests, ClipsOfAModelRunByTheGamesClock) {
    MeshData data;
    data.parts = {"body"};
    data.clips = {{.name = "idle", .seconds = 1, .loop = true, .poses = std::vector<MeshData::Pose>(10)},
                  {.name = "dead", .seconds = 0.5f, .poses = std::vector<MeshData::Pose>(5)}};
    auto model = NewObject("Soldier")->Add<ModelRenderer>();
    model->mesh = new Mesh("soldier", data);
    auto step = [&] {
        Draw(*model);
        return (*list.Calls()[0].instances)[0].step;
    };
    EXPECT_EQ(step(), -1);
    EXPECT_TRUE(model->Play("idle", 0.95f));
    EXPECT_EQ(step(), 9);
    RunFrame(0.1);
    EXPECT_EQ(step(), 0);

    EXPECT_FALSE(model->Play("dance"));
    model->Play("dead");
    model->SetSpeed(2);
    RunFrame(0.12);
    EXPECT_EQ(step(), 12);
    EXPECT_FALSE(model->Finished());
    RunFrame(0.3);
    EXPECT_TRUE(model->Finished());
    EXPECT_EQ(step(), 14);

    data.clips[0].poses.clear();
    EXPECT_THROW(Mesh("damaged", data), Error);
}

}

#include "engine/render/Camera.hpp"
#include "engine/render/Screen.hpp"
#include <gtest/gtest.h>

using namespace engine;

namespace {

struct CameraTests : testing::TestWithParam<bool> {
    Ref<Camera> camera = NewObject("Camera")->Add<Camera>();

    CameraTests() {
        TheScreen().Open(Surface::None, 1080, 1920);
        camera->orthographic = GetParam();
        camera->orthographicSize = 2.1f;
        camera->fieldOfView = 60;
        camera->Node().transform.SetPosition({0, 10.79f, -8.20f});
        camera->Node().transform.SetEuler({46, 0, 0});
    }
};

TEST_P(CameraTests, FindsScreenPointsAndTheWayBack) {
    Vec3 ahead = camera->Node().transform.Position() + camera->Node().transform.Forward() * 15;
    Vec3 middle = camera->WorldToScreen(ahead);
    EXPECT_NEAR(middle.x, 540, 0.01f);
    EXPECT_NEAR(middle.y, 960, 0.01f);
    EXPECT_NEAR(middle.z, 15, 0.001f);
    EXPECT_LT(camera->WorldToScreen(camera->Node().transform.Position() * 2 - ahead).z, 0);

    Vec3 tower{0.74f, 0.3f, 2.1f};
    Vec3 seen = camera->WorldToScreen(tower);
    EXPECT_LT(Distance(camera->ScreenToWorld(seen), tower), 0.0001f);

    Ray ray = camera->ScreenRay(seen.XY());
    EXPECT_LT(Cross(tower - ray.origin, ray.direction).Length(), 0.0001f);

    // The device must draw things where the game looks for them.
    glm::vec4 drawn = camera->ProjectionMatrix() * camera->ViewMatrix() * glm::vec4(glm::vec3(tower), 1);
    EXPECT_NEAR((drawn.x / drawn.w + 1) * 540, seen.x, 0.01f);
    EXPECT_NEAR((drawn.y / drawn.w + 1) * 960, seen.y, 0.01f);
}

TEST_P(CameraTests, FollowsTheLiveScreenOrItsTarget) {
    Vec3 place{0.5f, 0, 2};
    float distance = camera->WorldToScreen(place).y - 960;
    TheScreen().Open(Surface::None, 540, 960);
    EXPECT_NEAR(camera->WorldToScreen(place).y - 480, distance / 2, 0.01f);
    camera->target = RenderTexture::Take(512, 512);
    EXPECT_NEAR(camera->WorldToScreen(place).y - 256, distance * 512 / 1920, 0.01f);
}

INSTANTIATE_TEST_SUITE_P(Kinds, CameraTests, testing::Bool(),
                         [](const auto& kind) { return kind.param ? "Orthographic" : "Perspective"; });

}
